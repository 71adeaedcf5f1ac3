/*
 * Offers the way into a conversation with a person, or shows the same button disabled with the
 * reason below it. Both take the person's id and leave the work to hooks: useMessagePerson gives
 * the action and its state, and useMessagingCheck gives the reason for a refusal.
 */
import { StyleSheet, View } from "react-native";
import { whoCanMessageMessages } from "@/account/whoCanMessageMessages";
import { Button } from "@/ui/controls/Button";
import { MessagesIcon } from "@/ui/icons/MessagesIcon";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import type { Profile } from "../records";
import { useMessagePerson } from "../useMessagePerson";
import { useMessagingCheck } from "../useMessagingCheck";
import { profilePageMessages } from "./profilePageMessages";

/** Leads into a conversation with the person, or says why there can't be one. */
export function MessageButton({ id }: { id: number }) {
  const theme = useTheme();
  const t = useT(profilePageMessages);
  // With isRequest set, the same button and action are labelled as a reply to a request instead of
  // a new message.
  const { go, busy, isRequest } = useMessagePerson(id);
  return (
    <Button
      icon={<MessagesIcon size={17} color={theme.primaryText} />}
      label={isRequest ? t.replyToRequest : t.sendMessage}
      busy={busy}
      onPress={() => void go()}
    />
  );
}

/** Stands in the button's place for a person who hears only from people they share a group with. */
export function RefusedMessageButton({ id, name }: Pick<Profile, "id" | "name">) {
  const theme = useTheme();
  const t = useT(profilePageMessages);
  const { onlySharedGroups } = useT(whoCanMessageMessages);
  const { data: check } = useMessagingCheck(id);
  // Renders nothing until the check has arrived, and nothing for any other reason, since the text
  // explains this one setting only.
  if (check?.reason !== "recipient_setting") return null;
  // An empty name counts as missing too, and a general word for a person takes its place. The text
  // is both shown and given as the button's hint.
  const why = onlySharedGroups(name || t.person);
  return (
    <View style={styles.refused}>
      <Button
        disabled
        icon={<MessagesIcon size={17} color={theme.primaryText} />}
        label={t.sendMessage}
        accessibilityHint={why}
        onPress={() => {}}
      />
      <Text style={[styles.why, { color: theme.muted }]}>{why}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  refused: { gap: 6 },
  why: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
});
