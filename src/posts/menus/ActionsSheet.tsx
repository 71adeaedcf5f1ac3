import { postMessages, type PostAction } from "@/posts/postMessages";
import { ActionSheet } from "@/ui/sheets/ActionSheet";
import { useT } from "@/ui/text/localisation";
import type { PostMenuItem } from "./menuItems";

interface ActionsSheetProps {
  open: boolean;
  items: readonly PostMenuItem[];
  /** The user has reported the post from this card. */
  reported: boolean;
  onClose: () => void;
  /** Called when the sheet has gone. */
  onPick: (action: PostAction) => void;
}

/** The menu of a post. */
export function ActionsSheet({ open, items, reported, onClose, onPick }: ActionsSheetProps) {
  const t = useT(postMessages);
  const actions = items.map(({ key, ...row }) => ({
    ...row,
    key,
    label: t.menu(key),
    onPress: () => onPick(key),
  }));
  const mark = { label: t.reported, icon: "checkmark", disabled: true, onPress: () => {} } as const;
  return <ActionSheet open={open} onClose={onClose} actions={reported ? [...actions, mark] : actions} />;
}
