import { useState, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Loader } from "@/ui/waiting/Loader";

interface Props {
  loading: boolean;
  /** How a reader names what loads. */
  label?: string;
  failed: boolean;
  /** The loader shows until what this returns has ended. */
  onRetry: () => unknown;
  children?: ReactNode;
}

/** The end of a paged list: the next page is on its way, has failed, or there is what the list itself puts there. */
export function PageFooter({ loading, label, failed, onRetry, children }: Props) {
  const theme = useTheme();
  const t = useT(commonMessages);
  const [retrying, setRetrying] = useState(false);
  const retry = async () => {
    setRetrying(true);
    await Promise.allSettled([onRetry()]);
    setRetrying(false);
  };
  if (loading || (failed && retrying)) return <Loader fill={false} label={label ?? t.loading} />;
  if (!failed) return children;
  return (
    <View style={styles.failed}>
      <Text style={{ color: theme.muted, fontSize: 14, fontWeight: "400" }}>{t.somethingWentWrong}</Text>
      <Pressable accessibilityRole="button" onPress={() => void retry()} style={styles.retry}>
        <Text style={{ color: theme.primary, fontSize: 15, fontWeight: "500" }}>{t.tryAgain}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  failed: { paddingVertical: 24, alignItems: "center", gap: 4 },
  retry: { minHeight: 44, paddingHorizontal: 16, justifyContent: "center" },
});
