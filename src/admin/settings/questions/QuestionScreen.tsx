import { useRef, useState } from "react";
import { useUpdateGroup } from "@/groups/record/useUpdateGroup";
import type { Group } from "@/groups/records";
import { serverMessage } from "@/session/api/serverMessage";
import { useShell } from "@/shell/useShell";
import { TextForm } from "@/ui/forms/TextForm";
import { useT } from "@/ui/text/localisation";
import { useAdminGroup } from "../../frame/useAdminGroup";
import { Waiting } from "../../frame/Waiting";
import { groupSettingsMessages } from "../groupSettingsMessages";
import { useLeaveGone } from "../useLeaveGone";
import { marksOf, QuestionGone, withQuestion, type QuestionMark } from "./questionList";
import { questionMessages } from "./questionMessages";

interface Props {
  slug: string;
  /** The question's place, from 0; "ny" or nothing for a new one. */
  index?: string;
}

/** Writes one of the questions that those have to answer who ask to join a group. */
export function QuestionScreen({ slug, index = "ny" }: Props) {
  const t = useT(questionMessages);
  const { group, wait } = useAdminGroup(slug);
  // The list may change while somebody writes.
  const [began, setBegan] = useState<string[]>();
  if (group && !began) setBegan(group.applicationQuestions ?? []);

  const isNew = index === "ny";
  // A text that is no number names no place.
  const place = /^\d+$/.test(index) ? Number(index) : -1;
  const mark = began && marksOf(began)[place];
  useLeaveGone(began !== undefined && !isNew && !mark, t.questionGone);
  if (!group || !began || (!isNew && !mark)) return <Waiting title={t.question} {...wait} />;
  return <QuestionForm group={group} title={mark ? t.questionN(place + 1) : t.newQuestion} mark={mark} />;
}

interface FormProps {
  group: Group;
  title: string;
  /** The question to change; missing for a new one. */
  mark?: QuestionMark;
}

function QuestionForm({ group: { id, slug }, title, mark }: FormProps) {
  const { questionGone } = useT(questionMessages);
  const { saveFailed } = useT(groupSettingsMessages);
  const { dockSpace } = useShell();
  const update = useUpdateGroup(slug);
  const marks = useRef(mark ? [mark] : []);
  const save = (text: string) =>
    update(({ applicationQuestions }) => {
      const written = withQuestion(applicationQuestions ?? [], marks.current, text, !mark);
      marks.current = [...marks.current, written.mark];
      return { applicationQuestions: written.questions };
    });
  return (
    <TextForm
      title={title}
      fields={[{ label: title, initial: mark?.text ?? "", required: true }]}
      onSave={([text = ""]) => save(text)}
      failure={(error) => (error instanceof QuestionGone ? questionGone : serverMessage(error, saveFailed))}
      draftKey={`group:${id}:question:${mark?.text ?? ""}`}
      dockSpace={dockSpace}
    />
  );
}
