/*
 * Sends the viewer's answer to an event and spreads the result over the cached copies. The
 * mutation key is built from the event's id, so every use of the hook for that event shares one
 * busy state, wherever it is mounted. Success patches the copies and marks the event stale;
 * failure shows an alert, and also refreshes feeds and group posts if the cards turned out to be
 * outdated.
 */
import { useIsMutating, useMutation } from "@tanstack/react-query";
import { showAlert } from "@/platform/alert";
import { announce } from "@/platform/spoken/announce";
import { useApi } from "@/session/api/ApiContext";
import { ApiError, errorCode } from "@/session/api/ApiError";
import { isFeed, type QueryKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { useLocale, useT } from "@/ui/text/localisation";
import { applyRsvpToCards } from "./applyRsvpToCards";
import { rsvpError } from "./attendance";
import { eventMessages } from "../eventMessages";
import { eventKey } from "../keys";
import { sendOrReadEvent } from "../sendOrReadEvent";
import { markEventStale } from "../markEventStale";
import type { RsvpStatus } from "../records";

/** With these answers the server says that the event isn't what its cards show. */
const OUTDATED = ["eventAtCapacity", "approvalRequired"];

/**
 * Looks at the first and third parts of the key only, so it matches the posts of every group.
 */
const isGroupPosts = ([family, , part]: QueryKey) => family === "group" && part === "posts";

/** The viewer's answer to an event. While one is on its way, no other place that shows the event sends another. */
export function useRsvp(eventId: number) {
  const api = useApi();
  const locale = useLocale();
  const t = useT(eventMessages);
  const mutationKey = eventKey(eventId, "rsvp");
  const { mutate } = useMutation({
    mutationKey,
    mutationFn: (status: RsvpStatus | null) =>
      sendOrReadEvent(
        api,
        eventId,
        () => api.rsvp(eventId, status),
        ({ myRsvp }) => myRsvp === status,
      ),
    onSuccess: (answer) => {
      applyRsvpToCards(eventId, answer);
      void markEventStale(eventId);
      // Taking an answer back leaves `myRsvp` null, and then nothing is announced.
      if (answer.myRsvp) announce(t.rsvp(answer.myRsvp));
    },
    onError: (error) => {
      // Errors without a code fall back to an empty text, which isn't in the list.
      if (error instanceof ApiError && OUTDATED.includes(errorCode(error.body) ?? "")) {
        void markEventStale(eventId);
        void queryClient.invalidateQueries({
          predicate: ({ queryKey }) => isFeed(queryKey) || isGroupPosts(queryKey),
        });
      }
      showAlert(rsvpError(error, locale));
    },
  });
  const busy = useIsMutating({ mutationKey }) > 0;
  return {
    busy,
    /** Null takes the answer back. */
    answer: (status: RsvpStatus | null) => {
      // Asks the client directly, since `busy` is only as fresh as the last render and a quick
      // second press could slip past it.
      if (!queryClient.isMutating({ mutationKey })) mutate(status);
    },
  };
}
