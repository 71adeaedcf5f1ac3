import { useSyncExternalStore } from "react";

/** A value that lives as long as the app does and that many places share. */
export interface Store<Value> {
  readonly get: () => Value;
  readonly set: (value: Value) => void;
  /** Calls the listener after every change, until the function that it returns is called. */
  readonly onChange: (listener: () => void) => () => void;
}

export function createStore<Value>(first: Value): Store<Value> {
  let current = first;
  const listeners = new Set<() => void>();
  return {
    get: () => current,
    set: (value) => {
      if (Object.is(value, current)) return;
      current = value;
      for (const listener of listeners) listener();
    },
    onChange: (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}

/** A store that is only read. */
export type Readable<Value> = Pick<Store<Value>, "get" | "onChange">;

/** Resolves once the store's value passes the test. */
export function until<Value>({ get, onChange }: Readable<Value>, passes: (value: Value) => boolean) {
  return new Promise<void>((resolve) => {
    const look = () => {
      if (!passes(get())) return;
      stop();
      resolve();
    };
    const stop = onChange(look);
    look();
  });
}

/** The store's value; a change draws the component anew. */
export function useStore<Value>({ get, onChange }: Readable<Value>): Value {
  return useSyncExternalStore(onChange, get, get);
}

/** What is selected of the store's value; only a change of that draws the component anew. */
export function useStorePart<Value, Part>(
  { get, onChange }: Readable<Value>,
  select: (value: Value) => Part,
): Part {
  const read = () => select(get());
  return useSyncExternalStore(onChange, read, read);
}
