/*
 * Shows a loader, a line to press for another try, or nothing, at the end of a list. Loading is
 * tested first, so a retry replaces the failure text even if failed is still set.
 */
import { StyleSheet } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { Loader } from "@/ui/waiting/Loader";

interface MoreFooterProps {
  loading: boolean;
  failed: boolean;
  onRetry: () => void;
  texts: { loadingMore: string; moreFailed: string };
}

/** The end of a list whose next page is on its way, or has failed. */
export function MoreFooter({ loading, failed, onRetry, texts }: MoreFooterProps) {
  const { muted } = useTheme();
  if (loading) return <Loader fill={false} label={texts.loadingMore} />;
  if (!failed) return null;
  return (
    <Pressable accessibilityRole="button" onPress={onRetry} style={styles.failed}>
      <Text style={[styles.text, { color: muted }]}>{texts.moreFailed}</Text>
    </Pressable>
  );
}

/**
 * The whole padded area can be pressed. One line of text gives 20 + 2 × 12 = 44, the minimum
 * height, and longer texts grow beyond it.
 */
const styles = StyleSheet.create({
  failed: { minHeight: 44, justifyContent: "center", paddingHorizontal: 24, paddingVertical: 12 },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400", textAlign: "center" },
});
