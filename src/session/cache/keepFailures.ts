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
    // Not by its observers' number: a card shows what is known of its post, and never asks.
    if (!query.isActive()) {
      failures.delete(query);
      return;
    }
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
