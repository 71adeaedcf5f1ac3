/** A page in a hidden browser tab is the app in the background. */
export function isForeground(): boolean {
  return typeof document === "undefined" || document.visibilityState !== "hidden";
}

export function onForeground(listener: (foreground: boolean) => void): () => void {
  if (typeof document === "undefined") return () => {};
  const changed = () => listener(isForeground());
  document.addEventListener("visibilitychange", changed);
  return () => document.removeEventListener("visibilitychange", changed);
}
