import { onWipe } from "./wipe";

/**
 * Gives a way to something that all who ask for it share, such as the writer of a record that several pages change. It is
 * made for the first of them, and forgotten with its user. With `keyOf`, there is one for each key.
 */
export function oncePerUser<Args extends unknown[], Made>(
  make: (...args: Args) => Made,
  keyOf: (...args: Args) => unknown = () => null,
): (...args: Args) => Made {
  const made = new Map<unknown, Made>();
  onWipe(() => made.clear());
  return (...args) => {
    const key = keyOf(...args);
    const one = made.get(key) ?? make(...args);
    made.set(key, one);
    return one;
  };
}
