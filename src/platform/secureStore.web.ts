/*
 * Keeps secrets by their keys in `browserStorage`, to which each call is passed straight on.
 */
import { browserStorage } from "./browserStorage";

export function readSecret(key: string): string | null {
  return browserStorage.getItem(key);
}

export function writeSecret(key: string, value: string): void {
  browserStorage.setItem(key, value);
}

export function deleteSecret(key: string): void {
  browserStorage.removeItem(key);
}
