import { lazy, Suspense } from "react";
import { UIManager } from "react-native";
import type { FormattedInputProps } from "./formattedField";

/** Whether this build has the view in which one edits formatted text. */
export const HAS_FORMATTED_INPUT = UIManager.hasViewManagerConfig("EnrichedTextInputView");

const FormattedEditor = lazy(() => import("./FormattedEditor"));

/** A field in which one edits formatted text. It keeps its own content. */
export function FormattedInput({ meanwhile, ...props }: FormattedInputProps) {
  return (
    <Suspense fallback={meanwhile}>
      <FormattedEditor {...props} />
    </Suspense>
  );
}
