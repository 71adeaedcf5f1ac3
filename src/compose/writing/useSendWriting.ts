import { useEffect, useState } from "react";
import { bringBackPictures } from "@/compose/attachments/bringBackPictures";
import type { SendAttachment, UploadList, UploadRules } from "@/compose/attachments/UploadList";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { serverMessage } from "@/session/api/serverMessage";
import { ArrivedBefore } from "@/session/api/sendOnce";
import type { DraftKey } from "@/session/drafts";
import { inLookTime } from "@/ui/forms/useSettledDraft";
import { useTellArrived, useTellElsewhere } from "@/ui/forms/useTellElsewhere";
import { type Readable, until, useStore, useStorePart } from "@/ui/store";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { useLatest } from "@/ui/useLatest";
import { useStillInSight } from "@/ui/useStillInSight";
import type { Change, Edit } from "./Edit";
import type { Screens } from "./Screens";
import type { Piece, Text, Writing, Written } from "./Writing";

/** What a screen shows and changes: something new, or the change of something that is there. */
interface Shown<More extends object> {
  readonly state: Readable<{ field: { content: Text & More; files: UploadList; problem: unknown } }>;
  readonly key: DraftKey | null;
  readonly files: UploadList;
  readonly screens: Screens;
  readonly isSending: boolean;
  readonly isChanged: boolean;
}

/** What is written, for a screen that shows it. `rules` are for what is attached. */
export function useWriting<More extends object>(writing: Shown<More>, rules?: UploadRules) {
  const { screens } = writing;
  useEffect(() => screens.enter(rules), [screens, rules]);
  useEffect(() => {
    if (writing.key !== null) void bringBackPictures(String(writing.key), writing.files);
  }, [writing]);
  const isInSight = useStillInSight();
  useEffect(() => screens.show(isInSight), [screens, isInSight]);
  const field = useStorePart(writing.state, (state) => state.field);
  useStore(field.files.state);
  const isSending = useStorePart(writing.state, () => writing.isSending);
  const isChanged = useStorePart(writing.state, () => writing.isChanged);
  return { ...field, isSending, isChanged };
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
  const [hasLooked, setLooked] = useState(() => writing.state.get().field.unanswered === null);
  // Its writer has gone on with what is found later than that: the next press finds it again.
  const hasArrivedInTime = async (written: Written<More>) => (await inLookTime(hasArrived(written))) ?? false;
  const settle = useLatest(async (one: Writing<More>) => {
    await until(one.state, ({ field }) => !field.isAway);
    if (await one.settle(hasArrivedInTime)) showToast(arrivedAfterAll);
    setLooked(true);
  });
  useEffect(() => {
    if (read) void settle(writing);
  }, [writing, settle, read]);
  return hasLooked;
}

/** Tells a failure where its writer is: the screen shows it while they have it before them, and elsewhere they can try again. */
function useTellFailure() {
  const tellElsewhere = useTellElsewhere();
  const tellArrived = useTellArrived();

  return async (
    screens: Screens,
    problem: unknown,
    failed: string,
    text: string,
    again: () => Promise<void>,
  ) => {
    // Something newer has taken its place.
    if (problem instanceof NoLongerWanted) return;
    if (problem instanceof ArrivedBefore) await tellArrived(problem, again);
    else if (!screens.isInSight) await tellElsewhere(serverMessage(problem, failed), text, again);
  };
}

/**
 * Sends what is written. `failed` is what is said when the server has no words for a failure. `arrived` is called by the
 * try that succeeds, by when its screen may have gone. `again` is one that has failed, and goes out as it was.
 */
export function useSendWriting() {
  const tell = useTellFailure();

  return async function send<More extends object, Answer>(
    writing: Writing<More>,
    deliver: (written: Written<More>) => Promise<Answer>,
    failed: string,
    arrived: (answer: Answer) => void,
    again?: Piece<More>,
  ): Promise<void> {
    const ending = await writing.send(deliver, again);
    if (ending === null) return;
    if ("sent" in ending) return arrived(ending.sent);
    const { failed: piece, problem } = ending;
    const tryAgain = () => send(writing, deliver, failed, arrived, piece);
    await tell(writing.screens, problem, failed, piece.content.text, tryAgain);
  };
}

/** Saves a change. `saved` hears whether the server has all that the form says by then. */
export function useSaveEdit() {
  const tell = useTellFailure();

  return async function save<More extends object, Said extends object>(
    edit: Edit<More, Said>,
    deliver: (change: Change<Said>) => Promise<unknown>,
    failed: string,
    saved: (isAll: boolean) => void = () => {},
  ): Promise<void> {
    const ending = await edit.save(deliver);
    if (ending === null) return;
    if ("problem" in ending) {
      const { text } = edit.state.get().field.content;
      await tell(edit.screens, ending.problem, failed, text, () => save(edit, deliver, failed, saved));
    } else saved(ending.isAll);
  };
}

/** The rules of a list that takes every file. `upload` answers with the id under which the server keeps it. */
export function useUploadTo(upload: SendAttachment): UploadRules {
  const send = useLatest(upload);
  const [rules] = useState(() => ({ send }));
  return rules;
}
