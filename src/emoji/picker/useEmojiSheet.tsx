import { useState, type ReactElement } from "react";
import type { GroupReference } from "@/groups/records";
import { emojiText, type EmojiPick } from "../emojiPick";
import { EmojiPickerSheet } from "./EmojiPickerSheet";

/** By then the sheet has gone, which had the focus. */
const REFOCUS_MS = 400;

interface EmojiSheet {
  open: () => void;
  sheet: ReactElement;
}

/** The emojis for a text field. `insert` puts one in, and `focus` goes on in the field. */
export function useEmojiSheet(
  group: Pick<GroupReference, "id" | "name">,
  insert: (emoji: string) => void,
  focus: () => void,
): EmojiSheet {
  const [isOpen, setOpen] = useState(false);
  const pick = (picked: EmojiPick) => {
    insert(emojiText(picked));
    setOpen(false);
    setTimeout(focus, REFOCUS_MS);
  };
  return {
    open: () => setOpen(true),
    sheet: <EmojiPickerSheet open={isOpen} groups={[group]} onPick={pick} onClose={() => setOpen(false)} />,
  };
}
