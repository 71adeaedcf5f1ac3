import { openAuthSessionAsync } from "expo-web-browser";

/** How a visit to another party's sign-in page ended: with the address that ended it, or in some other way. */
export type AuthSessionResult =
  { type: "success"; url: string } | { type: "cancel" | "dismiss" | "opened" | "locked" };

/** Opens a browser of its own at an address, until a page goes to one that begins with `returnAddress`. */
export async function openAuthSession(address: string, returnAddress: string): Promise<AuthSessionResult> {
  const result = await openAuthSessionAsync(address, returnAddress);
  return result.type === "success" ? result : { type: `${result.type}` };
}
