import { useEffect, useRef, useState } from "react";
import { currentOwner } from "@/session/cache/ownedFiles";
import { onWipe } from "@/session/cache/wipe";
import { useFormDraft } from "@/ui/forms/useFormDraft";
import { createStore, useStorePart } from "@/ui/store";
import { createAnswers, isBegun, type AnswerStore } from "./answers";
import { draftJson, fromDraft, type FormState } from "./groupDraft";

interface GroupForm {
  owner: number | null;
  answers: AnswerStore;
  /** Where in the form the user is. */
  place: ReturnType<typeof createStore<Pick<FormState, "mode" | "step">>>;
  /** How many show it. */
  screens: number;
}

/** The group that is being made. It may be open in several tabs; null until one of them opens it. */
const underWay = createStore<GroupForm | null>(null);
onWipe(() => endGroupForm());

/** It is done with, or nobody's any more. */
export function endGroupForm(): void {
  underWay.set(null);
}

export const GROUP_DRAFT = "group:new";

/**
 * The answers, and where in the form the user is. One that wasn't finished stands there again the next time. `onGone`:
 * it was finished or given up in another tab.
 */
export function useGroupForm(onGone: () => void) {
  const { restored, keep, drop } = useFormDraft(GROUP_DRAFT);
  const [form] = useState(() => {
    const begun = underWay.get();
    // What the last user's screens draw while they go mustn't take the place of the next one's draft.
    return begun?.owner === currentOwner() ? begun : begin(fromDraft(restored));
  });
  const { answers, place } = form;
  const { mode, step } = useStorePart(place, (now) => now);
  const isDone = useRef(false);
  useEffect(() => {
    const close = open(form);
    const stop = underWay.onChange(() => {
      if (underWay.get() !== form && !isDone.current) onGone();
    });
    return () => {
      stop();
      close();
    };
  }, [form, onGone]);
  useEffect(() => {
    const save = () => keep(draftJson({ answers: answers.get(), ...place.get() }));
    save();
    const stops = [answers.onChange(save), place.onChange(save)];
    return () => stops.forEach((stop) => stop());
  }, [answers, place, keep]);
  return {
    answers,
    mode,
    step,
    setMode: (next: FormState["mode"]) => place.set({ ...place.get(), mode: next }),
    setStep: (next: number) => place.set({ ...place.get(), step: next }),
    dropDraft: () => {
      drop();
      isDone.current = true;
      endGroupForm();
    },
  };
}

/** A screen shows it until the returned function is called. With the last one goes a form in which nothing was entered. */
function open(form: GroupForm): () => void {
  underWay.set(form);
  form.screens += 1;
  return () => {
    form.screens -= 1;
    const isLeft = form.screens === 0 && underWay.get() === form;
    if (isLeft && !isBegun(form.answers.get())) endGroupForm();
  };
}

function begin({ answers, mode, step }: FormState): GroupForm {
  return {
    owner: currentOwner(),
    answers: createAnswers(answers),
    place: createStore({ mode, step }),
    screens: 0,
  };
}
