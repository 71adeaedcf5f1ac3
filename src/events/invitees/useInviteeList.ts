import { useQuery } from "@tanstack/react-query";
import { useApi } from "@/session/api/ApiContext";
import type { Api } from "@/session/api/createApi";
import { twice } from "@/session/api/twice";
import { queryClient } from "@/session/cache/queryClient";
import { onNewest } from "@/ui/forms/onNewest";
import { eventKey } from "../keys";
import { markEventStale } from "../markEventStale";
import { onlyServerFaults } from "../queries";
import type { EventRecord, InviteeList, SavedInviteeList } from "../records";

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

/**
 * Whether an event by invitation still has to invite these, or somebody where nobody remembers them. So it has when its
 * list can't be read within some seconds.
 */
export async function lacksInvitees(
  api: Pick<Api, "eventInvitees">,
  { id, inviteOnly }: Pick<EventRecord, "id" | "inviteOnly">,
  emails: readonly string[] | null,
): Promise<boolean> {
  if (!inviteOnly) return false;
  const read = queryClient.fetchQuery({
    queryKey: inviteesKey(id),
    queryFn: async () => (await api.eventInvitees(id)).data,
    staleTime: 0,
    gcTime: 0,
  });
  const listed = await read.then(addresses, (): string[] => []);
  return emails ? !emails.every((email) => listed.includes(email)) : listed.length === 0;
}

export function addresses({ invitees }: InviteeList): string[] {
  return invitees.map(({ email }) => email);
}
