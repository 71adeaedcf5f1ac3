import { useQuery } from "@tanstack/react-query";
import { messagingWithKey } from "@/messages/keys";
import { useApi } from "@/session/api/ApiContext";

/** Whether the user can write to a person, and where they already do. */
export function useMessagingCheck(userId: number, enabled = true) {
  const api = useApi();
  return useQuery({
    queryKey: messagingWithKey([userId]),
    queryFn: async () => (await api.messaging(userId)).data,
    enabled,
  });
}
