import { useEffect, useState } from "react";
import { keptSend } from "@/session/api/keptSend";
import { type Making, seekArrived, type SendMemory } from "@/session/api/sendOnce";
import { getDraft, saveDrafts } from "@/session/drafts";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { useLatest } from "@/ui/useLatest";
import { endDraft } from "./endDraft";

const LOOK_MS = 3000;

/** Nobody waits longer for their form than this: the next press looks again. */
export function inLookTime<Found>(look: Promise<Found>): Promise<Found | null> {
  const late = new Promise<null>((resolve) => setTimeout(() => resolve(null), LOOK_MS));
  return Promise.race([look, late]);
}

/** What of a form was sent and not answered, with the draft as it stood then. */
export function draftMemory(key: string): SendMemory {
  const memory = keptSend(key);
  return {
    get: memory.get,
    set: (sent) => {
      memory.set(sent && { ...sent, draft: getDraft(key)?.text });
      // The next start of the app tells by this text whether the draft has arrived.
      saveDrafts();
    },
  };
}

/**
 * Whether a form can be shown. What was sent of its draft without an answer is looked for first: a draft that has arrived
 * doesn't stand there any more, nor in another tab.
 */
export function useSettledDraft<Content, Made>(
  key: string | null,
  making: Pick<Making<Content, Made>, "seek">,
  whenArrived?: (made: Made) => void,
): boolean {
  const showToast = useToast();
  const { arrivedAfterAll } = useT(commonMessages);
  const [settled, setSettled] = useState(() => key === null || keptSend(key).get() === null);
  const settle = useLatest(async () => {
    const sent = key === null ? null : keptSend(key).get();
    if (key === null || !sent) return;
    const made = await inLookTime(seekArrived(sent, making).catch(() => null));
    if (made !== null && getDraft(key)?.text === sent.draft) {
      endDraft(key, sent.draft ?? "");
      whenArrived?.(made);
      showToast(arrivedAfterAll);
    }
  });
  useEffect(() => {
    if (!settled) void settle().then(() => setSettled(true));
  }, [settled, settle]);
  return settled;
}
