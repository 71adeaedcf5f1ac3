import { StyleSheet } from "react-native";
import { dmMessages } from "@/messages/dmMessages";
import { authorLabel } from "@/messages/names";
import type { Message, QuotedMessage } from "@/messages/records";
import { Pressable } from "@/platform/Pressable";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { insetGround } from "./insetGround";

interface ReplyQuoteProps {
  message: Pick<Message, "isMine" | "author">;
  quote: QuotedMessage;
  onPress: () => void;
}

/** The message that another one answers. A tap leads to it. */
export function ReplyQuote({ message: { isMine, author }, quote, onPress }: ReplyQuoteProps) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const locale = useLocale();
  const quotesSelf = isMine && author !== null && author.id === quote.author?.id;
  const color = isMine ? theme.mineText : theme.theirText;
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      style={[
        styles.quote,
        {
          borderColor: isMine ? "rgba(255,255,255,0.7)" : theme.primary,
          backgroundColor: insetGround(isMine),
        },
      ]}
    >
      <Text numberOfLines={1} style={[styles.author, { color: isMine ? color : theme.primary }]}>
        {quotesSelf ? t.yourselfQuote : authorLabel(quote, locale)}
      </Text>
      <Text numberOfLines={2} style={[styles.excerpt, { color }]}>
        {quote.excerpt}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  quote: { borderLeftWidth: 3, borderRadius: 6, paddingHorizontal: 8, paddingVertical: 5, marginBottom: 4 },
  author: { fontSize: 13, fontWeight: "600" },
  excerpt: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
});
