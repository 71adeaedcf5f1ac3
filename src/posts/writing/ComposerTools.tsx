/*
 * Draws a row of round icon buttons from a list of descriptions. Look and accessibility state come
 * from the same selected and disabled values, so what is seen and what is spoken agree.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { useTheme } from "@/ui/theme";

export interface ComposerTool {
  /**
   * Serves as the React key too, so no two tools in one row may share an icon.
   */
  icon: IoniconName;
  label: string;
  hint?: string;
  /**
   * The theme's muted colour is used without it, and the primary colour replaces it while the tool
   * is selected.
   */
  colour?: string;
  selected?: boolean;
  disabled?: boolean;
  /**
   * Reaches the Pressable through the rest of the destructured tool; a field added to this
   * interface would be passed on the same way unless it is picked out there.
   */
  onPress: () => void;
}

/** What can be added to a post, in a row above the keyboard. */
export function ComposerTools({ tools }: { tools: readonly ComposerTool[] }) {
  const theme = useTheme();
  return (
    <View style={styles.row}>
      {tools.map(({ icon, label, hint, colour = theme.muted, selected, disabled = false, ...press }) => (
        <Pressable
          key={icon}
          {...press}
          disabled={disabled}
          accessibilityRole="button"
          aria-label={label}
          accessibilityHint={hint}
          aria-selected={selected}
          aria-disabled={disabled}
          style={({ pressed }) => [
            styles.tool,
            (selected || pressed) && { backgroundColor: theme.primaryMuted },
            disabled && styles.disabled,
          ]}
        >
          <Ionicons name={icon} size={24} color={selected ? theme.primary : colour} />
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 52, flexDirection: "row", alignItems: "center", justifyContent: "space-evenly" },
  tool: { width: 44, height: 44, borderRadius: 22, alignItems: "center", justifyContent: "center" },
  disabled: { opacity: 0.4 },
});
