import { useQuery } from "@tanstack/react-query";
import { useApi } from "@/session/api/ApiContext";
import { messagingWithKey } from "../keys";
import type { ConversationWith } from "../records";

/** Whether these people have a conversation already; undefined while that isn't known, null when it can't be told. */
export function useExisting(people: readonly number[]): ConversationWith | null | undefined {
  const api = useApi();
  const [first, ...others] = people;
  const { data, isError } = useQuery({
    queryKey: messagingWithKey(people),
    queryFn: async (): Promise<ConversationWith> => {
      const answer =
        others.length > 0 ? await api.conversationsWith([...people]) : await api.messaging(first ?? 0);
      return answer.data;
    },
    enabled: first !== undefined,
  });
  // The server decides when the message is sent.
  return data ?? (isError ? null : undefined);
}
