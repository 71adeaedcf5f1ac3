import { writeSecret } from "@/platform/secureStore";

/** Keeps what the user has chosen on this device. Where the phone refuses, it holds until the app closes. */
export function keepChoice(key: string, value: string | boolean): void {
  try {
    writeSecret(key, typeof value === "boolean" ? (value ? "1" : "0") : value);
  } catch {
    // The caller has the choice in memory.
  }
}
