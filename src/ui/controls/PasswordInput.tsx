import { useEffect, useRef, useState, type RefObject } from "react";
import { StyleSheet, View, type TextInput as PlatformTextInput } from "react-native";
import { handOver } from "@/platform/handOver";
import { Pressable } from "@/platform/Pressable";
import { selectText } from "@/platform/fields/textSelection";
import { EyeIcon } from "@/ui/icons/EyeIcon";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { TextInput, type TextInputProps } from "@/ui/TextInput";
import { useTheme } from "@/ui/theme";
import { splitMargins } from "./splitMargins";

interface Selection {
  start: number;
  end: number;
}

/** A password field that can show what is typed without losing the caret or closing the keyboard. */
export function PasswordInput({
  ref,
  sending = false,
  style,
  onFocus,
  onBlur,
  onSelectionChange,
  ...props
}: TextInputProps & { sending?: boolean }) {
  const t = useT(settingsMessages);
  const theme = useTheme();
  const field = useRef<PlatformTextInput>(null);
  const { shown, ...view } = usePasswordView(field, sending, props.value ?? props.defaultValue ?? "");
  const { margins, rest } = splitMargins(StyleSheet.flatten(style) ?? {});
  return (
    <View style={margins}>
      <TextInput
        autoCapitalize="none"
        autoCorrect={false}
        spellCheck={false}
        keyboardType={shown ? "visible-password" : "default"}
        {...props}
        ref={(input: PlatformTextInput | null) => {
          field.current = input;
          return handOver(ref, input);
        }}
        secureTextEntry={!shown}
        // In one style: in a browser, the caller's own padding would outrank one from a style made ahead.
        style={{ ...rest, paddingRight: TOGGLE_WIDTH }}
        onFocus={(event) => {
          view.noteFocus(true);
          onFocus?.(event);
        }}
        onBlur={(event) => {
          view.noteFocus(false);
          onBlur?.(event);
        }}
        onSelectionChange={(event) => {
          view.noteSelection(event.nativeEvent.selection);
          onSelectionChange?.(event);
        }}
      />
      <Pressable
        onPress={view.toggle}
        // In a browser the field has lost the focus by the time of the press itself. A phone tells only of touches.
        onPointerDown={view.keepSelection}
        onTouchStart={view.keepSelection}
        hitSlop={TOUCH_MARGIN}
        accessibilityRole="togglebutton"
        aria-label={t.showPassword}
        aria-checked={shown}
        style={styles.toggle}
      >
        <EyeIcon color={theme.link} off={shown} />
      </Pressable>
    </View>
  );
}

interface PasswordView {
  shown: boolean;
  /** What was selected when the view was last changed, if the field had the focus. */
  toRestore: Selection | null;
}

const HIDDEN: PasswordView = { shown: false, toRestore: null };

/** Shows and hides the password. It is hidden again whenever it is sent. */
function usePasswordView(field: RefObject<PlatformTextInput | null>, sending: boolean, text: string) {
  const [view, setView] = useState(HIDDEN);
  const [wasSending, setWasSending] = useState(sending);
  if (sending !== wasSending) {
    setWasSending(sending);
    if (sending) setView(HIDDEN);
  }

  const focused = useRef(false);
  const selection = useRef<Selection>(null);
  const kept = useRef<Selection>(null);
  const noteFocus = (on: boolean) => {
    focused.current = on;
  };
  const noteSelection = (selected: Selection) => {
    selection.current = selected;
  };
  const keepSelection = () => {
    const atEnd = { start: text.length, end: text.length };
    kept.current = focused.current ? (selection.current ?? atEnd) : null;
  };
  const toggle = () => {
    setView({ shown: !view.shown, toRestore: kept.current });
    kept.current = null;
  };

  useEffect(() => {
    const input = field.current;
    const { toRestore } = view;
    if (!input || !toRestore) return;
    const restore = () => selectText(input, toRestore.start, toRestore.end);
    input.focus();
    restore();
    // Android moves the caret once more when it has changed the field's kind.
    const frame = requestAnimationFrame(restore);
    return () => cancelAnimationFrame(frame);
  }, [field, view]);

  return { shown: view.shown, noteFocus, noteSelection, keepSelection, toggle };
}

const TOGGLE_WIDTH = 44;
const TOUCH_MARGIN = { top: 8, bottom: 8 };

const styles = StyleSheet.create({
  toggle: {
    position: "absolute",
    top: 0,
    right: 0,
    bottom: 0,
    width: TOGGLE_WIDTH,
    alignItems: "center",
    justifyContent: "center",
  },
});
