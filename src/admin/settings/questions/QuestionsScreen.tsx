/*
 * Lists a group's application questions and lets them be opened, reordered, deleted and added to.
 * The outer component waits for the group, and the inner one draws its questions. Moves and
 * deletions name a question by its mark and go through one shared change function, which applies
 * them to the list that the update hands over rather than to the one drawn here.
 */
import { useUpdateGroup } from "@/groups/record/useUpdateGroup";
import type { Group } from "@/groups/records";
import { useShell } from "@/shell/useShell";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { useToast } from "@/ui/toast";
import { OrderedRow } from "../../frame/OrderedRow";
import { useAdminGroup } from "../../frame/useAdminGroup";
import { useAdminPush } from "../../frame/useAdminPush";
import { useEditMode } from "../../frame/useEditMode";
import { Waiting } from "../../frame/Waiting";
import { groupSettingsMessages } from "../groupSettingsMessages";
import { MAX_QUESTIONS } from "../limits";
import { marksOf, movedPast, withoutQuestion } from "./questionList";
import { questionMessages } from "./questionMessages";

/** The questions that those have to answer who ask to join a group. */
export function QuestionsScreen({ slug }: { slug: string }) {
  const { applicationQuestions: title } = useT(groupSettingsMessages);
  const { group, wait } = useAdminGroup(slug, undefined, title);
  if (!group) return <Waiting title={title} {...wait} />;
  return <Questions group={group} />;
}

function Questions({ group }: { group: Group }) {
  const t = useT(questionMessages);
  const { dockSpace } = useShell();
  const open = useAdminPush(group.slug);
  const change = useChangeQuestions(group.slug);
  const questions = group.applicationQuestions ?? [];
  // A mark is the text and how many equal texts stand before it: "a", "b", "a" gives a#0, b#0 and
  // a#1. That keeps the row keys distinct among equal questions.
  const marks = marksOf(questions);
  const editing = useEditMode(questions.length > 1);
  return (
    <ListScreen dockSpace={dockSpace}>
      <Section footer={t.questionsHelp(MAX_QUESTIONS)}>
        {marks.map((mark, index) => (
          <OrderedRow
            key={`${mark.text}#${mark.equalBefore}`}
            index={index}
            count={questions.length}
            label={mark.text}
            editing={editing}
            onOpen={() => open(`indstillinger-spoergsmaal-rediger?i=${index}`)}
            onMove={(offset) => {
              // Past either end there is no neighbour: index 0 with offset -1 reads marks[-1],
              // which is undefined, and nothing is written.
              const passed = marks[index + offset];
              if (passed) change((now) => movedPast(now, mark, passed, offset));
            }}
            onDelete={() => change((now) => withoutQuestion(now, mark))}
          />
        ))}
      </Section>
      {questions.length < MAX_QUESTIONS && (
        <Section>
          <ButtonRow
            icon="add-circle-outline"
            label={t.addQuestion}
            onPress={() => open("indstillinger-spoergsmaal-rediger?i=ny")}
          />
        </Section>
      )}
    </ListScreen>
  );
}

/**
 * Gives a function that takes a list change and returns nothing, so a row can't wait for it; a
 * failure ends in a toast. The change must work from its argument, as the list may differ from the
 * one on screen.
 */
function useChangeQuestions(slug: string) {
  const update = useUpdateGroup(slug);
  const showToast = useToast();
  const { changeNotSaved } = useT(settingsMessages);
  return (change: (questions: string[]) => string[]) => {
    update(({ applicationQuestions }) => ({
      applicationQuestions: change(applicationQuestions ?? []),
    })).catch(() => showToast(changeNotSaved));
  };
}
