/*
 * Shows a small icon button that opens a menu of orders and reports a choice to its owner, which
 * holds the current order. A press measures the button on screen, and the result becomes the
 * menu's target; null keeps the menu shut. Both the rows and the button's spoken name get their
 * words from the same label function.
 */
import { useRef, useState } from "react";
import { StyleSheet, type View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { SortIcon } from "@/ui/icons/SortIcon";
import { ContextMenu, measureTarget, type MenuTarget } from "@/ui/sheets/ContextMenu";
import { useTheme } from "@/ui/theme";

/**
 * Generic over the order names, so that onChange hands back one of the options and not just any
 * string.
 */
interface Props<Sort extends string> {
  sort: Sort;
  options: readonly Sort[];
  onChange: (sort: Sort) => void;
  label: (sort: Sort) => string;
  /** Spoken for the button, with the current order's label in it. */
  name: (label: string) => string;
  /**
   * Sets the icon's size and colour, and whether a press fills the circle or fades the button.
   */
  look?: "header" | "plain";
}

/** Opens the menu of a list's orders. */
export function SortButton<Sort extends string>({
  sort,
  options,
  onChange,
  label,
  name,
  look = "plain",
}: Props<Sort>) {
  const theme = useTheme();
  const button = useRef<View>(null);
  const [menu, setMenu] = useState<MenuTarget | null>(null);
  const choose = (key: string) => {
    setMenu(null);
    // The menu gives back a plain string; finding it among the options restores its type.
    const chosen = options.find((option) => option === key);
    // Picking the current order only closes the menu.
    if (chosen && chosen !== sort) onChange(chosen);
  };
  return (
    <>
      <Pressable
        ref={button}
        accessibilityRole="button"
        aria-label={name(label(sort))}
        hitSlop={8}
        onPress={() => measureTarget(button.current, (target) => setMenu({ ...target, hole: false }))}
        style={({ pressed }) => [
          styles.button,
          pressed && look === "header" && { backgroundColor: theme.surface2 },
          pressed && look === "plain" && styles.pressed,
        ]}
      >
        {look === "header" ? (
          <SortIcon size={24} color={theme.primary} />
        ) : (
          <SortIcon size={18} color={theme.muted} />
        )}
      </Pressable>
      <ContextMenu
        target={menu}
        actions={options.map((option) => ({
          key: option,
          label: label(option),
          icon: option === sort ? "checkmark" : undefined,
        }))}
        onAction={choose}
        onClose={() => setMenu(null)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  button: { width: 36, height: 36, borderRadius: 18, alignItems: "center", justifyContent: "center" },
  pressed: { opacity: 0.6 },
});
