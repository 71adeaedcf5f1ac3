/*
 * Draws the quoted message inside the bubble that answers it: one line for the quoted author and
 * at most two for the excerpt. Whose bubble it is decides the colours, and whether a press handler
 * was given decides between a button and a plain view around the same texts.
 */
import { StyleSheet, View } from "react-native";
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
  /** Leads to the quoted message. */
  onPress?: () => void;
}

/** The message that another one answers. */
export function ReplyQuote({ message: { isMine, author }, quote, onPress }: ReplyQuoteProps) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const locale = useLocale();
  // The null check comes first, since reading the id of a missing author would throw. A quote
  // without an author gives undefined, which equals no id, so its name is left to authorLabel.
  const quotesSelf = isMine && author !== null && author.id === quote.author?.id;
  const color = isMine ? theme.mineText : theme.theirText;
  const box = [
    styles.quote,
    { borderColor: isMine ? "rgba(255,255,255,0.7)" : theme.primary, backgroundColor: insetGround(isMine) },
  ];
  const texts = (
    <>
      <Text numberOfLines={1} style={[styles.author, { color: isMine ? color : theme.primary }]}>
        {quotesSelf ? t.yourselfQuote : authorLabel(quote, locale)}
      </Text>
      <Text numberOfLines={2} style={[styles.excerpt, { color }]}>
        {quote.excerpt}
      </Text>
    </>
  );
  // Without a handler there is nothing to press, so a screen reader shouldn't hear of a button.
  if (!onPress) return <View style={box}>{texts}</View>;
  return (
    <Pressable onPress={onPress} accessibilityRole="button" style={box}>
      {texts}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  quote: { borderLeftWidth: 3, borderRadius: 6, paddingHorizontal: 8, paddingVertical: 5, marginBottom: 4 },
  author: { fontSize: 13, fontWeight: "600" },
  excerpt: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
});
