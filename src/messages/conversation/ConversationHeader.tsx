/*
 * Draws nothing where it is placed: it gives the stack two functions, and the stack renders their
 * results in its header. One makes the title, with avatar, name and perhaps a second line; the
 * other makes the button at the end. Both lead to the same `onPress`. Without a conversation the
 * title stays empty and a blank of the button's size holds its place.
 */
import { StyleSheet, View } from "react-native";
import { Stack } from "expo-router";
import { Pressable } from "@/platform/Pressable";
import { ConversationAvatar } from "@/ui/Avatar";
import { HeaderEnd } from "@/ui/headers/HeaderEnd";
import { HeaderIconButton } from "@/ui/headers/HeaderIconButton";
import { HEADER_BUTTON } from "@/ui/headers/measures";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { dmMessages } from "../dmMessages";
import { conversationTitle } from "../names";
import type { Conversation } from "../records";
import { titleUsers } from "../titleUsers";

interface ConversationHeaderProps {
  /**
   * May be undefined, so the header can be set before the conversation is known.
   */
  conversation: Conversation | undefined;
  onPress: () => void;
}

/** Sets the stack's header: who the conversation is with. Both the name and the button open its settings. */
export function ConversationHeader({ conversation, onPress }: ConversationHeaderProps) {
  const t = useT(dmMessages);
  // Yields undefined without a conversation, which React renders as nothing.
  const title = () => conversation && <Title conversation={conversation} onPress={onPress} />;
  const end = () => (
    <HeaderEnd>
      {conversation ? (
        <HeaderIconButton
          icon="ellipsis-horizontal-circle"
          size={26}
          label={t.aboutConversation}
          onPress={onPress}
        />
      ) : (
        // The title doesn't move when the button comes.
        <View style={styles.slot} />
      )}
    </HeaderEnd>
  );
  return <Stack.Screen options={{ headerTitle: title, headerRight: end }} />;
}

/**
 * Kept apart from ConversationHeader so that it can count on a conversation and needn't handle
 * undefined.
 */
function Title({ conversation, onPress }: { conversation: Conversation; onPress: () => void }) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const locale = useLocale();
  const { name, isGroup, participantCount } = conversation;
  // The second line, or null for none. The order matters: an unnamed conversation that all have
  // left says so, group or not. A group with a name of its own goes on showing its number of
  // people, and a conversation between two shows nothing.
  const subtitle = () => {
    if (!name && titleUsers(conversation).allLeft) return t.allLeft;
    return isGroup ? t.people(participantCount) : null;
  };
  // Worked out once, for the eye and for the screen reader. The button's label joins title and
  // second line with a comma, and the filter drops a null so that no comma is left hanging.
  const below = subtitle();
  const title = conversationTitle(conversation, locale);
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      aria-label={[title, below].filter(Boolean).join(", ")}
      accessibilityHint={t.aboutConversation}
      style={styles.title}
    >
      <ConversationAvatar c={conversation} size={30} />
      <View style={styles.texts}>
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={CHROME_SCALE}
          style={[styles.name, { color: theme.text }]}
        >
          {title}
        </Text>
        {below !== null && (
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={CHROME_SCALE}
            style={[styles.below, { color: theme.muted }]}
          >
            {below}
          </Text>
        )}
      </View>
    </Pressable>
  );
}

/**
 * The title is at most 240 wide and its texts may shrink, so a long name is cut off on its one
 * line instead of pushing against the header's buttons.
 */
const styles = StyleSheet.create({
  slot: { width: HEADER_BUTTON, height: HEADER_BUTTON },
  title: { flexDirection: "row", alignItems: "center", gap: 8, maxWidth: 240, minHeight: 44 },
  texts: { flexShrink: 1 },
  name: { fontSize: 16, fontWeight: "600" },
  below: { fontSize: 12, fontWeight: "400" },
});
