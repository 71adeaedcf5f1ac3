import { useEffect, useState } from "react";
import { onWipe } from "@/session/cache/wipe";
import { useFormDraft } from "@/ui/forms/useFormDraft";
import { createStore, useStorePart } from "@/ui/store";
import { createAnswers, type AnswerStore } from "./answers";
import { draftJson, fromDraft, type FormState } from "./groupDraft";

interface GroupForm {
  answers: AnswerStore;
  /** Where in the form the user is. */
  place: ReturnType<typeof createStore<Pick<FormState, "mode" | "step">>>;
  /** How many show it. */
  screens: number;
}

/** The group that is being made, for all tabs in which it is open: they show the same. */
let underWay: GroupForm | null = null;
onWipe(forget);

function forget(): void {
  underWay = null;
}

export const GROUP_DRAFT = "group:new";

/**
 * The answers, and where in the form the user is. One that wasn't finished stands there again the next time. `onGone`:
 * it was finished or given up in another tab.
 */
export function useGroupForm(onGone: () => void) {
  const { restored, keep, drop } = useFormDraft(GROUP_DRAFT, {
    onGone: () => {
      forget();
      onGone();
    },
  });
  const [form] = useState(() => takeUp(restored));
  const { answers, place } = form;
  const { mode, step } = useStorePart(place, (now) => now);
  useEffect(() => open(form), [form]);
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
      forget();
      drop();
    },
  };
}

function takeUp(restored: Record<string, unknown> | null): GroupForm {
  if (!underWay) {
    const { answers, mode, step } = fromDraft(restored);
    underWay = { answers: createAnswers(answers), place: createStore({ mode, step }), screens: 0 };
  }
  return underWay;
}

/** A screen shows it until the returned function is called. */
function open(form: GroupForm): () => void {
  form.screens += 1;
  return () => {
    form.screens -= 1;
    if (form.screens === 0 && underWay === form) forget();
  };
}
