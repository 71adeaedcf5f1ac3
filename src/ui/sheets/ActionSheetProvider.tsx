/*
 * Keeps one action sheet for the whole tree below the provider and hands out, through context, the
 * function that fills and opens it. A request is stored as title and actions, then drawn as rows;
 * pressing a row closes the sheet and leaves its action to run after the dismissal.
 */
import { createContext, useCallback, useContext, useState, type ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { Sheet } from "./Sheet";
import { SheetRow, SheetRows, type SheetIcon } from "./SheetRows";
import { useAfterDismiss } from "./useAfterDismiss";

export interface AppSheetAction {
  /**
   * Also the row's React key, so texts must differ within one request.
   */
  text: string;
  icon: SheetIcon;
  destructive?: boolean;
  onPress: () => void;
}

type ShowActions = (title: string | undefined, actions: readonly AppSheetAction[]) => void;

/**
 * Without a provider above, a request does nothing.
 */
const ActionSheetContext = createContext<ShowActions>(() => {});

/** Opens the app's one action sheet, for a screen that owns none. A new request replaces the open one. */
export function useActionSheet(): ShowActions {
  return useContext(ActionSheetContext);
}

export function ActionSheetProvider({ children }: { children: ReactNode }) {
  const theme = useTheme();
  const [{ title, actions }, setRequest] = useState<{ title?: string; actions: readonly AppSheetAction[] }>({
    actions: [],
  });
  const [open, setOpen] = useState(false);
  const { after, onDismiss } = useAfterDismiss();
  // Closing leaves the request in state; the next show overwrites it.
  const close = () => setOpen(false);
  // Effects depend on this function, so it stays the same for the provider's life.
  const show = useCallback<ShowActions>((newTitle, newActions) => {
    setRequest({ title: newTitle, actions: newActions });
    setOpen(true);
  }, []);
  return (
    <ActionSheetContext value={show}>
      {children}
      <Sheet open={open} onClose={close} onDismiss={onDismiss}>
        {title !== undefined && <Text style={[styles.title, { color: theme.muted }]}>{title}</Text>}
        <SheetRows>
          {actions.map(({ text, icon, destructive, onPress }) => (
            <SheetRow
              key={text}
              icon={icon}
              label={text}
              destructive={destructive}
              onPress={() => {
                // Close comes first and the action waits: an action that calls show then sets open
                // to true after this false, so the next sheet stays open.
                close();
                after(onPress);
              }}
            />
          ))}
        </SheetRows>
      </Sheet>
    </ActionSheetContext>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 13, paddingHorizontal: 20, paddingBottom: 8 },
});
