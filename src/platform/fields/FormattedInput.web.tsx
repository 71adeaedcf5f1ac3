import { useEffect, useState, type ComponentType } from "react";
import { flushSync } from "react-dom";
import { browserStorage } from "../browserStorage";
import type { FormattedEditorProps, FormattedInputProps } from "./formattedField";

/** Can be switched off in a browser, to see what a phone without the view shows. */
export const HAS_FORMATTED_INPUT = browserStorage.getItem("kavro_plain_fields") === null;

/** A field in which one edits formatted text. It keeps its own content. */
export function FormattedInput({ meanwhile, ...props }: FormattedInputProps) {
  const [Editor, setEditor] = useState<ComponentType<FormattedEditorProps> | null>(null);
  useEffect(() => {
    let isOpen = true;
    void import("./FormattedEditor").then(({ default: Loaded }) => {
      // Drawn at a stretch: an editor ends itself when it isn't on the page right after it was made.
      if (isOpen) flushSync(() => setEditor(() => Loaded));
    });
    return () => {
      isOpen = false;
    };
  }, []);
  return Editor ? <Editor {...props} /> : meanwhile;
}
