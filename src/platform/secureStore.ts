import { getItem, setItem } from "expo-secure-store";

export function readSecret(key: string): string | null {
  return getItem(key) || null;
}

export function writeSecret(key: string, value: string): void {
  setItem(key, value);
}

export function deleteSecret(key: string): void {
  // The store's own deletion runs in the background and could take a value written after it.
  setItem(key, "");
}
