import { afterMembersChange } from "@/groups/record/readAgain";

/** Gives what follows everything that a moderator does: all that it may have changed is read again. */
export function useAfterAction(slug: string): () => Promise<void> {
  return () => afterMembersChange(slug);
}
