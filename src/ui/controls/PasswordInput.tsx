import { useEffect, useRef, useState } from "react";
import { StyleSheet, View, type TextInput as PlatformTextInput } from "react-native";
import { handOver } from "@/platform/handOver";
import { Pressable } from "@/platform/Pressable";
import { selectText } from "@/platform/textSelection";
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

interface PasswordView {
  shown: boolean;
  /** What was selected when the view was last changed, if the field had the focus. */
  toRestore: Selection | null;
}

const HIDDEN: PasswordView = { shown: false, toRestore: null };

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
  const [view, setView] = useState(HIDDEN);
  const { shown } = view;
  const [wasSending, setWasSending] = useState(sending);
  if (sending !== wasSending) {
    setWasSending(sending);
    if (sending) setView(HIDDEN);
  }

  const field = useRef<PlatformTextInput>(null);
  const focused = useRef(false);
  const selection = useRef<Selection>(null);
  const noted = useRef<Selection>(null);

  const noteSelection = () => {
    const end = (props.value ?? props.defaultValue ?? "").length;
    noted.current = focused.current ? (selection.current ?? { start: end, end }) : null;
  };
  const toggle = () => {
    setView({ shown: !shown, toRestore: noted.current });
    noted.current = null;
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
  }, [view]);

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
        style={[rest, styles.field]}
        onFocus={(event) => {
          focused.current = true;
          onFocus?.(event);
        }}
        onBlur={(event) => {
          focused.current = false;
          onBlur?.(event);
        }}
        onSelectionChange={(event) => {
          selection.current = event.nativeEvent.selection;
          onSelectionChange?.(event);
        }}
      />
      <Pressable
        onPress={toggle}
        // In a browser the field has lost the focus by the time of the press itself. A phone tells only of touches.
        onPointerDown={noteSelection}
        onTouchStart={noteSelection}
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

const TOUCH_MARGIN = { top: 8, bottom: 8 };

const styles = StyleSheet.create({
  field: { paddingRight: 44 },
  toggle: {
    position: "absolute",
    top: 0,
    right: 0,
    bottom: 0,
    width: 44,
    alignItems: "center",
    justifyContent: "center",
  },
});
