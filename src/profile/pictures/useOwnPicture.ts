/*
 * Uploads a cropped picture and makes it the user's cover or avatar. The kind selects one entry of
 * a table, which supplies the crop's aspect, the upload's type, the profile field and the toast
 * texts. useCroppedUpload gets a save callback that uploads, then updates the profile, and reports
 * success only when both are done.
 */
import { useUpdateMe } from "@/account/useUpdateMe";
import { PROFILE_COVER_ASPECT } from "@/compose/crop/aspects";
import { useCroppedUpload } from "@/compose/crop/useCroppedUpload";
import { useApi } from "@/session/api/ApiContext";
import type { LocalFile } from "@/session/api/records";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { pictureMessages } from "./pictureMessages";

const PICTURES = {
  cover: {
    aspect: PROFILE_COVER_ASPECT,
    scope: "profile_cover",
    field: "coverUploadId",
    done: "coverUpdated",
    failed: "coverFailed",
    shownAs: (uri: string) => ({ coverUrl: uri }),
  },
  avatar: {
    aspect: 1,
    scope: "avatar",
    field: "avatarUploadId",
    done: "avatarUpdated",
    failed: "avatarFailed",
    // All three sizes get the same address, because save has just one to give.
    shownAs: (uri: string) => ({ avatar: { small: uri, medium: uri, large: uri } }),
  },
} as const;

/** Gives the user another picture on their profile. `userId` is their own. */
export function useOwnPicture(kind: keyof typeof PICTURES, userId: number) {
  const api = useApi();
  const updateMe = useUpdateMe(userId);
  const showToast = useToast();
  const t = useT(pictureMessages);
  const { aspect, scope, field, done, failed, shownAs } = PICTURES[kind];

  const save = async (file: LocalFile, signal: AbortSignal) => {
    // Has to come first: the profile update sends the id returned here. If either call throws, the
    // success toast is skipped.
    const upload = await api.uploadFile(file, { type: scope }, undefined, signal);
    // The profile is kept for the next start, which the phone's own copy may not live to see.
    await updateMe({ [field]: upload.id }, shownAs(upload.url ?? file.uri));
    showToast(t[done]);
  };
  return useCroppedUpload({
    place: `profile:${kind}`,
    aspect,
    kind,
    save,
    onUnreadable: () => showToast(t.imageUnreadable),
    onFailed: () => showToast(t[failed]),
  });
}
