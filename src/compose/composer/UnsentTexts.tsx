import { StyleSheet, View } from "react-native";
import type { Writing, Written } from "@/compose/writing/Writing";
import { Pressable } from "@/platform/Pressable";
import { serverMessage } from "@/session/api/serverMessage";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useStorePart } from "@/ui/store";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";

interface UnsentTextsProps<More extends object> {
  writing: Writing<More>;
  /** What is said of a failure for which the server has no words. */
  failed: string;
  onRetry: (written: Written<More>) => void;
}

/** What couldn't be sent, while something else is being written in its place. */
export function UnsentTexts<More extends object>({ writing, failed, onRetry }: UnsentTextsProps<More>) {
  const theme = useTheme();
  const common = useT(commonMessages);
  const unsent = useStorePart(writing.state, (state) => state.unsent);
  return unsent.map(({ written, problem }, place) => {
    const { text } = written.content;
    return (
      <View key={place} style={[styles.comment, { borderLeftColor: theme.danger }]}>
        <View style={styles.words}>
          {text !== "" && (
            <Text numberOfLines={2} style={[styles.text, { color: theme.text }]}>
              {text}
            </Text>
          )}
          {written.files.length > 0 && (
            <Text numberOfLines={1} style={[styles.small, { color: theme.muted }]}>
              {`📎 ${written.files.map(({ name }) => name).join(", ")}`}
            </Text>
          )}
          <Text accessibilityRole="alert" style={[styles.small, { color: theme.danger }]}>
            {serverMessage(problem, failed)}
          </Text>
        </View>
        <Pressable
          onPress={() => onRetry(written)}
          hitSlop={8}
          accessibilityRole="button"
          aria-label={common.tryAgain}
          style={styles.button}
        >
          <Ionicons name="refresh" size={22} color={theme.primary} />
        </Pressable>
        <Pressable
          onPress={() => writing.drop(written)}
          hitSlop={8}
          accessibilityRole="button"
          aria-label={common.delete}
          style={styles.button}
        >
          <Ionicons name="trash-outline" size={20} color={theme.muted} />
        </Pressable>
      </View>
    );
  });
}

const styles = StyleSheet.create({
  comment: { flexDirection: "row", alignItems: "center", gap: 12, paddingLeft: 10, borderLeftWidth: 3 },
  words: { flex: 1, gap: 2 },
  text: { fontSize: 14, lineHeight: 19, fontWeight: "400" },
  small: { fontSize: 13, fontWeight: "400" },
  button: { padding: 4 },
});
