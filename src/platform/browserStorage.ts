interface TextStore {
  getItem(key: string): string | null;
  setItem(key: string, value: string): void;
  removeItem(key: string): void;
  keys(): string[];
}

function memoryStore(): TextStore {
  const entries = new Map<string, string>();
  return {
    getItem: (key) => entries.get(key) ?? null,
    setItem: (key, value) => void entries.set(key, value),
    removeItem: (key) => void entries.delete(key),
    keys: () => [...entries.keys()],
  };
}

function openStore(): TextStore {
  try {
    const storage = globalThis.localStorage;
    if (!storage) return memoryStore();
    return {
      getItem: (key) => storage.getItem(key),
      setItem: (key, value) => storage.setItem(key, value),
      removeItem: (key) => storage.removeItem(key),
      keys: () => Object.keys(storage),
    };
  } catch {
    // A browser that blocks site data throws on the mere mention of its storage.
    return memoryStore();
  }
}

/** The browser's storage for this site; memory alone where there is none. */
export const browserStorage: TextStore = openStore();
