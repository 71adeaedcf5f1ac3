import type { Query, QueryCache } from "@tanstack/react-query";
import { isRefusal } from "@/session/api/isRefusal";

/**
 * While a record that never came is asked for again, the library forgets why it is missing, and its screen would change
 * between "failed" and "loading" with every poll. What is polled, and what was refused for good, keeps its last failure
 * until there is data, or until nobody looks any more: the next visit loads anew.
 */
export function keepFailures(cache: QueryCache): void {
  const failures = new WeakMap<Query, Error | null>();
  cache.subscribe((event) => {
    const { query } = event;
    if (event.type === "observerRemoved" && query.observers.length === 0) failures.delete(query);
    if (event.type !== "updated") return;
    if (event.action.type !== "fetch") {
      failures.set(query, query.state.error);
      return;
    }
    const error = failures.get(query);
    if (!error || query.state.data !== undefined) return;
    if (isRefusal(error) || isPolled(query)) query.setState({ error, status: "error" });
  });
}

function isPolled(query: Query): boolean {
  return query.observers.some(({ options: { refetchInterval } }) =>
    Boolean(typeof refetchInterval === "function" ? refetchInterval(query) : refetchInterval),
  );
}
