/*
 * Shows a sheet in which a new invite link gets a name, recommended groups and a choice about
 * notices. `NewLinkSheet` counts the openings and gives each its own `NewLinkForm`, which holds
 * what is typed and chosen. Creating goes through `submit`, and the address is handed to `onMade`
 * only if the same opening is still on screen. A link that is finished later is just announced by
 * a toast.
 */
import { useState } from "react";
import { FlatList, StyleSheet, View } from "react-native";
import { groupMessages } from "@/groups/groupMessages";
import { useMyGroups } from "@/groups/queries";
import type { GroupSummary } from "@/groups/records";
import { Button } from "@/ui/controls/Button";
import { TextField } from "@/ui/controls/TextField";
import { ErrorLine } from "@/ui/ErrorLine";
import { useSubmit } from "@/ui/forms/useSubmit";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { CheckRow } from "@/ui/rows/CheckRow";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { Sheet } from "@/ui/sheets/Sheet";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useToast } from "@/ui/toast";
import { useLatest } from "@/ui/useLatest";
import { Loader } from "@/ui/waiting/Loader";
import { inviteLinkMessages } from "./inviteLinkMessages";
import { useNewInviteLink } from "./useNewInviteLink";

/**
 * With 20 chosen, the unchecked rows are disabled; the checked ones still work, so a group can be
 * swapped for another.
 */
const MOST_GROUPS = 20;
const NAME_MAX = 80;

interface Props {
  open: boolean;
  onClose: () => void;
  onDismiss: () => void;
  /** Gets the address of the new link; null when that didn't come. */
  onMade: (url: string | null) => void;
}

/** Makes a new link: what it is called, and which groups it recommends. */
export function NewLinkSheet({ open, onClose, onDismiss, onMade }: Props) {
  // Each opening begins with an empty form.
  const [opening, setOpening] = useState({ open, count: 0 });
  // Setting state while rendering makes React render again at once, and the condition is false by
  // then, so it doesn't loop. The first opening takes the count from 0 to 1, closing leaves it at
  // 1 so the form keeps its content while the sheet goes away, and the next opening makes it 2,
  // which as a new key gives a fresh form.
  if (opening.open !== open) setOpening({ open, count: opening.count + (open ? 1 : 0) });
  // Null while closed, so it matches no opening. A form from opening 1 that asks after the sheet
  // was reopened finds 2, and so can't close the new form with its late answer.
  const shown = useLatest(() => (open ? opening.count : null));
  return (
    <Sheet open={open} onClose={onClose} onDismiss={onDismiss} holdsText maxHeightRatio={0.85}>
      <NewLinkForm key={opening.count} isOpen={() => shown() === opening.count} onMade={onMade} />
    </Sheet>
  );
}

interface FormProps extends Pick<Props, "onMade"> {
  /** The user may have closed the sheet while the link was being made. */
  isOpen: () => boolean;
}

function NewLinkForm({ isOpen, onMade }: FormProps) {
  const theme = useTheme();
  const t = useT(inviteLinkMessages);
  const { tryAgainDot } = useT(commonMessages);
  const { privacy } = useT(groupMessages);
  const showToast = useToast();
  const createLink = useNewInviteLink();
  const { running, error, submit } = useSubmit();
  const [name, setName] = useState("");
  const [chosen, setChosen] = useState<number[]>([]);
  const [notify, setNotify] = useState(true);
  const { data: groups, error: groupsError, refetch } = useMyGroups();

  const make = async () => {
    // The name is trimmed, and one of nothing but spaces becomes undefined, so the link is made
    // without a label. A rejection leaves `make` here and is left to `submit`.
    const { url } = await createLink(chosen, name.trim() || undefined, notify);
    // Asked only after the wait, since the sheet may have been closed or reopened in the meantime.
    if (isOpen()) onMade(url);
    else showToast(t.made);
  };
  const failed = `${t.couldNotCreate} ${tryAgainDot}`;
  // Builds on the latest list and not on the rendered one, so two quick taps both count. From [3,
  // 5], tapping 3 gives [5] and tapping 8 gives [3, 5, 8].
  const toggle = (id: number) =>
    setChosen((now) => (now.includes(id) ? now.filter((one) => one !== id) : [...now, id]));
  // A new function at each render, which makes the list draw its rows again when `chosen` changes.
  // If it were memoised without `chosen`, the ticks would go stale.
  const groupRow = ({ item: group }: { item: GroupSummary }) => {
    const checked = chosen.includes(group.id);
    return (
      <CheckRow
        label={group.name}
        hint={privacy(group.privacyLevel)}
        checked={checked}
        disabled={!checked && chosen.length >= MOST_GROUPS}
        onPress={() => toggle(group.id)}
      />
    );
  };

  // Given to the list as an element, not as a component made here: that would be a new type at
  // each render, and the name field would be mounted anew and lose its focus.
  const head = (
    <View style={styles.head}>
      <Text accessibilityRole="header" aria-level={2} style={[styles.title, { color: theme.text }]}>
        {t.newLink}
      </Text>
      <Text aria-hidden style={[styles.caption, { color: theme.muted }]}>
        {t.label}
      </Text>
      <TextField
        value={name}
        onChangeText={setName}
        maxLength={NAME_MAX}
        placeholder={t.labelPlaceholder}
        accessibilityLabel={t.label}
      />
      <Text accessibilityRole="header" aria-level={3} style={[styles.caption, { color: theme.muted }]}>
        {t.recommend}
      </Text>
    </View>
  );
  // Used only while the groups are unknown. The button below doesn't depend on them, so a link
  // without groups can be made even when they fail to load.
  const noGroups = groupsError ? (
    <LoadFailed error={groupsError} onRetry={refetch} failed={{ title: t.groupsFailed }} />
  ) : (
    <Loader fill={false} />
  );
  const foot = (
    <View style={[styles.foot, { borderColor: theme.border }]}>
      <SwitchRow label={t.notifySignups} hint={t.notifySignupsHint} value={notify} onChange={setNotify} />
      <Text style={[styles.note, { color: theme.muted }]}>{t.groupsFixed}</Text>
    </View>
  );
  return (
    <>
      <FlatList
        data={groups ?? []}
        keyExtractor={({ id }) => String(id)}
        renderItem={groupRow}
        ListHeaderComponent={head}
        ListEmptyComponent={groups ? null : noGroups}
        ListFooterComponent={foot}
        keyboardShouldPersistTaps="handled"
        alwaysBounceVertical={false}
        style={styles.list}
      />
      <View style={styles.end}>
        <ErrorLine text={error} gap={8} style={styles.error} />
        <Button label={t.create} busy={running !== null} onPress={() => void submit("save", make, failed)} />
      </View>
    </>
  );
}

const INSET = 16;

/**
 * The list takes no more height than its content needs and shrinks when the sheet runs out of
 * room, so the error and the button below it stay in view.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 0, flexShrink: 1 },
  head: { gap: 8, paddingHorizontal: INSET },
  title: { fontSize: 20, fontWeight: "700" },
  caption: { marginTop: 6, fontSize: 13, fontWeight: "500" },
  foot: { marginTop: 6, paddingTop: 6, borderTopWidth: StyleSheet.hairlineWidth },
  note: { paddingHorizontal: INSET, paddingVertical: 6, fontSize: 13, lineHeight: 18, fontWeight: "400" },
  end: { gap: 8, paddingHorizontal: INSET, paddingTop: 10 },
  error: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
});
