import { createContext, useCallback, useContext, useEffect, useRef, useState, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { announce } from "@/platform/spoken/announce";
import { useKeyboardHeight } from "@/platform/fields/keyboardHeight";
import { Text } from "./Text";
import { useTheme } from "./theme";

const SHOWN_MS = 2400;

type ShowToast = (text: string) => void;

const ToastContext = createContext<ShowToast>(() => {});
const TextContext = createContext("");

/** Tells the user of something that happened out of sight: one short text, replaced by the next. */
export function useToast(): ShowToast {
  return useContext(ToastContext);
}

export function ToastProvider({ children }: { children: ReactNode }) {
  const [text, setText] = useState("");
  const hiding = useRef<ReturnType<typeof setTimeout>>(undefined);
  const gone = useRef(false);
  // Effects depend on this function, so it stays the same for the provider's life.
  const show = useCallback((shown: string) => {
    // What its user has left behind may still end, and isn't read to the next one.
    if (gone.current) return;
    clearTimeout(hiding.current);
    setText(shown);
    announce(shown);
    hiding.current = setTimeout(() => setText(""), SHOWN_MS);
  }, []);
  useEffect(() => {
    gone.current = false;
    return () => {
      gone.current = true;
      clearTimeout(hiding.current);
    };
  }, []);
  return (
    <ToastContext value={show}>
      <TextContext value={text}>
        {children}
        <Toast />
      </TextContext>
    </ToastContext>
  );
}

/** The toast that shows, if any. A surface above the whole app draws it once more: it would hide the app's own. */
export function Toast({ atTop = false }: { atTop?: boolean }) {
  const text = useContext(TextContext);
  return text !== "" && <Pill text={text} atTop={atTop} />;
}

function Pill({ text, atTop }: { text: string; atTop: boolean }) {
  const theme = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  const keyboard = useKeyboardHeight();
  return (
    <View style={[styles.place, atTop ? { top: top + 12 } : { bottom: Math.max(bottom, keyboard) + 96 }]}>
      <View style={[styles.pill, { backgroundColor: theme.text }]}>
        <Text style={[styles.text, { color: theme.bg }]}>{text}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: "absolute", left: 16, right: 16, alignItems: "center", pointerEvents: "none" },
  pill: { maxWidth: 480, borderRadius: 20, paddingHorizontal: 16, paddingVertical: 10 },
  text: { fontSize: 15, fontWeight: "500" },
});
