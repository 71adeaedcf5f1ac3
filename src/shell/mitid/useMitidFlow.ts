/*
 * Ties one MitidFlow to the signed-in user and gives the shell a busy flag and a start function.
 * The flow gets its server calls, file, browser and clock from here, and its outcomes come back as
 * a toast, an alert or a web page. An effect opens the flow and closes it when the user changes or
 * the component goes away; until it is open, a start does nothing.
 */
import { useCallback, useEffect, useMemo, useState } from "react";
import { useQueryClient } from "@tanstack/react-query";
import { mitidMessages } from "@/account/mitidMessages";
import { profileMessages } from "@/profile/profileMessages";
import { showAlert } from "@/platform/alert";
import { openAuthSession } from "@/platform/pages/authSession";
import { reportMessage } from "@/platform/crashReports";
import { useApi } from "@/session/api/ApiContext";
import { encoded } from "@/session/api/seg";
import { readStored, writeStored, MITID_FLOW } from "@/session/cache/fileStore";
import { FEED_PROMPTS_KEY, profileKey } from "@/session/cache/keys";
import { FIXTURES } from "@/session/config";
import type { Me } from "@/session/records";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { useLatest } from "@/ui/useLatest";
import { MitidFlow, type MitidOutcome, type MitidReport, type MitidWebPage } from "./MitidFlow";

export interface MitidHandle {
  /** A verification that was started here is under way. */
  busy: boolean;
  /** `web` is the page that asked for it, if one did. */
  start: (web?: MitidWebPage) => void;
}

/** The identity check of the signed-in user. */
export function useMitidFlow(me: Me | null, openWeb: (path: string) => void): MitidHandle {
  const api = useApi();
  const cache = useQueryClient();
  const toast = useToast();
  const failures = useT(mitidMessages);
  const { mitidVerified } = useT(profileMessages);
  const [busy, setBusy] = useState(false);
  const userId = me?.id ?? null;

  // The flow's memo depends on this function, so its identity must hold between renders, or a new
  // flow would replace the one that waits.
  const show = useLatest((outcome: MitidOutcome, web: MitidWebPage | undefined) => {
    if (outcome === "cancelled") return;
    if (outcome === "unavailable") {
      // Without a page that asked, the fallback leads back to the user's own profile. It already
      // has a query, so webVersion adds "&web=1".
      openWeb(webVersion(web?.path ?? `/verificer?return=${encoded(`/profil/${userId}`)}`));
    } else if (outcome === "verified") {
      toast(mitidVerified);
      // The page was loaded before the check, so it is loaded again to pick up the result.
      web?.reload();
    } else {
      showAlert(failures.failed, failures[outcome.failed]);
    }
  });

  // One flow for as long as the same user is signed in: it remembers what it waits for.
  const flow = useMemo(
    () =>
      userId === null
        ? null
        : new MitidFlow({
            userId,
            start: async () => (await api.startMitidAppFlow()).data,
            complete: api.completeMitidAppFlow,
            readFile: () => readStored(MITID_FLOW),
            writeFile: (waiting) => writeStored(MITID_FLOW, waiting),
            openBrowser: openAuthSession,
            demo: FIXTURES,
            now: () => Date.now(),
            onBusy: setBusy,
            // Runs after a refused completion as well as a successful one, so both cached queries
            // are marked stale either way.
            onCompleted: () => {
              void cache.invalidateQueries({ queryKey: profileKey(userId) });
              void cache.invalidateQueries({ queryKey: [FEED_PROMPTS_KEY, "profile"] });
            },
            show,
            report: reportProblem,
          }),
    [userId, api, cache, show],
  );
  // The function that open returns becomes the effect's cleanup: it releases the return links
  // before a next user's flow takes them.
  useEffect(() => flow?.open(), [flow]);

  const start = useCallback((web?: MitidWebPage) => void flow?.start(web), [flow]);
  return { busy, start };
}

/** The server's own check, on a page that the app leaves alone. */
function webVersion(path: string): string {
  // "/a" becomes "/a?web=1", and "/a?b=1" becomes "/a?b=1&web=1".
  return `${path}${path.includes("?") ? "&" : "?"}web=1`;
}

/**
 * The reason is part of the fingerprint but the details aren't, so a status tells reports apart
 * only where the reason contains it, as start_http502 does.
 */
function reportProblem(reason: string, details: MitidReport): void {
  reportMessage(`[mitid] ${reason}`, {
    level: "warning",
    tags: { "mitid.reason": reason },
    fingerprint: ["mitid", reason, "android"],
    extra: { platform: "android", ...details },
  });
}
