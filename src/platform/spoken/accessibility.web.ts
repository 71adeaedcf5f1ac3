/*
 * Answers for the same settings by media queries, whose matches the browser keeps up to date.
 */
import type { PhoneSetting, PhoneSettingName } from "./accessibility";

const QUERIES: Record<PhoneSettingName, string> = {
  highTextContrast: "(prefers-contrast: more)",
  grayscale: "(monochrome)",
  reducedMotion: "(prefers-reduced-motion: reduce)",
};

export function phoneSetting(name: PhoneSettingName): PhoneSetting {
  // Without `matchMedia`, a setting reads as off and its listeners are never called.
  const query = globalThis.matchMedia?.(QUERIES[name]);
  return {
    read: async () => query?.matches ?? false,
    onChange(listener) {
      const changed = (event: MediaQueryListEvent) => listener(event.matches);
      query?.addEventListener("change", changed);
      return () => query?.removeEventListener("change", changed);
    },
  };
}
