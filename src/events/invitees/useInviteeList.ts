import { useQuery } from "@tanstack/react-query";
import { useApi } from "@/session/api/ApiContext";
import type { Api } from "@/session/api/createApi";
import { twice } from "@/session/api/twice";
import { queryClient } from "@/session/cache/queryClient";
import { onNewest } from "@/ui/forms/onNewest";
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
    // What is typed begins with the list.
    gcTime: 0,
  });
}

/** Makes these addresses the list, which the server takes whole: those whom others have invited meanwhile stay on it. */
export async function saveInvitees(
  api: Pick<Api, "eventInvitees" | "saveEventInvitees">,
  eventId: number,
  emails: string[],
  known: readonly string[][],
): Promise<SavedInviteeList> {
  const now = known.length > 0 ? (await twice(() => api.eventInvitees(eventId))).data : null;
  const wanted = now ? onNewest(emails, addresses(now), known) : emails;
  const { data } = await api.saveEventInvitees(eventId, wanted);
  const { invitees, counts } = data;
  queryClient.setQueryData<InviteeList>(inviteesKey(eventId), { invitees, counts });
  void markEventStale(eventId);
  return data;
}

/** Whether anybody is on the list, as far as can be read. */
export async function hasInvitees(api: Pick<Api, "eventInvitees">, eventId: number): Promise<boolean> {
  const read = api.eventInvitees(eventId).then(({ data }) => data.invitees.length > 0);
  return read.catch(() => false);
}

export function addresses({ invitees }: InviteeList): string[] {
  return invitees.map(({ email }) => email);
}
