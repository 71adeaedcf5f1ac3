import { useEffect, useState } from "react";
import { bringBackPictures } from "@/compose/attachments/bringBackPictures";
import type { SendAttachment, UploadRules } from "@/compose/attachments/UploadList";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { serverMessage } from "@/session/api/serverMessage";
import { ArrivedBefore } from "@/session/api/sendOnce";
import { inLookTime } from "@/ui/forms/useSettledDraft";
import { useTellArrived, useTellElsewhere } from "@/ui/forms/useTellElsewhere";
import { useStore } from "@/ui/store";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { useLatest } from "@/ui/useLatest";
import { useStillInSight } from "@/ui/useStillInSight";
import type { Ending, Writing, Written } from "./Writing";

/** What is written, for a screen that shows it. `rules` are for what is attached. */
export function useWriting<More extends object>(writing: Writing<More>, rules?: UploadRules) {
  useEffect(() => writing.open(rules), [writing, rules]);
  useEffect(() => {
    if (writing.key !== null) void bringBackPictures(String(writing.key), writing.files);
  }, [writing]);
  const isInSight = useStillInSight();
  useEffect(() => writing.show(isInSight), [writing, isInSight]);
  const state = useStore(writing.state);
  const { drafts, choosing } = useStore(writing.files.state);
  const fileKeys = drafts.map(({ key }) => key).join() + (choosing > 0 ? "+" : "");
  /** `fileKeys` tells whether others are attached than before. */
  return { ...state, fileKeys };
}

/**
 * What was sent without an answer may be there: then it doesn't stand there any more, as something to be sent. `hasArrived`
 * looks when the screen opens, and whenever `read` changes: the list in which it would be, once that has come. Gives
 * whether it has looked: a field that keeps its own text isn't shown before.
 */
export function useSettled<More extends object>(
  writing: Writing<More>,
  hasArrived: (written: Written<More>) => Promise<boolean>,
  read: unknown = true,
): boolean {
  const showToast = useToast();
  const { arrivedAfterAll } = useT(commonMessages);
  const [hasLooked, setLooked] = useState(() => !writing.isUnanswered);
  // Its writer has gone on with what is found later than that: the next press finds it again.
  const hasArrivedInTime = async (written: Written<More>) => (await inLookTime(hasArrived(written))) ?? false;
  const settle = useLatest(async (one: Writing<More>) => {
    if (await one.settle(hasArrivedInTime)) showToast(arrivedAfterAll);
    setLooked(true);
  });
  useEffect(() => {
    if (read) void settle(writing);
  }, [writing, settle, read]);
  return hasLooked;
}

type Sent<Answer> = Extract<Ending<object, Answer>, { sent: Answer }>;

/**
 * Sends what is written. A failure is told where its writer is: the screen shows it while they have it before them, and
 * elsewhere they can try again. `failed` is what is said when the server has no words for it. `arrived` is called by the
 * try that succeeds, by when its screen may have gone. `again` is one that has failed, and goes out as it was.
 */
export function useSendWriting() {
  const tellElsewhere = useTellElsewhere();
  const tellArrived = useTellArrived();

  return async function send<More extends object, Answer>(
    writing: Writing<More>,
    deliver: (written: Written<More>) => Promise<Answer>,
    failed: string,
    arrived: (ending: Sent<Answer>) => void,
    again: Written<More> | null = null,
  ): Promise<void> {
    const ending = await writing.send(deliver, again);
    if (ending === null) return;
    if ("sent" in ending) return arrived(ending);
    const { problem, written } = ending;
    // Something newer has taken its place.
    if (problem instanceof NoLongerWanted) return;
    const tryAgain = () => send(writing, deliver, failed, arrived, written);
    if (problem instanceof ArrivedBefore) await tellArrived(problem, tryAgain);
    else if (!writing.isInSight) {
      await tellElsewhere(serverMessage(problem, failed), written.content.text, tryAgain);
    }
  };
}

/** The rules of a list that takes every file. `upload` answers with the id under which the server keeps it. */
export function useUploadTo(upload: SendAttachment): UploadRules {
  const send = useLatest(upload);
  const [rules] = useState(() => ({ send }));
  return rules;
}
