import { StyleSheet } from "react-native";
import { Footing } from "@/platform/presses/Footing";
import type { IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { Sheet } from "./Sheet";
import { SheetRow, SheetRows } from "./SheetRows";
import { useAfterDismiss } from "./useAfterDismiss";

export interface SheetAction {
  /** Tells rows with the same label apart. */
  key?: string;
  label: string;
  icon: IoniconName;
  onPress: () => void;
  destructive?: boolean;
  selected?: boolean;
  disabled?: boolean;
  /** Says more, such as why the action is disabled. */
  hint?: string;
}

interface ActionSheetProps {
  open: boolean;
  /** The owner sets `open` to false. */
  onClose: () => void;
  title?: string;
  actions: readonly SheetAction[];
}

/** A choice of actions that a screen opens itself. The chosen one runs when the sheet has gone. */
export function ActionSheet({ open, onClose, title, actions }: ActionSheetProps) {
  const theme = useTheme();
  const { after, onDismiss } = useAfterDismiss();
  return (
    <Sheet open={open} onClose={onClose} onDismiss={onDismiss}>
      <SheetRows>
        {title !== undefined && (
          <Text accessibilityRole="header" aria-level={2} style={[styles.title, { color: theme.muted }]}>
            {title}
          </Text>
        )}
        {actions.map(({ key, onPress, ...row }) => (
          <Footing key={key ?? row.label}>
            <SheetRow
              {...row}
              onPress={() => {
                onClose();
                after(onPress);
              }}
            />
          </Footing>
        ))}
      </SheetRows>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 13, fontWeight: "500", paddingHorizontal: 12, paddingBottom: 6 },
});
