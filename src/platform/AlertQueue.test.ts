/*
 * Tests the queue of dialogs against a pretend phone with its own clock, foreground state and
 * single dialog. Questions go in through the queue, the tests press what is shown, and the buttons
 * write to a shared list of answers that shows what was answered and in which order.
 */
import { AlertQueue, type AlertButton, type DialogEnd, type Question } from "./AlertQueue";

/** Shows one dialog at a time, as Android does: none in the background, and a new one dismisses the one that stands. */
function phone() {
  let now = 0;
  let isInFront = true;
  let shown: { question: Question; end: DialogEnd } | null = null;
  const open = (question: Question, end: DialogEnd) => {
    // The replaced dialog reports an end without a button, as if dismissed. The queue must not
    // take that for an answer.
    shown?.end.answered(undefined);
    shown = isInFront ? { question, end } : null;
    // There is no way to take a dialog away, so one stays up even after the queue has dropped its
    // question.
    return () => {};
  };
  const queue = new AlertQueue(
    open,
    () => isInFront,
    () => now,
  );
  return {
    queue,
    reads: () => shown?.question.title ?? null,
    press: (text?: string) => {
      // Cleared before the answer is told, because answering opens the next question at once and
      // clearing afterwards would wipe that one.
      const answered = shown;
      shown = null;
      // Without a text no button matches, which stands for the back key.
      answered?.end.answered(answered.question.buttons.find((button) => button.text === text));
    },
    leave: () => {
      isInFront = false;
    },
    comeBack: () => {
      isInFront = true;
      queue.raise();
    },
    /** The system takes the app's windows away. */
    loseDialog: () => {
      shown?.end.answered(undefined);
      shown = null;
    },
    pass: (ms: number) => {
      now += ms;
    },
  };
}

const answers: string[] = [];
beforeEach(() => answers.splice(0));

const button = (title: string, text: string, style?: AlertButton["style"]): AlertButton => ({
  text,
  style,
  onPress: () => answers.push(`${title}: ${text}`),
});
/** Like those of two sends that have failed. */
const failure = (title: string): Question => ({
  title,
  buttons: [button(title, "Luk", "cancel"), button(title, "Prøv igen")],
});

test("each question stands until it is answered itself, and what an answer asks comes too", () => {
  const { queue, reads, press } = phone();
  queue.ask(failure("A"));
  queue.ask(failure("B"));
  expect(reads()).toBe("A");
  press("Prøv igen");
  expect(reads()).toBe("B");
  queue.ask({ title: "C", buttons: [{ text: "Ja", onPress: () => queue.ask(failure("D")) }] });
  // The back key answers B as its cancel button does, hence "B: Luk", and C comes up.
  press();
  press("Ja");
  expect(reads()).toBe("D");
  press("Luk");
  expect(reads()).toBeNull();
  expect(answers).toEqual(["A: Prøv igen", "B: Luk", "D: Luk"]);
});

test("what is asked in the background is asked on return, and what was lost there is asked again", () => {
  const { queue, reads, press, leave, comeBack, loseDialog } = phone();
  queue.ask(failure("A"));
  leave();
  queue.ask(failure("B"));
  // This ends A's dialog without a button, but in the background that counts as no answer, so A
  // stays first.
  loseDialog();
  expect(answers).toEqual([]);
  comeBack();
  expect(reads()).toBe("A");
  // Something opens above it.
  queue.raise();
  press("Prøv igen");
  press("Prøv igen");
  expect(answers).toEqual(["A: Prøv igen", "B: Prøv igen"]);
});

test("the next user hears nothing of what the last one was asked, and nobody waits for an answer", () => {
  const { queue, reads, press, pass } = phone();
  queue.ask(failure("A"));
  queue.ask(failure("B"));
  queue.hush();
  queue.ask(failure("C"));
  // A and B are answered by the hush itself, C as soon as it is asked, since the clock still
  // stands at 0.
  expect(answers).toEqual(["A: Luk", "B: Luk", "C: Luk"]);
  // Android can't take it away, but nothing comes of it.
  press("Prøv igen");
  expect([reads(), answers.length]).toEqual([null, 3]);
  // The hush began at 0 and lasts 1000 ms; at exactly 1000 it is over.
  pass(1000);
  queue.ask(failure("D"));
  expect(reads()).toBe("D");
});

test("a notice is given once, a double press asks once, and two failures are two questions", () => {
  const notice = { title: "Gemt", buttons: [{ text: "OK" }] };
  const removal = () => ({
    title: "Slet?",
    buttons: [button("Slet?", "Behold", "cancel"), button("Slet?", "Slet", "destructive")],
  });
  for (const [question, times] of [
    [() => notice, 1],
    [removal, 1],
    [() => failure("Ikke sendt"), 2],
  ] as const) {
    const { queue, reads, press } = phone();
    queue.ask(question());
    queue.ask(question());
    let asked = 0;
    for (; reads() !== null; asked += 1) press(question().buttons.at(-1)?.text);
    expect(asked).toBe(times);
  }
  // The second removal is cancelled while the first still stands, so "Behold" comes before "Slet".
  // The notice's button records nothing.
  expect(answers).toEqual(["Slet?: Behold", "Slet?: Slet", "Ikke sendt: Prøv igen", "Ikke sendt: Prøv igen"]);
});
