import type { ReactNode } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Loader } from "@/ui/waiting/Loader";
import { useRetry } from "@/ui/waiting/useRetry";

interface Props {
  loading: boolean;
  /** How a reader names what loads. */
  label?: string;
  failed: boolean;
  /** The button is busy until what this returns has ended. */
  onRetry: () => unknown;
  children?: ReactNode;
}

/** The end of a paged list: the next page is on its way, has failed, or there is what the list itself puts there. */
export function PageFooter({ loading, label, failed, onRetry, children }: Props) {
  const theme = useTheme();
  const t = useT(commonMessages);
  const { busy, onPress } = useRetry(onRetry);
  if (loading && !(failed && busy)) return <Loader late fill={false} label={label ?? t.loading} />;
  if (!failed) return children;
  return (
    <View style={styles.failed}>
      <Text style={{ color: theme.muted, fontSize: 14, fontWeight: "400" }}>{t.somethingWentWrong}</Text>
      <Pressable accessibilityRole="button" aria-busy={busy} onPress={onPress} style={styles.retry}>
        {busy && <ActivityIndicator size={16} color={theme.primary} aria-hidden />}
        <Text style={{ color: theme.primary, fontSize: 15, fontWeight: "500" }}>{t.tryAgain}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  failed: { paddingVertical: 24, alignItems: "center", gap: 4 },
  retry: { flexDirection: "row", alignItems: "center", gap: 8, minHeight: 44, paddingHorizontal: 16 },
});
