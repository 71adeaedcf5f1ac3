/*
 * Lays out the attachments of a form as square tiles and wires each one to the shared `uploads`
 * object. The grid reads the drafts from it, and the tiles call back into it to retry, remove or
 * move a draft by its key. What a tile shows depends on the kind of file, while the frame around
 * it comes from `DraftTile`.
 */
import { StyleSheet, View } from "react-native";
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { FILM_GROUND } from "@/media/darkGround";
import { useWindowSize } from "@/platform/windowSize";
import { useActionSheet } from "@/ui/sheets/ActionSheetProvider";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { ComingTile } from "./ComingTile";
import { DraftTile } from "./DraftTile";
import { showsVideo, type DraftAttachment } from "./draftAttachment";
import { FileInTile, PictureInTile } from "./tileContents";
import type { Uploads } from "./useUploads";
import { VideoBadge, VideoThumb } from "./VideoThumb";

/**
 * Used both in the grid's style and in the sum for the tile size, which must agree or three tiles
 * no longer fit.
 */
const GAP = 8;
/** Of a form, on both sides together. */
const MARGINS = 32;

/** The attachments of a form as tiles, three across unless they have a size of their own. */
export function AttachmentGrid({ uploads, tileSize }: { uploads: Uploads; tileSize?: number }) {
  const { width } = useWindowSize();
  const { drafts, choosing } = uploads;
  // While something is being chosen the grid stays, even without drafts, so that the waiting tile
  // has a place.
  if (drafts.length === 0 && !choosing) return null;
  // Three tiles have two gaps between them: a window 391 wide gives (391 - 32 - 16) / 3 = 114.33,
  // so 114. Rounding up could push the third tile onto the next line.
  const size = tileSize ?? Math.floor((width - MARGINS - 2 * GAP) / 3);
  return (
    <View style={styles.grid}>
      {drafts.map((draft, place) => (
        <GridTile key={draft.key} draft={draft} place={place} size={size} uploads={uploads} />
      ))}
      {choosing && <ComingTile size={size} />}
    </View>
  );
}

interface GridTileProps {
  draft: DraftAttachment;
  place: number;
  size: number;
  uploads: Uploads;
}

function GridTile({ draft, place, size, uploads }: GridTileProps) {
  const t = useT(postComposerMessages);
  const common = useT(commonMessages);
  const showActions = useActionSheet();

  // Counts from one over all attachments together, not per kind: a film after two pictures is
  // number 3.
  const number = place + 1;
  const label = showsVideo(draft) ? t.videoN(number) : draft.isImage ? t.imageN(number) : draft.name;
  const moves = [
    { name: "left", label: t.moveLeft, icon: "caret-back-outline", by: -1, can: place > 0 },
    {
      name: "right",
      label: t.moveRight,
      icon: "caret-forward-outline",
      by: 1,
      can: number < uploads.drafts.length,
    },
  ] as const;
  // The first of three gets only "right", the last only "left", and a lone attachment neither,
  // which also takes away its long press. The same entries serve the action sheet and the screen
  // reader's actions.
  const offered = moves
    .filter(({ can }) => can)
    .map(({ by, ...move }) => ({ ...move, run: () => uploads.move(draft.key, by) }));
  const chooseMove = () =>
    showActions(
      label,
      offered.map(({ label: text, icon, run }) => ({ text, icon, onPress: run })),
    );
  return (
    <DraftTile
      draft={draft}
      label={label}
      removeLabel={draft.isImage ? t.removeImage(number) : common.remove(draft.name)}
      size={size}
      onRetry={() => uploads.retry(draft)}
      onRemove={() => uploads.remove(draft.key)}
      onLongPress={offered.length > 0 ? chooseMove : undefined}
      actions={offered}
    >
      <Content draft={draft} />
    </DraftTile>
  );
}

function Content({ draft }: { draft: DraftAttachment }) {
  // The order of the tests matters: the last case is reached only by a draft that is neither
  // flagged as video nor as image but still shows one, and it gets a picture with a badge on a
  // film ground.
  const { uri, name, isVideo, isImage } = draft;
  if (isVideo) return <VideoThumb uri={uri} />;
  if (isImage) return <PictureInTile uri={uri} />;
  if (!showsVideo(draft)) return <FileInTile name={name} />;
  return (
    <View style={[StyleSheet.absoluteFill, styles.film]}>
      <PictureInTile uri={uri} />
      <VideoBadge />
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: "row", flexWrap: "wrap", gap: GAP, marginTop: 12 },
  film: { backgroundColor: FILM_GROUND },
});
