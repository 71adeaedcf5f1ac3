export interface AlertButton {
  text: string;
  style?: "default" | "cancel" | "destructive";
  onPress?: () => void;
}

export interface Question {
  title: string;
  message?: string;
  buttons: readonly AlertButton[];
}

/** What the system tells of a dialog. */
export interface DialogEnd {
  /** By one of its buttons, or by the back key and the like. */
  answered: (button: AlertButton | undefined) => void;
  /** It is gone before anybody can have read it. */
  unread: () => void;
}

/** Puts a question above everything, in the place of one that stands. Returns the way to take it away, where there is one. */
type OpenDialog = (question: Question, end: DialogEnd) => () => void;

/** All that a sign-out breaks off has failed by then. */
const HUSH_MS = 1000;

/**
 * The system's dialogs, one at a time: the next one comes when the last one was answered, and only while the app is in
 * front. Whoever asks gets an answer.
 */
export class AlertQueue {
  /** The first one stands, or will once the app is in front. */
  private questions: readonly Question[] = [];
  private takeAway = () => {};
  private hushedUntil = 0;

  constructor(
    private readonly open: OpenDialog,
    private readonly isForeground: () => boolean,
    private readonly now: () => number,
  ) {}

  ask(question: Question): void {
    const isSaid = this.questions.some((other) => saysIt(other, question));
    if (isSaid || this.now() < this.hushedUntil) return dismiss(question);
    this.questions = [...this.questions, question];
    if (this.questions.length === 1) this.raise();
  }

  /**
   * Shows anew what stands. To be called when the app comes to the front, by when the system may have dropped it without
   * a word, and when something has opened above it.
   */
  raise(): void {
    const [question] = this.questions;
    if (!question || !this.isForeground()) return;
    this.takeAway();
    let isOver = false;
    /** Of a dialog that another one has replaced, and of one that went with the app, nobody has answered anything. */
    const whileItStands = (end: () => void) => {
      if (!isOver && this.isForeground()) end();
    };
    const close = this.open(question, {
      answered: (button) => whileItStands(() => this.settle(question, button)),
      unread: () => whileItStands(() => this.raise()),
    });
    this.takeAway = () => {
      isOver = true;
      close();
    };
  }

  /** All that was to be said is nobody's business any more, nor is what comes of it in a moment. */
  hush(): void {
    const dropped = this.questions;
    this.questions = [];
    this.hushedUntil = this.now() + HUSH_MS;
    this.takeAway();
    dropped.forEach(dismiss);
  }

  private settle(question: Question, button: AlertButton | undefined): void {
    this.takeAway();
    this.questions = this.questions.slice(1);
    this.raise();
    if (button) button.onPress?.();
    else dismiss(question);
  }
}

/** The back key, or a press beside the dialog, answers as the cancel button does, or as the only one. */
function dismiss({ buttons }: Question): void {
  const answer =
    buttons.find(({ style }) => style === "cancel") ?? (buttons.length === 1 ? buttons[0] : undefined);
  answer?.onPress?.();
}

/**
 * Whether the other one will do for both: a notice is read once, and a question before something is removed comes twice
 * of a double press. Other questions that look alike, as those of two failed sends, are about different things.
 */
function saysIt(other: Question, question: Question): boolean {
  const isOnce =
    question.buttons.length === 1 || question.buttons.some(({ style }) => style === "destructive");
  return isOnce && wordsOf(other) === wordsOf(question);
}

function wordsOf({ title, message, buttons }: Question): string {
  return JSON.stringify([title, message, buttons.map(({ text }) => text)]);
}
