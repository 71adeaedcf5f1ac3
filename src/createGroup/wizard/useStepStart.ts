import { useEffect, useRef, type RefObject } from "react";
import type { ScrollView, Text, TextInput } from "react-native";
import { focusReader } from "@/platform/spoken/readerFocus";

/** Begins each step at its top, and the screen reader at its question. Null while no step shows. */
export function useStepStart(step: number | null) {
  const scroll = useRef<ScrollView>(null);
  const heading = useRef<Text>(null);
  const wanted = useRef<RefObject<TextInput | null>>(null);
  useEffect(() => {
    if (step === null) return;
    scroll.current?.scrollTo({ y: 0, animated: false });
    const field = wanted.current?.current;
    wanted.current = null;
    if (field) field.focus();
    else focusReader(heading.current);
  }, [step]);
  return {
    scroll,
    heading,
    /** The next step begins in this field of it instead. */
    beginIn: (field: RefObject<TextInput | null>) => {
      wanted.current = field;
    },
  };
}
