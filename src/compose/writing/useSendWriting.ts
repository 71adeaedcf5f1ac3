import { useEffect, useState } from "react";
import type { SendAttachment, UploadRules } from "@/compose/attachments/UploadList";
import { serverMessage } from "@/session/api/serverMessage";
import { useTellElsewhere } from "@/ui/forms/useTellElsewhere";
import { useStore } from "@/ui/store";
import { useLatest } from "@/ui/useLatest";
import { useStillInSight } from "@/ui/useStillInSight";
import type { Ending, Writing, Written } from "./Writing";

/** What is written, for a screen that shows it. `rules` are for what is attached. */
export function useWriting<More extends object>(writing: Writing<More>, rules?: UploadRules) {
  useEffect(() => writing.open(rules), [writing, rules]);
  const isInSight = useStillInSight();
  useEffect(() => writing.show(isInSight), [writing, isInSight]);
  const state = useStore(writing.state);
  const { drafts, choosing } = useStore(writing.files.state);
  const fileKeys = drafts.map(({ key }) => key).join() + (choosing > 0 ? "+" : "");
  /** `fileKeys` tells whether others are attached than before. */
  return { ...state, fileKeys };
}

type Sent<Answer> = Extract<Ending<object, Answer>, { sent: Answer }>;

/**
 * Sends what is written. A failure is told where its writer is: the screen shows it while they have it before them, and
 * elsewhere they can try again. `failed` is what is said when the server has no words for it. `arrived` is called by the
 * try that succeeds, by when its screen may have gone.
 */
export function useSendWriting() {
  const tellElsewhere = useTellElsewhere();

  return async function send<More extends object, Answer>(
    writing: Writing<More>,
    deliver: (written: Written<More>) => Promise<Answer>,
    failed: string,
    arrived: (ending: Sent<Answer>) => void,
    again: Written<More> | null = null,
  ): Promise<void> {
    const ending = await writing.send(deliver, again);
    if ("sent" in ending) return arrived(ending);
    const { problem, written, isBack } = ending;
    if (isBack && writing.isInSight) return;
    await tellElsewhere(serverMessage(problem, failed), written.content.text, () =>
      send(writing, deliver, failed, arrived, isBack ? null : written),
    );
  };
}

/** The rules of a list that takes every file. `upload` answers with the id under which the server keeps it. */
export function useUploadTo(upload: SendAttachment): UploadRules {
  const send = useLatest(upload);
  const [rules] = useState(() => ({ send }));
  return rules;
}
