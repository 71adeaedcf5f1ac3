/** Tabs share one store: when another tab signs in or out, this one starts anew with what it finds there. */
export function startAnewWhenOthersChange(secret: string): void {
  globalThis.addEventListener?.("storage", ({ key }) => {
    if (key === secret) globalThis.location.reload();
  });
}
