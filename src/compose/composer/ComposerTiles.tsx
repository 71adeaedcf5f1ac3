/*
 * Shows the drafts of an upload list as a row of tiles that scrolls sideways. The drafts come in
 * as props, while retrying and removing go straight to the list, whose changed state then reaches
 * the row again through the host.
 */
import { ScrollView, StyleSheet } from "react-native";
import { ComingTile } from "@/compose/attachments/ComingTile";
import { DraftTile } from "@/compose/attachments/DraftTile";
import type { DraftAttachment } from "@/compose/attachments/draftAttachment";
import { FileInTile, PictureInTile } from "@/compose/attachments/tileContents";
import type { UploadList } from "@/compose/attachments/UploadList";
import { VideoThumb } from "@/compose/attachments/VideoThumb";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";

const SIZE = 64;

interface ComposerTilesProps {
  drafts: readonly DraftAttachment[];
  /**
   * Adds one placeholder tile at the end, however many files are still to come.
   */
  choosing: boolean;
  list: UploadList;
}

/** The attachments of a comment or a message, in a row above its text. */
export function ComposerTiles({ drafts, choosing, list }: ComposerTilesProps) {
  const t = useT(commonMessages);
  // While files are being chosen the row is shown even without drafts, or the placeholder would
  // have nowhere to stand.
  if (drafts.length === 0 && !choosing) return null;
  // Taps reach the tiles while the keyboard is up, and leave it open. Without flexGrow 0 the
  // scroll view would take up spare height.
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="always"
      style={styles.row}
      contentContainerStyle={styles.tiles}
    >
      {drafts.map((draft) => (
        <DraftTile
          key={draft.key}
          draft={draft}
          label={draft.name}
          removeLabel={t.remove(draft.name)}
          size={SIZE}
          onRetry={() => list.retry(draft)}
          onRemove={() => list.remove(draft.key)}
        >
          <Content draft={draft} />
        </DraftTile>
      ))}
      {choosing && <ComingTile size={SIZE} />}
    </ScrollView>
  );
}

function Content({ draft: { uri, name, isVideo, isImage, duration } }: { draft: DraftAttachment }) {
  // Video is asked for first, so a draft that is marked as both gets a thumbnail with its
  // duration.
  if (isVideo) return <VideoThumb uri={uri} seconds={duration} />;
  return isImage ? <PictureInTile uri={uri} /> : <FileInTile name={name} />;
}

const styles = StyleSheet.create({
  row: { flexGrow: 0, marginBottom: 8 },
  tiles: { gap: 8, paddingHorizontal: 12 },
});
