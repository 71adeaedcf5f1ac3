/*
 * Lists the user's groups as rows and hands the slug of the tapped one to the caller. The outer
 * component owns the sheet and its closing; the inner one loads the groups, filters them and draws
 * either rows or one line of text. A tap goes up from the row to `pick`, which closes the sheet
 * first and leaves the caller's action waiting for the dismissal.
 */
import { StyleSheet, View } from "react-native";
import { groupsMessages } from "@/groups/groupsMessages";
import { useMyGroups } from "@/groups/queries";
import { Pressable } from "@/platform/Pressable";
import { postMessages } from "@/posts/postMessages";
import { Sheet } from "@/ui/sheets/Sheet";
import { SheetRows } from "@/ui/sheets/SheetRows";
import { useAfterDismiss } from "@/ui/sheets/useAfterDismiss";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { SheetHeading } from "./SheetHeading";

interface GroupPickSheetProps {
  open: boolean;
  /** A group that isn't offered: the one from which something is shared. */
  ownSlug?: string;
  onClose: () => void;
  /** Called with the group's slug when the sheet has gone. */
  onPick: (slug: string) => void;
}

/** Asks in which group to share something. */
export function GroupPickSheet({ open, ownSlug, onClose, onPick }: GroupPickSheetProps) {
  const t = useT(postMessages);
  const { after, onDismiss } = useAfterDismiss();
  // `after` and the `onDismiss` given to the sheet must come from the same hook call: the sheet's
  // dismissal is what sets the waiting `onPick` going.
  const pick = (slug: string) => {
    onClose();
    after(() => onPick(slug));
  };
  return (
    <Sheet open={open} onClose={onClose} onDismiss={onDismiss}>
      <SheetHeading>{t.shareToGroup}</SheetHeading>
      <Groups ownSlug={ownSlug} onPick={pick} />
    </Sheet>
  );
}

function Groups({ ownSlug, onPick }: Pick<GroupPickSheetProps, "ownSlug" | "onPick">) {
  const theme = useTheme();
  const t = useT(postMessages);
  const { loadFailed, loadingMine } = useT(groupsMessages);
  const { data, isLoadingError } = useMyGroups();
  // Before the first answer `data` is undefined and counts as no groups. Of three groups, one
  // being `ownSlug` and one without `createPost`, a single row is left.
  const groups = (data ?? []).filter(({ can, slug }) => can.createPost && slug !== ownSlug);
  if (groups.length === 0) {
    // An empty list has three causes, told apart in this order: loaded but nothing fits, first
    // load failed, still loading.
    return (
      <View style={styles.nothing}>
        <Text aria-live="polite" style={[styles.note, { color: theme.muted }]}>
          {data ? t.noGroupToShareIn : isLoadingError ? loadFailed : loadingMine}
        </Text>
      </View>
    );
  }
  return (
    <SheetRows>
      {groups.map(({ id, slug, name }) => (
        <Pressable
          key={id}
          onPress={() => onPick(slug)}
          accessibilityRole="button"
          style={({ pressed }) => [styles.row, pressed && { backgroundColor: theme.surface }]}
        >
          <Text numberOfLines={1} style={[styles.name, { color: theme.text }]}>
            {name}
          </Text>
        </Pressable>
      ))}
    </SheetRows>
  );
}

const styles = StyleSheet.create({
  nothing: { paddingHorizontal: 20, paddingVertical: 16 },
  note: { fontSize: 15, fontWeight: "400" },
  row: { minHeight: 52, justifyContent: "center", paddingHorizontal: 12, borderRadius: 12 },
  name: { fontSize: 17, fontWeight: "400" },
});
