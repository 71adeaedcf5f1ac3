/*
 * Supplies the actions behind an event's buttons, and `busy`, which names the slow one in
 * progress. Calendar, mute and delete go through `run`, which reports a failure and tells the
 * caller whether to go on; sharing and copying leave `busy` alone. Muting patches the cached
 * record, while deleting clears the event from the caches and leaves the page.
 */
import { useEffect, useRef, useState } from "react";
import { copyText } from "@/platform/clipboard";
import { shareText } from "@/platform/share";
import { useApi } from "@/session/api/ApiContext";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { queryClient } from "@/session/cache/queryClient";
import { KAVRO_URL } from "@/session/config";
import { rootHref } from "@/shell/paths";
import { useActionSheet } from "@/ui/sheets/ActionSheetProvider";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { useLocale, useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { addEventToCalendar } from "../calendarExport";
import { dropEventEverywhere } from "../cachedEvents";
import { eventMessages } from "../eventMessages";
import { eventSharePath, eventSignupPagePath } from "../eventPaths";
import { eventKey, eventsKey } from "../keys";
import type { EventRecord } from "../records";
import { useLeaveTo } from "@/shell/useLeaveTo";

/** What the buttons below an event's facts do. */
export function useEventActions(event: EventRecord) {
  const { id, title, muted } = event;
  const api = useApi();
  const t = useT(eventMessages);
  const locale = useLocale();
  const showActions = useActionSheet();
  const showToast = useToast();
  const { sayFailed } = useConfirm();
  const leave = useLeaveTo(rootHref("begivenheder"));
  const forgetWhenGone = useForgetWhenGone(id);
  const [busy, setBusy] = useState<"calendar" | "mute" | "delete" | null>(null);

  // Takes a promise already under way and turns its outcome into true or false, so callers branch
  // instead of catching. NoLongerWanted gives false as well, but without a message.
  const run = async (action: typeof busy, work: Promise<unknown>, failed: string) => {
    setBusy(action);
    const failure = await work.then(
      () => null,
      (error: unknown) => error,
    );
    setBusy(null);
    if (failure !== null && !(failure instanceof NoLongerWanted)) sayFailed(failed);
    return failure === null;
  };

  const mute = async () => {
    // The request and the cached value both use `muted` from the same render, so they agree even
    // if the record changes meanwhile.
    const done = await run("mute", api.muteEvent(id, !muted), t.muteFailed);
    if (done) {
      // With nothing cached this returns undefined, and setQueryData then writes nothing.
      const muteIt = (known?: EventRecord) => known && { ...known, muted: !muted };
      queryClient.setQueryData<EventRecord>(eventKey(id), muteIt);
    }
    // Runs after a failure too, so the server's value settles the matter. `exact` keeps other
    // queries under this key from being read again.
    void queryClient.invalidateQueries({ queryKey: eventKey(id), exact: true });
  };
  const remove = async () => {
    const deletion = api.deleteEvent(id);
    // A failed deletion stops here, with caches and page untouched.
    if (!(await run("delete", deletion, t.deleteFailed))) return;
    dropEventEverywhere(id);
    void queryClient.invalidateQueries({ queryKey: eventsKey });
    // Has to come before `leave`, because the flag is read when the page unmounts.
    forgetWhenGone();
    leave();
  };
  const signupLink = KAVRO_URL + eventSignupPagePath(id);

  return {
    busy,
    share: () => {
      shareText(KAVRO_URL + eventSharePath(event)).catch(() => {});
    },
    addToCalendar: () => run("calendar", addEventToCalendar(event, locale), t.calendarFileFailed),
    showMore: () =>
      showActions(t.eventActions, [
        {
          text: muted ? t.unmute : t.mute,
          icon: muted ? "notifications-outline" : "notifications-off-outline",
          onPress: () => void mute(),
        },
      ]),
    askToDelete: () =>
      showActions(t.deleteBody(title), [
        { text: t.deleteEvent, icon: "trash-outline", destructive: true, onPress: () => void remove() },
      ]),
    shareSignupPage: () => {
      shareText(signupLink, title).catch(() => {});
    },
    copySignupLink: () => {
      copyText(signupLink).then(
        () => showToast(t.linkCopied),
        () => showToast(t.couldNotCopy),
      );
    },
  };
}

/** Drops what is cached of an event as the page closes: a page that still shows would read it again, in vain. */
function useForgetWhenGone(id: number): () => void {
  // A ref, so the cleanup sees the value of that moment and setting it causes no render.
  const deleted = useRef(false);
  useEffect(
    () => () => {
      // Matches by prefix, so whatever is cached under longer keys that begin with this one goes
      // too.
      if (deleted.current) queryClient.removeQueries({ queryKey: eventKey(id) });
    },
    [id],
  );
  return () => {
    deleted.current = true;
  };
}
