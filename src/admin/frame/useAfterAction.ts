import { refreshGroups } from "@/groups/queries";
import { queryClient } from "@/session/cache/queryClient";

const PEOPLE = ["members", "facepile", "staff"];

/** Gives what follows every change to a group's members: all that shows or counts them is read again. */
export function useAfterAction(slug: string): () => Promise<void> {
  return async () => {
    await Promise.all([
      queryClient.invalidateQueries({ queryKey: ["admin", slug] }),
      refreshGroups(),
      queryClient.invalidateQueries({
        predicate: ({ queryKey: [family, group, part] }) =>
          family === "group" && group === slug && PEOPLE.some((name) => name === part),
      }),
    ]);
  };
}
