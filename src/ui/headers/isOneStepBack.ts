/** Whether a navigation action leaves the screen by exactly one step back, and not in any other way. */
export function isOneStepBack(action: { readonly type: string; readonly payload?: object }): boolean {
  if (action.type === "GO_BACK") return true;
  if (action.type !== "POP") return false;
  const count = action.payload && "count" in action.payload ? action.payload.count : undefined;
  return count === undefined || count === 1;
}
