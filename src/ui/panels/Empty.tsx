import type { ReactElement } from "react";
import { StyleSheet, View, type StyleProp, type ViewStyle } from "react-native";
import { Button } from "@/ui/controls/Button";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

export interface EmptyAction {
  label: string;
  onPress: () => void;
  busy?: boolean;
}

interface Props {
  title: string;
  text?: string;
  /** A name in the icon set, or an icon of the client's own. */
  icon?: IoniconName | ReactElement;
  action?: EmptyAction;
  /** The title heads the screen, as there is nothing else on it. */
  heading?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Stands where a list or a page has nothing to show. */
export function Empty({ title, text, icon, action, heading = false, style }: Props) {
  const theme = useTheme();
  const readAsOne = !action && !heading;
  return (
    <View accessible={readAsOne} style={[styles.block, style]}>
      {typeof icon === "string" ? <Ionicons name={icon} size={40} color={theme.subtle} /> : icon}
      <Text
        accessibilityRole={readAsOne ? undefined : "header"}
        style={[styles.title, { color: theme.text }]}
      >
        {title}
      </Text>
      {!!text && <Text style={[styles.text, { color: theme.muted }]}>{text}</Text>}
      {action && <Button {...action} style={styles.button} />}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: "center", gap: 6, paddingVertical: 40, paddingHorizontal: 24 },
  title: { fontSize: 16, lineHeight: 22, fontWeight: "600", textAlign: "center" },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400", textAlign: "center" },
  button: { marginTop: 8 },
});
