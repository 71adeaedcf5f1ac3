/*
 * Shows the ways to share that fit the post and its group. The inner component loads the group and
 * picks the rows; each row's action passes through `choose`, which closes the sheet and holds the
 * action back until `onDismiss`. What the actions do is up to the caller.
 */
import { StyleSheet } from "react-native";
import { eventMessages } from "@/events/eventMessages";
import { useGroup } from "@/groups/queries";
import { postMessages } from "@/posts/postMessages";
import { Sheet } from "@/ui/sheets/Sheet";
import { SheetRow, SheetRows } from "@/ui/sheets/SheetRows";
import { useAfterDismiss } from "@/ui/sheets/useAfterDismiss";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { postIsPublic } from "./postIsPublic";

interface ShareSheetProps {
  open: boolean;
  groupSlug: string;
  /** The post itself was made public. */
  isPublic: boolean;
  onClose: () => void;
  onCopy: () => void;
  /** Hands the link to another app. */
  onShare: () => void;
  /** Missing where the post has no link that other groups or people could open. */
  onShareToGroup?: () => void;
  /**
   * Offered for a members-only post too, because the sheet that it leads to then suggests members
   * only.
   */
  onSendAsMessage?: () => void;
}

/** The ways to share a post. The chosen one runs when the sheet has gone. */
export function ShareSheet({ open, groupSlug, isPublic, onClose, ...actions }: ShareSheetProps) {
  const { after, onDismiss } = useAfterDismiss();
  // Returns a handler and runs nothing itself, so rows can call `choose(onCopy)` while rendering.
  const choose = (action: () => void) => () => {
    onClose();
    after(action);
  };
  // The rows are mounted only while the sheet is open, so a closed one doesn't ask for the group.
  return (
    <Sheet open={open} onClose={onClose} onDismiss={onDismiss}>
      {open && <Ways groupSlug={groupSlug} isPublic={isPublic} choose={choose} {...actions} />}
    </Sheet>
  );
}

type WaysProps = Omit<ShareSheetProps, "open" | "onClose"> & { choose: (action: () => void) => () => void };

function Ways({ groupSlug, isPublic, choose, onCopy, onShare, onShareToGroup, onSendAsMessage }: WaysProps) {
  const theme = useTheme();
  const t = useT(postMessages);
  const { membersOnlyLink } = useT(eventMessages);
  const { data: group } = useGroup(groupSlug);
  // Undefined until the group has loaded, so the note below also tests `group`; otherwise it would
  // call a link members-only before that is known. With both optional actions given, there are two
  // rows while loading, three for a members-only post and four for a public one.
  const opensForAll = group && postIsPublic(group, isPublic);
  return (
    <SheetRows>
      <SheetRow icon="link-outline" label={t.copyLink} onPress={choose(onCopy)} />
      {onShareToGroup && opensForAll && (
        <SheetRow icon="people-outline" label={t.shareToGroup} onPress={choose(onShareToGroup)} />
      )}
      {onSendAsMessage && group && (
        <SheetRow icon="messages" label={t.sendAsMessage} onPress={choose(onSendAsMessage)} />
      )}
      <SheetRow icon="share-outline" label={t.moreShareOptions} onPress={choose(onShare)} />
      {group && !opensForAll && <Text style={[styles.note, { color: theme.muted }]}>{membersOnlyLink}</Text>}
    </SheetRows>
  );
}

const styles = StyleSheet.create({
  note: { fontSize: 13, fontWeight: "400", paddingHorizontal: 12, paddingVertical: 8 },
});
