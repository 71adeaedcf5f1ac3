/*
 * Draws one invite link as two rows: one that opens a menu for sharing or deactivating it, and a
 * switch for notices about signups. Both rows name the link through `useLinkName`. The requests
 * behind the menu live in `useLinkActions`, which turns failures into toasts and keeps a `busy`
 * state for its own row. A deactivated link is taken out of the shared list, not out of any state
 * held here.
 */
import { useState } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { shareText } from "@/platform/share";
import { useApi } from "@/session/api/ApiContext";
import { serverMessage } from "@/session/api/serverMessage";
import { Ionicons } from "@/ui/icons/Ionicons";
import { PressableRow } from "@/ui/rows/Row";
import { spoken } from "@/ui/rows/spoken";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { useActionSheet, type AppSheetAction } from "@/ui/sheets/ActionSheetProvider";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { Text } from "@/ui/Text";
import { formatNumericDate } from "@/ui/text/dates";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useToast } from "@/ui/toast";
import type { PersonalInviteLink } from "../records";
import { inviteLinkMessages } from "./inviteLinkMessages";
import { dropMyInviteLink } from "./myInviteLinks";
import { useSetInviteLinkNotify } from "./useSetInviteLinkNotify";

/** What the user knows a link by. */
function useLinkName({ label, groups }: PersonalInviteLink) {
  const { noGroups } = useT(inviteLinkMessages);
  const groupNames = groups.map(({ name }) => name).join(", ");
  // A link labelled "Koret" with groups A and B is named "Koret", with "A, B" on the line below.
  // Without a label the name is "A, B" and the second line is left empty, so the groups aren't
  // said twice. With neither, `noGroups` stands in.
  return { name: label || groupNames || noGroups, groupNames: label ? groupNames : "" };
}

interface Props {
  link: PersonalInviteLink;
  /** Whether the user may bring others still, and so share the link. */
  mayInvite: boolean;
}

/** One link, with what can be done with it. */
export function LinkRow({ link, mayInvite }: Props) {
  const theme = useTheme();
  const locale = useLocale();
  const t = useT(inviteLinkMessages);
  const showActions = useActionSheet();
  const { busy, share, deactivate } = useLinkActions(link.id);
  const { name, groupNames } = useLinkName(link);
  const facts = `${t.signups(link.signupCount)} · ${t.createdOn(formatNumericDate(link.createdAt, locale))}`;

  // Serves both the menu and the screen reader's actions. The latter are found again by their
  // text, so no two may have the same. Deactivating stays possible for a user who may no longer
  // invite.
  const actions: AppSheetAction[] = [
    ...(mayInvite ? [{ text: t.share, icon: "share-outline", onPress: share } as const] : []),
    { text: t.deactivate, icon: "close", destructive: true, onPress: deactivate },
  ];
  return (
    <PressableRow
      accessibilityRole="button"
      aria-label={spoken(name, groupNames, facts)}
      accessibilityHint={t.linkHint}
      accessibilityActions={actions.map(({ text }) => ({ name: text, label: text }))}
      onAccessibilityAction={({ nativeEvent }) =>
        actions.find(({ text }) => text === nativeEvent.actionName)?.onPress()
      }
      busy={busy}
      onPress={() => showActions(undefined, actions)}
    >
      <View style={styles.texts}>
        <Text numberOfLines={2} style={[styles.name, { color: theme.text }]}>
          {name}
        </Text>
        {groupNames !== "" && (
          <Text numberOfLines={2} style={[styles.fact, { color: theme.muted }]}>
            {groupNames}
          </Text>
        )}
        <Text style={[styles.fact, { color: theme.muted }]}>{facts}</Text>
      </View>
      {busy ? (
        <ActivityIndicator color={theme.muted} aria-hidden />
      ) : (
        <Ionicons name="ellipsis-horizontal" size={20} color={theme.muted} />
      )}
    </PressableRow>
  );
}

function useLinkActions(id: number) {
  const api = useApi();
  const t = useT(inviteLinkMessages);
  const showToast = useToast();
  const { confirm } = useConfirm();
  const [busy, setBusy] = useState(false);

  const share = async () => {
    setBusy(true);
    // On failure the toast is shown and `void` makes the result undefined, so the check on `url`
    // below ends the matter without sharing.
    const url = await api.myInviteLinkUrl(id).then(
      ({ data }) => data.url,
      (error: unknown) => void showToast(serverMessage(error, t.couldNotFetch)),
    );
    // Cleared before the share dialog opens, so the row doesn't go on spinning for as long as the
    // user takes to choose there.
    setBusy(false);
    if (url) await shareText(url, t.shareTitle).catch(() => {});
  };
  const deactivate = async () => {
    setBusy(true);
    // Both outcomes become a boolean, so the steps below run after a failure too and the row can't
    // be left busy.
    const isGone = await api.deactivateMyInviteLink(id).then(
      () => true,
      () => false,
    );
    setBusy(false);
    // Only once the server has agreed; after a failure the link stays in the list and can be tried
    // again.
    if (isGone) dropMyInviteLink(id);
    showToast(isGone ? t.deactivated : t.couldNotDeactivate);
  };
  return {
    busy,
    // Sharing starts at once, while deactivating only asks: its request goes out from the callback
    // given to `confirm`.
    share: () => void share(),
    deactivate: () => confirm(t.deactivateTitle, t.deactivateBody, t.deactivate, () => void deactivate()),
  };
}

/** Whether the user hears of those who come by the link. */
export function LinkNoticeRow({ link }: Pick<Props, "link">) {
  const t = useT(inviteLinkMessages);
  const setNotify = useSetInviteLinkNotify();
  // Put into the switch's spoken label, because the visible text is the same for each link and
  // wouldn't tell them apart.
  const { name } = useLinkName(link);
  return (
    <SwitchRow
      label={t.notifySignups}
      hint={t.notifySignupsHint}
      accessibilityLabel={`${t.notifySignups} · ${name}`}
      value={link.notifySignups}
      onChange={(notify) => setNotify(link.id, notify)}
      failure={t.couldNotSaveNotify}
    />
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 2 },
  name: { fontSize: 16, fontWeight: "500" },
  fact: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
});
