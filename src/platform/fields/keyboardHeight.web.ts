/** A browser keeps the focused field in sight itself. */
export function useKeyboardHeight(): number {
  return 0;
}
