import { readSecret } from "@/platform/secureStore";
import { keepChoice } from "@/ui/keepChoice";
import { createStore, useStore, type Store } from "@/ui/store";

const STORAGE_KEY = "kavro.groupFolds";
const MOST_FOLDS = 100;

type Folds = ReadonlySet<number>;

/** Unknown until first needed. */
let folds: Store<Folds> | null = null;

function groupFolds(): Store<Folds> {
  folds ??= createStore<Folds>(new Set(readFolds()));
  return folds;
}

function readFolds(): number[] {
  try {
    const stored: unknown = JSON.parse(readSecret(STORAGE_KEY) ?? "[]");
    return Array.isArray(stored) ? stored.filter((id) => typeof id === "number") : [];
  } catch {
    return [];
  }
}

/** The groups whose sub-groups the user has folded away on this device, whoever is signed in. */
export function useGroupFolds(): Folds {
  return useStore(groupFolds());
}

export function toggleGroupFold(id: number): void {
  const { get, set } = groupFolds();
  const others = [...get()].filter((folded) => folded !== id);
  // The earliest fold makes room.
  const now = get().has(id) ? others : [...others, id].slice(-MOST_FOLDS);
  set(new Set(now));
  keepChoice(STORAGE_KEY, JSON.stringify(now));
}
