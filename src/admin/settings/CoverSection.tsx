/*
 * Shows a group's cover and lets an administrator replace it. A press on the row starts the
 * picking and cropping hook, which calls save with the cropped file; save uploads it and then
 * points the group at the upload. While that runs, the local file stands in for the stored cover.
 */
import { Image } from "@/platform/pictures/Image";
import { COVER_ASPECT } from "@/compose/crop/aspects";
import { useCroppedUpload } from "@/compose/crop/useCroppedUpload";
import { coverMessages } from "@/createGroup/texts/coverMessages";
import { useUpdateGroup } from "@/groups/record/useUpdateGroup";
import type { Group } from "@/groups/records";
import { useApi } from "@/session/api/ApiContext";
import type { LocalFile } from "@/session/api/records";
import { mediaUrl } from "@/ui/mediaUrl";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { groupSettingsMessages } from "./groupSettingsMessages";

/** The picture that heads the group's page. */
export function CoverSection({ group }: { group: Group }) {
  const api = useApi();
  const update = useUpdateGroup(group.slug);
  const showToast = useToast();
  const t = useT(groupSettingsMessages);
  const failures = useT(coverMessages);

  // The order matters: the group can take the picture over only by the id that the upload returns.
  // When either request rejects, the lines after it are skipped, so success is announced after
  // both have gone through.
  const save = async (file: LocalFile, signal: AbortSignal) => {
    const { id } = await api.uploadFile(file, { type: "cover", id: group.id }, undefined, signal);
    await update({ coverImageUploadId: id });
    showToast(t.coverUpdated);
  };
  const { pick, busy, saving, cropper } = useCroppedUpload({
    place: `group:${group.id}`,
    aspect: COVER_ASPECT,
    save,
    // A picture that can't be opened and one that can't be saved get different texts.
    onUnreadable: () => showToast(failures.imageOpenFailed),
    onFailed: () => showToast(failures.coverFailed),
  });
  // With neither a file on its way nor a stored cover there is no picture, and the section holds
  // just the button.
  const picture = saving?.uri ?? mediaUrl(group.coverImageUrl);
  return (
    <>
      <Section title={t.cover}>
        {picture && (
          <Image
            source={picture}
            contentFit="cover"
            accessibilityLabel={t.coverA11y}
            style={{ width: "100%", aspectRatio: COVER_ASPECT }}
          />
        )}
        <ButtonRow
          icon="image-outline"
          label={saving ? t.uploading : t.changeCover}
          busy={busy}
          onPress={pick}
        />
      </Section>
      {cropper}
    </>
  );
}
