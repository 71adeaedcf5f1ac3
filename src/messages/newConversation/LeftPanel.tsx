/*
 * Tells the user that they have left the conversation with these people, and offers the way back.
 * The panel puts the steps of returning together but leaves running them to its host, which
 * therefore also holds the busy state and shows a failure.
 */
import { StyleSheet, View } from "react-native";
import { useApi } from "@/session/api/ApiContext";
import type { Person } from "@/session/records";
import { useReplaceWith } from "@/shell/useReplaceWith";
import { Button } from "@/ui/controls/Button";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { dmMessages } from "../dmMessages";
import { firstName } from "../names";
import { conversationsChanged } from "../writes";

interface LeftPanelProps {
  conversation: number;
  people: readonly Person[];
  busy: boolean;
  /** Sends what it is given, and tells how that ended. */
  onReturn: (rejoin: () => Promise<void>) => void;
}

/** The user has left the conversation with these people, and can return to it. */
export function LeftPanel({ conversation, people, busy, onReturn }: LeftPanelProps) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const locale = useLocale();
  const api = useApi();
  const replace = useReplaceWith();
  // The server comes first: if it refuses, the error goes to whoever runs this, and neither the
  // list of conversations nor the screen changes.
  const rejoin = async () => {
    await api.rejoin(conversation);
    conversationsChanged();
    replace("[id]", { id: String(conversation) });
  };
  // One person is addressed by first name; any other number gets the group wording, which names
  // nobody.
  return (
    <View style={styles.panel}>
      <Text accessibilityRole="header" style={[styles.title, { color: theme.text }]}>
        {t.alreadyHaveConversation}
      </Text>
      <Text style={[styles.text, { color: theme.muted }]}>
        {people.length === 1 ? t.wroteBeforeLeft(firstName(people[0], locale)) : t.wroteBeforeLeftGroup}
      </Text>
      <Button label={t.returnToConversation} busy={busy} onPress={() => onReturn(rejoin)} />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 10, padding: 16 },
  title: { fontSize: 16, fontWeight: "600" },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
});
