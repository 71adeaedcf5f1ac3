import { BASE_PATH } from "./basePath";

/**
 * Tabs share one store: when another tab signs in or out, this one starts anew with what it finds there, and not at the
 * last user's address.
 */
export function startAnewWhenOthersChange(secret: string): void {
  globalThis.addEventListener?.("storage", ({ key }) => {
    if (key === secret) globalThis.location.replace(`${BASE_PATH}/`);
  });
}
