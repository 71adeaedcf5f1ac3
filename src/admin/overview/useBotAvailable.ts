import { useQuery } from "@tanstack/react-query";
import type { Group } from "@/groups/records";
import { useApi } from "@/session/api/ApiContext";

/** Whether the group has a bot that the viewer may set up. The server tells by whether it answers. */
export function useBotAvailable(ref: string, group: Group | undefined): boolean {
  const api = useApi();
  const enabled = group?.can.administer ?? false;
  const { isSuccess } = useQuery({
    queryKey: ["group-bot", ref],
    queryFn: async () => {
      await api.groupBot(ref);
      return true;
    },
    enabled,
    retry: false,
  });
  return enabled && isSuccess;
}
