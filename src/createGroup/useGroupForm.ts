import { useEffect, useState } from "react";
import { useFormDraft } from "@/ui/forms/useFormDraft";
import { createAnswers } from "./answers";
import { draftJson, fromDraft } from "./groupDraft";

/** The answers, and where in the form the user is. One that wasn't finished stands there again the next time. */
export function useGroupForm() {
  const { restored, keep, drop } = useFormDraft("group:new");
  const [began] = useState(() => fromDraft(restored));
  const [answers] = useState(() => createAnswers(began.answers));
  const [mode, setMode] = useState(began.mode);
  const [step, setStep] = useState(began.step);
  useEffect(() => {
    const save = () => keep(draftJson({ answers: answers.get(), mode, step }));
    save();
    return answers.onChange(save);
  }, [answers, mode, step, keep]);
  return { answers, mode, setMode, step, setStep, dropDraft: drop };
}
