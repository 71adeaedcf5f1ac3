import { useQuery } from "@tanstack/react-query";
import { usePostPages } from "@/posts/usePostPages";
import { useApi } from "@/session/api/ApiContext";
import { ApiError } from "@/session/api/ApiError";
import { knownInLists } from "@/session/cache/knownInLists";
import { usePages } from "@/session/cache/usePages";
import { isEvent } from "./cachedEvents";
import type { When, Whose } from "./eventMessages";
import { eventKey, eventListKey, eventsKey } from "./keys";
import type { OwnAttendanceRequest, RsvpStatus } from "./records";

/** The events of one group, or with "" of all the user's groups. */
export function useEvents(group: string, whose: Whose, when: When) {
  const api = useApi();
  return usePages({
    key: eventListKey(group, whose, when),
    ask: ({ cursor }) => api.events({ group, past: when === "past", attending: whose === "mine", cursor }),
    // Those of another time or person would pass for what was asked for.
    follows: () => false,
  });
}

/** An event's own record; one that a list has shown is there at once. */
export function useEvent(id: number, { refetchOnMount }: { refetchOnMount?: false } = {}) {
  const api = useApi();
  const listed = () => knownInLists(eventsKey, isEvent(id));
  return useQuery({
    queryKey: eventKey(id),
    queryFn: async () => (await api.event(id)).data,
    retry: onlyServerFaults,
    refetchOnMount,
    initialData: () => listed()?.row,
    // As old as the list: an old row shows while the event itself is read.
    initialDataUpdatedAt: () => listed()?.readAt,
  });
}

/** Who is going to an event, or interested in it. */
export function useAttendees(id: number, status: RsvpStatus, enabled: boolean) {
  const api = useApi();
  return usePages({
    key: eventKey(id, "rsvps", status),
    ask: ({ cursor }) => api.eventRsvps(id, status, cursor),
    enabled,
    // Those who gave the other answer would pass for these.
    follows: () => false,
    retry: onlyServerFaults,
  });
}

/** Who has asked to come to an event by invitation, and waits or was declined. */
export function useAttendanceRequests(id: number, status: OwnAttendanceRequest["status"]) {
  const api = useApi();
  return usePages({
    key: eventKey(id, "requests", status),
    ask: ({ cursor }) => api.attendanceRequests(id, status, cursor),
    // Those of the other status would pass for these.
    follows: () => false,
    retry: onlyServerFaults,
  });
}

/** The discussion of an event. */
export function useEventPosts(id: number, enabled: boolean, inSight: ReadonlySet<number>) {
  const api = useApi();
  return usePostPages({
    key: eventKey(id, "posts"),
    ask: ({ cursor }) => api.eventPosts(id, { cursor }),
    inSight,
    enabled,
  });
}

/** The groups behind an event that the user may not see. */
export function useHostGroups(id: number) {
  const api = useApi();
  return useQuery({
    queryKey: eventKey(id, "host-groups"),
    queryFn: async () => (await api.eventHostGroups(id)).data,
    retry: onlyServerFaults,
  });
}

/** The page tells at once that an event isn't there, or that there is no connection. */
export function onlyServerFaults(failures: number, error: Error): boolean {
  return failures < 2 && !(error instanceof ApiError && error.status < 500);
}
