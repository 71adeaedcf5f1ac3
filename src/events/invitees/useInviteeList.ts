import { useQuery } from "@tanstack/react-query";
import { useApi } from "@/session/api/ApiContext";
import { queryClient } from "@/session/cache/queryClient";
import { eventKey } from "../keys";
import { markEventStale } from "../markEventStale";
import { onlyServerFaults } from "../queries";
import type { InviteeList, SavedInviteeList } from "../records";

const inviteesKey = (eventId: number) => eventKey(eventId, "invitees");

/** Who is invited to an event, and what they have answered. */
export function useInviteeList(eventId: number) {
  const api = useApi();
  return useQuery({
    queryKey: inviteesKey(eventId),
    queryFn: async () => (await api.eventInvitees(eventId)).data,
    retry: onlyServerFaults,
    // What is typed begins with the list. Saved over an older one, it would take out whom others have added since.
    gcTime: 0,
  });
}

/** Makes these addresses the whole list: those that stand on it already keep their answers. */
export function useSaveInvitees() {
  const api = useApi();
  return async (eventId: number, emails: string[]): Promise<SavedInviteeList> => {
    const { data } = await api.saveEventInvitees(eventId, emails);
    const { invitees, counts } = data;
    queryClient.setQueryData<InviteeList>(inviteesKey(eventId), { invitees, counts });
    void markEventStale(eventId);
    return data;
  };
}
