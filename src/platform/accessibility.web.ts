/**
 * Answers questions about the user's display preferences with media queries, one for each name in
 * the table. Reading and listening share one query object; where the browser has no `matchMedia`,
 * each setting reads as off and no change is ever told.
 */
export interface PhoneSetting {
  read(): Promise<boolean>;
  onChange(listener: (on: boolean) => void): () => void;
}

const QUERIES = {
  highTextContrast: "(prefers-contrast: more)",
  grayscale: "(monochrome)",
  reducedMotion: "(prefers-reduced-motion: reduce)",
};

export function phoneSetting(name: keyof typeof QUERIES): PhoneSetting {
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
