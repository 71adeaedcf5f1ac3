/*
 * Edits the form's ordered list of questions and answers, with one section for each and a button
 * at the end that adds another. The list itself belongs to the form: each edit is handed to
 * `change` as a function from the list as it stands to the next one. Handlers find their item by
 * `key` and not by index, so an edit still meets the right question after others were moved or
 * removed. The only state kept here is which question was added last, so that it gets the focus.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { moved } from "@/admin/settings/moved";
import { MarkdownField } from "@/compose/text/MarkdownField";
import { RowButton } from "@/ui/controls/RowButton";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { TextInput } from "@/ui/TextInput";
import { useTheme } from "@/ui/theme";
import { eventFaqMessages } from "../../page/eventFaqMessages";
import { type FaqItem, MAX_FAQ_ITEMS, newFaqKey } from "../model/formState";
import type { ChangeForm } from "../useEventForm";

/**
 * Applies to the question alone, through the input's `maxLength`; no limit is set on the answer
 * here.
 */
const QUESTION_MAX = 300;

interface Props {
  /**
   * Shown in this order; the numbers in the labels come from the position.
   */
  items: readonly FaqItem[];
  change: ChangeForm;
  /** Whose members can be mentioned in an answer. */
  groupId: number | undefined;
}

/** Questions that people usually ask, and their answers. */
export function FaqEditor({ items, change, groupId }: Props) {
  const t = useT(eventFaqMessages);
  // `next` gets the list held by the form when the change is applied, not the `items` of this
  // drawing. Two edits before a redraw therefore build on each other instead of the second undoing
  // the first.
  const update = (next: (items: FaqItem[]) => FaqItem[]) => change(({ faq }) => ({ faq: next(faq) }));
  /** The question that the user asked for, and writes next. */
  const [newest, setNewest] = useState<string | null>(null);
  // The key is made once, outside the updater, because `newest` and the new item must share it for
  // the focus to land there. The limit on the number of items is kept by the button, which is
  // disabled when it is reached.
  const add = () => {
    const key = newFaqKey();
    setNewest(key);
    update((now) => [...now, { key, question: "", answer: { text: "", mentions: [] } }]);
  };
  return (
    <>
      {items.map((item, index) => (
        <Section key={item.key} title={index === 0 ? t.heading : undefined}>
          <Question
            item={item}
            place={index + 1}
            isLast={index === items.length - 1}
            autoFocus={item.key === newest}
            onType={(question) => update((now) => changed(now, item.key, { question }))}
            onMove={(by) => update((now) => moved(now, placeOf(now, item.key), by))}
            onRemove={() => update((now) => now.filter(({ key }) => key !== item.key))}
          />
          <View style={styles.answer}>
            <MarkdownField
              label={t.answerOf(index + 1)}
              placeholder={t.answerPlaceholder}
              value={item.answer}
              onChange={(answer) => update((now) => changed(now, item.key, { answer }))}
              groupId={groupId}
              lines={2}
            />
          </View>
        </Section>
      ))}
      <Section title={items.length === 0 ? t.heading : undefined} footer={t.intro}>
        <ButtonRow label={t.add} disabled={items.length >= MAX_FAQ_ITEMS} onPress={add} />
      </Section>
    </>
  );
}

/**
 * Counts from 0, unlike `place`: with keys a, b and c, c is at 2 and is shown as question 3. It is
 * -1 when the item is gone.
 */
function placeOf(items: FaqItem[], wanted: string): number {
  return items.findIndex(({ key }) => key === wanted);
}

/**
 * Copies only the item that matches and keeps the other objects as they are. A key that is no
 * longer there changes nothing.
 */
function changed(items: FaqItem[], key: string, change: Partial<FaqItem>): FaqItem[] {
  return items.map((item) => (item.key === key ? { ...item, ...change } : item));
}

interface QuestionProps {
  item: FaqItem;
  /** From 1. */
  place: number;
  /**
   * Turns off the arrow down, as place 1 does the arrow up; a single question has both off.
   */
  isLast: boolean;
  /**
   * Matters when the input is first mounted. A question that is already there doesn't take the
   * focus back.
   */
  autoFocus: boolean;
  onType: (question: string) => void;
  /**
   * -1 moves the question up, 1 moves it down.
   */
  onMove: (by: -1 | 1) => void;
  onRemove: () => void;
}

/**
 * Holds no text of its own: what is typed goes up through `onType` and comes back in `item`.
 */
function Question({ item, place, isLast, autoFocus, onType, onMove, onRemove }: QuestionProps) {
  const theme = useTheme();
  const t = useT(eventFaqMessages);
  return (
    <View style={styles.question}>
      <TextInput
        value={item.question}
        onChangeText={onType}
        autoFocus={autoFocus}
        maxLength={QUESTION_MAX}
        placeholder={t.questionPlaceholder}
        aria-label={t.questionOf(place)}
        style={[styles.input, { color: theme.text }]}
      />
      <RowButton
        color={theme.muted}
        icon="arrow-up"
        label={t.moveUp(place)}
        disabled={place === 1}
        onPress={() => onMove(-1)}
      />
      <RowButton
        color={theme.muted}
        icon="arrow-down"
        label={t.moveDown(place)}
        disabled={isLast}
        onPress={() => onMove(1)}
      />
      <RowButton color={theme.muted} icon="close" label={t.remove(place)} onPress={onRemove} />
    </View>
  );
}

const styles = StyleSheet.create({
  question: { flexDirection: "row", alignItems: "center", paddingStart: 16 },
  input: { flex: 1, minWidth: 0, minHeight: 48, fontSize: 16, fontWeight: "500" },
  answer: { paddingHorizontal: 16 },
});
