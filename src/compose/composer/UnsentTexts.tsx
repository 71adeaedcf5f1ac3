/*
 * Lists the texts that couldn't be sent, each with its words, the names of its files, the reason
 * and two buttons. The pieces come from the caller or, failing that, from the `sent` part of the
 * writing's store. Trying again is left to the caller, while deleting goes through a confirmation
 * to the writing itself.
 */
import { StyleSheet, View } from "react-native";
import type { Piece, Writing } from "@/compose/writing/Writing";
import { Pressable } from "@/platform/Pressable";
import { serverMessage } from "@/session/api/serverMessage";
import { ErrorLine } from "@/ui/ErrorLine";
import { Ionicons } from "@/ui/icons/Ionicons";
import { LiveRegion } from "@/ui/LiveRegion";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { useStorePart } from "@/ui/store";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";

interface UnsentTextsProps<More extends object> {
  writing: Writing<More>;
  /** Those of its texts that stand there; without it, all that were sent. */
  pieces?: readonly Piece<More>[];
  /** Whom a text is for, or from, where that isn't seen. */
  whom?: (piece: Piece<More>) => string | null;
  /** What is said of a failure for which the server has no words. */
  failed: string;
  /**
   * Gets the piece itself, since several may stand in the list and each is retried alone.
   */
  onRetry: (piece: Piece<More>) => void;
  /** That of the column it stands in. */
  gap?: number;
}

/** What couldn't be sent, while something else is being written in its place. */
export function UnsentTexts<More extends object>(props: UnsentTextsProps<More>) {
  const { writing, pieces, whom, failed, onRetry, gap } = props;
  const theme = useTheme();
  const common = useT(commonMessages);
  const { confirm } = useConfirm();
  // Read even when `pieces` is given, as a hook has to run on each render.
  const sent = useStorePart(writing.state, (state) => state.sent);
  return (
    <LiveRegion gap={gap} style={styles.texts}>
      {(pieces ?? sent).map((piece) => {
        // Checked here, so `pieces` may hold such entries too; they leave no row.
        if (piece.isAway) return null;
        const { text } = piece.content;
        // The names are those at the time of this render: a hook that follows the store can't be
        // called in a loop whose length changes.
        const { drafts } = piece.files.state.get();
        // Drafts named a.jpg and b.pdf give "📎 a.jpg, b.pdf"; without drafts it is empty, and the
        // line is left out below.
        const files = drafts.length > 0 ? `📎 ${drafts.map(({ name }) => name).join(", ")}` : "";
        // No `whom` and a `whom` that returns null come to the same: no line above the text.
        const reader = whom?.(piece) ?? null;
        // A piece may consist of files alone. Its text is empty then, and `||` puts the file names
        // into the question instead, so that the user sees what would be deleted.
        const askToDrop = () =>
          confirm(common.deleteUnsentTitle, text || files, common.delete, () => writing.drop(piece));
        return (
          <View key={piece.id} style={[styles.comment, { borderLeftColor: theme.danger }]}>
            <View style={styles.words}>
              {reader !== null && <Text style={[styles.small, { color: theme.muted }]}>{reader}</Text>}
              {text !== "" && (
                <Text numberOfLines={2} style={[styles.text, { color: theme.text }]}>
                  {text}
                </Text>
              )}
              {files !== "" && (
                <Text numberOfLines={1} style={[styles.small, { color: theme.muted }]}>
                  {files}
                </Text>
              )}
              <ErrorLine text={serverMessage(piece.problem, failed)} style={styles.small} />
            </View>
            <Pressable
              onPress={() => onRetry(piece)}
              accessibilityRole="button"
              aria-label={common.tryAgain}
              style={styles.button}
            >
              <Ionicons name="refresh" size={22} color={theme.primary} />
            </Pressable>
            <Pressable
              onPress={askToDrop}
              accessibilityRole="button"
              aria-label={common.delete}
              style={styles.button}
            >
              <Ionicons name="trash-outline" size={20} color={theme.muted} />
            </Pressable>
          </View>
        );
      })}
    </LiveRegion>
  );
}

const styles = StyleSheet.create({
  texts: { gap: 6 },
  comment: { flexDirection: "row", alignItems: "center", paddingLeft: 10, borderLeftWidth: 3 },
  words: { flex: 1, gap: 2 },
  text: { fontSize: 14, lineHeight: 19, fontWeight: "400" },
  small: { fontSize: 13, fontWeight: "400" },
  button: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
});
