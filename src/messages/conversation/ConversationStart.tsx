/*
 * Introduces a conversation with a large avatar, its title and a line that depends on its kind. A
 * group lists first names, taken from the same titleUsers that the header asks; the others get a
 * fixed sentence, with one of its own for notes to oneself.
 */
import { StyleSheet, View } from "react-native";
import { ConversationAvatar } from "@/ui/Avatar";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { dmMessages } from "../dmMessages";
import { conversationTitle, firstName } from "../names";
import type { Conversation } from "../records";
import { titleUsers } from "../titleUsers";

/** Stands above the first message. */
export function ConversationStart({ conversation }: { conversation: Conversation }) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const locale = useLocale();
  const { isGroup, isSelfConversation } = conversation;
  // `isSelfConversation` is looked at only when the conversation isn't a group, so a group gets
  // its names whatever that flag says.
  const text = () => {
    if (!isGroup) return isSelfConversation ? t.notesToSelf : t.conversationStart;
    // Names keep the order in which titleUsers gives them: first names Ida and Bo become "Ida,
    // Bo". Without users the line is empty but is still rendered.
    return titleUsers(conversation)
      .users.map((user) => firstName(user, locale))
      .join(", ");
  };
  return (
    <View style={styles.block}>
      <ConversationAvatar c={conversation} size={84} />
      <Text accessibilityRole="header" style={[styles.title, { color: theme.text }]}>
        {conversationTitle(conversation, locale)}
      </Text>
      <Text style={[styles.text, { color: theme.muted }]}>{text()}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: "center", gap: 6, paddingHorizontal: 32, paddingTop: 32, paddingBottom: 16 },
  title: { marginTop: 6, fontSize: 20, fontWeight: "700", textAlign: "center" },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400", textAlign: "center" },
});
