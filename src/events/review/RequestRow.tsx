/*
 * Draws one person's request with the facts about them, their note and the buttons that answer it.
 * A pending request can be ticked, approved or declined; for any other, approval is the only
 * answer offered, below the organisers' earlier message if there is one. The row holds no decision
 * state: it reports user ids through its callbacks and learns from `deciding` which buttons to
 * hold back. Opening the profile and writing to the person are handled by the small components
 * below it.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { useMessagePerson } from "@/profile/useMessagePerson";
import type { Person } from "@/session/records";
import { useShell } from "@/shell/useShell";
import { Avatar } from "@/ui/Avatar";
import { Button } from "@/ui/controls/Button";
import { MessagesIcon } from "@/ui/icons/MessagesIcon";
import { spoken } from "@/ui/rows/spoken";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { formatShortDateTime } from "@/ui/text/dates";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { inviteOnlyMessages } from "../inviteOnlyMessages";
import type { AttendanceRequest } from "../records";
import { RequesterContext } from "./RequesterContext";
import { Tick } from "./Tick";

interface Props {
  request: AttendanceRequest;
  /**
   * This is used only for a pending request, as the others have no checkbox.
   */
  ticked: boolean;
  /** Something is being decided: about this person alone, or about others too. */
  deciding: "this" | "others" | null;
  /**
   * The callbacks take the id, so one function can serve all rows. A closure made for each row
   * would be new at each render and defeat `memo`.
   */
  onTick: (userId: number) => void;
  onApprove: (userId: number) => void;
  onDecline: (userId: number) => void;
}

/** Somebody who asks to come to an event or has been declined, and the organisers' answers to them. */
export const RequestRow = memo(function RequestRow({
  request,
  ticked,
  deciding,
  onTick,
  onApprove,
  onDecline,
}: Props) {
  const theme = useTheme();
  const t = useT(inviteOnlyMessages);
  const { unknown } = useT(commonMessages);
  // `can` may be missing. The button for writing needs an explicit true, so a missing permission
  // hides it.
  const { user, status, note, responseMessage, can } = request;
  // With `||`, an empty name falls back to the general text too, so the buttons' spoken labels
  // still name somebody.
  const name = user.name || unknown;
  const isPending = status === "pending";
  // Only the approve buttons tell the two states apart: "this" gives busy without disabled,
  // "others" gives disabled without busy, and null gives neither. The screen names single
  // approvals by id but not declines, so during a decline even the row of the person concerned
  // gets "others".
  const approving = { busy: deciding === "this", disabled: deciding === "others" };
  return (
    <View style={styles.row}>
      <View style={styles.head}>
        {isPending && <Tick label={t.select(name)} ticked={ticked} onPress={() => onTick(user.id)} />}
        <Who request={request} name={name} />
      </View>
      <RequesterContext request={request} />
      {!!note && (
        <View style={[styles.note, { backgroundColor: theme.fill }]}>
          <Text style={[styles.small, { color: theme.muted }]}>{t.theirNote}</Text>
          <Text selectable style={[styles.text, { color: theme.text }]}>
            {note}
          </Text>
        </View>
      )}
      {!isPending && !!responseMessage && (
        <Text selectable style={[styles.text, { color: theme.muted }]}>
          {`${t.yourAnswer} ${responseMessage}`}
        </Text>
      )}
      <View style={styles.buttons}>
        {can?.message === true && <WriteButton user={user} name={name} disabled={deciding !== null} />}
        {isPending ? (
          <>
            <Button
              label={t.approve}
              accessibilityLabel={t.approveOne(name)}
              onPress={() => onApprove(user.id)}
              {...approving}
            />
            <Button
              variant="secondary"
              label={t.decline}
              accessibilityLabel={t.declineOne(name)}
              disabled={deciding !== null}
              onPress={() => onDecline(user.id)}
            />
          </>
        ) : (
          <Button
            variant="secondary"
            label={t.approveAnyway}
            accessibilityLabel={t.approveAnywayOne(name)}
            onPress={() => onApprove(user.id)}
            {...approving}
          />
        )}
      </View>
    </View>
  );
});

/**
 * Picture, name and time form one link, and its label joins name and time so that they are spoken
 * together.
 */
function Who({ request, name }: { request: AttendanceRequest; name: string }) {
  const theme = useTheme();
  const t = useT(inviteOnlyMessages);
  const locale = useLocale();
  const { openPath } = useShell();
  const { user, status, createdAt, decidedAt } = request;
  // The time of the decision is shown only for a declined request that has one. Without
  // `decidedAt`, a declined request shows when it was made instead.
  const time =
    status === "declined" && decidedAt
      ? t.declinedAt(formatShortDateTime(decidedAt, locale))
      : t.requestedAt(formatShortDateTime(createdAt, locale));
  return (
    <Pressable
      accessibilityRole="link"
      aria-label={spoken(name, time)}
      onPress={() => openPath(`/profil/${user.id}`)}
      style={({ pressed }) => [styles.who, pressed && styles.pressed]}
    >
      <Avatar user={user} size={44} />
      <View style={styles.texts}>
        <Text style={[styles.name, { color: theme.text }]}>{name}</Text>
        <Text style={[styles.small, { color: theme.muted }]}>{time}</Text>
      </View>
    </Pressable>
  );
}

/**
 * This is a component of its own because hooks can't be called conditionally: `useMessagePerson`
 * runs only for people who may be written to, not for each row.
 */
function WriteButton({ user, name, disabled }: { user: Person; name: string; disabled: boolean }) {
  const theme = useTheme();
  const t = useT(inviteOnlyMessages);
  // This `busy` belongs to writing alone. A decision under way comes in separately as `disabled`,
  // and neither one holds back the row's approve button.
  const { go, busy } = useMessagePerson(user.id, false);
  return (
    <Button
      variant="secondary"
      icon={<MessagesIcon size={17} color={theme.text} />}
      label={t.write}
      accessibilityLabel={t.writeTo(name)}
      busy={busy}
      disabled={disabled}
      onPress={() => void go()}
    />
  );
}

/**
 * `who` and `texts` take the width that is left, so a long name wraps beside the tick and the
 * picture instead of running out of the row. The buttons move on to a further line when they don't
 * fit side by side.
 */
const styles = StyleSheet.create({
  row: { gap: 10, padding: 14 },
  head: { flexDirection: "row", alignItems: "center", gap: 4 },
  who: { flex: 1, flexDirection: "row", alignItems: "center", gap: 12, minHeight: 44 },
  pressed: { opacity: 0.6 },
  texts: { flex: 1 },
  name: { fontSize: 16, fontWeight: "600" },
  small: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
  note: { gap: 2, padding: 12, borderRadius: 10 },
  text: { fontSize: 15, lineHeight: 21, fontWeight: "400" },
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
});
