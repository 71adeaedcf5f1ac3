import { useEffect } from "react";
import { announce } from "@/platform/spoken/announce";

/** The lines that apply as one text, which is read aloud whenever it changes. */
export function useSpokenLines(lines: readonly (string | false)[]): string {
  const text = lines.filter(Boolean).join("\n");
  useEffect(() => {
    if (text !== "") announce(text);
  }, [text]);
  return text;
}
