import { useEffect, useState } from "react";
import type { GroupReference } from "@/groups/records";
import { useWindowSize } from "@/platform/windowSize";
import { Sheet } from "@/ui/sheets/Sheet";
import { loadEmojiCatalog, type EmojiCatalog } from "../emojiCatalog";
import type { EmojiPick } from "../emojiPick";
import { useCustomEmojis, useEmojiFrequencies } from "../queries";
import { EmojiPicker } from "./EmojiPicker";

interface EmojiPickerSheetProps {
  open: boolean;
  /** Whose own emojis are offered, and whose habits are shown first. */
  groups: readonly Pick<GroupReference, "id">[];
  /** Draws the emojis as everybody sees them among reactions, and not in the phone's own style. */
  noto?: boolean;
  /** The sheet stays open: the caller closes it. */
  onPick: (pick: EmojiPick) => void;
  onClose: () => void;
}

const HEIGHT_RATIO = 0.72;
/** What the panel has around its content. */
const PANEL_SPACE = 90;

/** A sheet in which the user finds an emoji. What it means is the caller's business. */
export function EmojiPickerSheet({ open, groups, noto = false, onPick, onClose }: EmojiPickerSheetProps) {
  const { height } = useWindowSize();
  const ids = groups.map(({ id }) => id);
  const frequent = useEmojiFrequencies(ids, open).data ?? [];
  const custom = useCustomEmojis(ids, open);
  const [opened, setOpened] = useState(false);
  if (opened && !open) setOpened(false);
  const catalog = useCatalog(opened);

  return (
    <Sheet open={open} onClose={onClose} onOpened={() => setOpened(true)} maxHeightRatio={HEIGHT_RATIO}>
      <EmojiPicker
        offer={{ frequent, custom, catalog }}
        ready={opened}
        noto={noto}
        height={Math.round(Math.min(0.6 * height, HEIGHT_RATIO * height - PANEL_SPACE))}
        onPick={onPick}
      />
    </Sheet>
  );
}

/** The table is large, so it waits until the sheet no longer moves. */
function useCatalog(wanted: boolean): EmojiCatalog | null {
  const [catalog, setCatalog] = useState<EmojiCatalog | null>(null);
  useEffect(() => {
    // Without the table there are still the emojis of the server, and the next opening tries again.
    if (wanted) loadEmojiCatalog().then(setCatalog, () => {});
  }, [wanted]);
  return catalog;
}
