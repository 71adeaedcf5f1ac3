/*
 * Shows styled runs in a drawing laid over a growing field, while the field below keeps the value,
 * the caret and the input. Both take the same `style`, so that their lines break alike. While the
 * drawing is there, an effect hides the field's own letters and copies its scroll position to the
 * drawing. The caller's `ref` still gets the field.
 */
import { useCallback, useLayoutEffect, useRef } from "react";
import { StyleSheet, Text, View, type TextInput as BrowserTextInput } from "react-native";
import { FieldRun } from "./FieldRun";
import type { GrowingInputProps } from "./GrowingInput";
import { handOver } from "../handOver";
import { TextInput } from "./TextInput";

/** A browser's field has one look for all its text, so styled text is drawn above it, and its own isn't seen. */
export function GrowingInput({ runs, style, ref, ...props }: GrowingInputProps) {
  const field = useRef<HTMLElement>(null);
  const drawing = useRef<Text>(null);
  // Runs without any style need no drawing: the field then shows its plain value.
  const isDrawn = runs?.some((run) => run.style) ?? false;

  const prepare = useCallback(
    (input: BrowserTextInput | null) => {
      const element: unknown = input;
      field.current = element instanceof HTMLElement ? element : null;
      field.current?.style.setProperty("field-sizing", "content");
      field.current?.style.setProperty("scrollbar-width", "none");
      return handOver(ref, input);
    },
    [ref],
  );
  // Runs before the browser paints, so the text isn't seen twice.
  useLayoutEffect(() => {
    const input = field.current;
    if (!input || !isDrawn) return;
    const follow = () => {
      const above: unknown = drawing.current;
      if (above instanceof HTMLElement) above.scrollTop = input.scrollTop;
    };
    // Only the letters' fill goes; `color` stays, and the caret with it.
    input.style.setProperty("-webkit-text-fill-color", "transparent");
    input.addEventListener("scroll", follow);
    return () => {
      input.style.removeProperty("-webkit-text-fill-color");
      input.removeEventListener("scroll", follow);
    };
  }, [isDrawn]);

  return (
    <View>
      <TextInput {...props} multiline numberOfLines={1} style={style} ref={prepare} />
      {isDrawn && (
        <Text ref={drawing} aria-hidden style={[style, styles.drawing]}>
          {runs?.map((run, place) => (
            <FieldRun key={place} {...run} />
          ))}
        </Text>
      )}
    </View>
  );
}

/**
 * Clicks pass through the drawing to the field.
 */
const styles = StyleSheet.create({
  drawing: { ...StyleSheet.absoluteFill, overflow: "hidden", pointerEvents: "none" },
});
