import type { DraftAttachment } from "@/compose/attachments/draftAttachment";
import { lacksFiles } from "@/compose/attachments/lacksFiles";
import { mayComeBack } from "@/compose/attachments/lostPictures";
import { progressOf, type UploadList } from "@/compose/attachments/UploadList";
import { ArrivedBefore, type SendMemory, type Unanswered } from "@/session/api/sendOnce";
import { type DraftKey, type DraftMention, getDraft, saveDrafts, setDraft } from "@/session/drafts";
import { type Tests, withFitting } from "@/ui/forms/draftValues";
import { sameValue } from "@/ui/forms/sameValue";
import { createStore, type Store } from "@/ui/store";
import { asStored, filesOf, storedIn, unansweredOf } from "./stored";
import { Screens } from "./Screens";

export interface Text {
  text: string;
  mentions: readonly DraftMention[];
}

/** One kind of thing that is written. `More` is all that belongs to it besides its text and its files. */
export interface WritingKind<More extends object> {
  /** Before anything is written. */
  empty: More;
  /** What these fields have to look like in a draft. */
  tests: Tests<More>;
  /** Whether there is something to lose; without it, whether there is a text. */
  says?: (content: Text & More) => boolean;
  /** It stands in its form until the server has it. */
  stays?: boolean;
  /** What the next one begins with, once this one has gone. */
  next?: (sent: More) => Partial<Text & More>;
}

/** One text with all that belongs to it. It stays the same one in the field, on its way, and when it has failed. */
export interface Piece<More extends object> {
  readonly id: number;
  readonly content: Text & More;
  readonly files: UploadList;
  /** What it was begun with by itself: as long as it says that, nobody has written anything. */
  readonly start: (Text & More) | null;
  /** It was sent, and nobody knows whether it has arrived. */
  readonly unanswered: Unanswered | null;
  readonly isAway: boolean;
  /** Why it couldn't be sent. */
  readonly problem: unknown;
}

/** What goes out. */
export interface Written<More extends object> {
  content: Text & More;
  files: readonly DraftAttachment[];
  memory: SendMemory;
}

interface WritingState<More extends object> {
  field: Piece<More>;
  /** What was sent, until the server has it or its writer gives it up. */
  sent: readonly Piece<More>[];
}

/** How a send has ended. */
export type Ending<More extends object, Answer> =
  { sent: Answer } | { failed: Piece<More>; problem: unknown };

let made = 0;

/**
 * Something new that somebody writes for one thing: what stands in the field, and what was sent from there. It belongs to
 * that thing and not to a screen, and outlives a failed send and the app, but for files that weren't uploaded yet.
 */
export class Writing<More extends object> {
  readonly state: Store<WritingState<More>>;
  readonly screens = new Screens(() => {
    // A choice without words means nothing to whoever opens it next.
    if (!this.isLeft && this.isEmpty) this.begin();
  });
  /** What is to be written on, once it is known whether that has arrived. */
  private waiting: readonly (() => void)[] = [];
  /** Its user has gone, and finds it as it was when they return. */
  private isLeft = false;

  /** Without a key, nothing outlives the app. */
  constructor(
    private readonly kind: WritingKind<More>,
    readonly key: DraftKey | null,
    start: Partial<Text & More> = {},
    files: readonly DraftAttachment[] = [],
  ) {
    const draft = key === null ? null : getDraft(key);
    const [field, ...sent] = draft
      ? storedIn(draft).map((one) => this.restored(one))
      : [this.piece({ ...this.nothing(), ...start }, files)];
    this.state = createStore<WritingState<More>>({ field: field ?? this.fresh(), sent });
    // A choice without words is there only for a picture that was taken when the system had ended the app.
    if (draft && this.isEmpty && !mayComeBack(String(key)))
      this.set({ field: sent[0] ?? this.fresh(), sent: sent.slice(1) });
  }

  get files(): UploadList {
    return this.state.get().field.files;
  }

  get isSending(): boolean {
    const { field, sent } = this.state.get();
    return [field, ...sent].some(({ isAway }) => isAway);
  }

  /** Not to be read while drawing, which only notices a new `state`. */
  get isEmpty(): boolean {
    const { drafts, choosing } = this.files.state.get();
    return !this.says(this.state.get().field) && drafts.length === 0 && choosing === 0;
  }

  /** Something stands there that would be lost. */
  get isChanged(): boolean {
    return !this.isEmpty;
  }

  change(changes: Partial<Text & More>): void {
    const { field } = this.state.get();
    this.set({ field: { ...field, content: { ...field.content, ...changes }, problem: null } });
    // Whatever is written next is something else.
    if (this.isEmpty) this.set({ field: { ...this.state.get().field, unanswered: null } });
    this.keep();
  }

  /** Puts in what the client itself begins with: nobody has written anything yet. */
  prefill(start: Partial<Text & More>): void {
    this.begin(start);
    this.keep();
  }

  /** Writes on, but not on what has arrived: that is looked for first, or waited for. */
  writeOn(write: () => void): void {
    const { unanswered, isAway } = this.state.get().field;
    if (unanswered || isAway) this.waiting = [...this.waiting, write];
    else write();
  }

  /** What stands in the field waits beside it from now on, and something else begins there. */
  putAside(): void {
    const { field, sent } = this.state.get();
    this.set({ field: this.fresh(this.kind.next?.(field.content)), sent: [...sent, field] });
    this.keep();
  }

  /** Takes out what is written, for somebody who sees to it from now on. The next one can begin. */
  take(): Piece<More> {
    const { field } = this.state.get();
    this.begin(this.kind.next?.(field.content));
    this.keep();
    return field;
  }

  /** Sends what is written, or one that has failed. Null when that was sent, changed or given up since. */
  async send<Answer>(
    deliver: (written: Written<More>) => Promise<Answer>,
    again: Piece<More> = this.state.get().field,
  ): Promise<Ending<More, Answer> | null> {
    const piece = this.find(again.id);
    if (!piece || piece.isAway || piece.content !== again.content) return null;
    // At no moment is it lost, or taken for given up.
    const away = { ...piece, start: null, problem: null, isAway: true };
    const { field, sent } = this.state.get();
    if (field === piece && !this.kind.stays)
      this.set({ field: this.fresh(this.kind.next?.(piece.content)), sent: [...sent, away] });
    else this.replace(away);
    this.keep();
    try {
      const files = await piece.files.whole();
      const answer = await deliver({ content: piece.content, files, memory: this.memoryOf(piece.id) });
      piece.files.end();
      this.remove(piece.id);
      return { sent: answer };
    } catch (problem) {
      const failed = this.fail(problem, piece);
      return failed && { failed, problem };
    } finally {
      this.goOn();
    }
  }

  /**
   * What a read has brought was sent, although its answer was lost: it doesn't wait any more. Tells whether there was
   * something.
   */
  async settle(hasArrived: (written: Written<More>) => Promise<boolean>): Promise<boolean> {
    let settled = false;
    const { field, sent } = this.state.get();
    for (const { id, content, files, unanswered, isAway } of [field, ...sent]) {
      const attached = files.state.get();
      if (!unanswered || isAway || !progressOf(attached).complete) continue;
      if (!(await hasArrived({ content, files: attached.drafts, memory: this.memoryOf(id) }))) continue;
      const now = this.find(id);
      // Files that are only being chosen count, too.
      if (!now || now.isAway || now.content !== content || files.state.get() !== attached) continue;
      files.end();
      this.remove(id);
      settled = true;
    }
    this.goOn();
    return settled;
  }

  /** It has failed: it stands in the field again, or beside what was begun there since. */
  fail(problem: unknown, { id }: Piece<More> = this.state.get().field): Piece<More> | null {
    const { field, sent } = this.state.get();
    const away = this.find(id);
    if (!away || this.isLeft) return null;
    if (lacksFiles(problem)) away.files.uploadAnew();
    // When an earlier one has arrived, its writer is asked about this one: it hasn't failed.
    const failed = { ...away, isAway: false, problem: problem instanceof ArrivedBefore ? null : problem };
    // Sent again from the field, it would take back what was chosen for the next one since.
    const { next } = this.kind;
    const isChosen = this.screens.isOpen && !sameValue(next?.(field.content), next?.(away.content));
    const isUntouched = field.id !== id && !isChosen && sameValue(field.content, field.start) && this.isEmpty;
    if (isUntouched) this.set({ field: failed, sent: sent.filter((one) => one.id !== id) });
    else this.replace(failed);
    this.keep();
    return failed;
  }

  /** Its writer gives it up. */
  drop({ id }: Piece<More> = this.state.get().field): void {
    this.find(id)?.files.end();
    if (this.state.get().field.id === id) this.begin();
    this.remove(id);
  }

  /** Its user has gone, and finds their draft when they return. */
  leave(): void {
    this.isLeft = true;
    const { field, sent } = this.state.get();
    for (const { files } of [field, ...sent]) files.stop();
  }

  private begin(start: Partial<Text & More> = {}): void {
    this.set({ field: this.fresh(start) });
  }

  private goOn(): void {
    if (this.state.get().field.isAway) return;
    const { waiting } = this;
    this.waiting = [];
    for (const write of waiting) write();
  }

  private find(id: number): Piece<More> | undefined {
    const { field, sent } = this.state.get();
    return [field, ...sent].find((one) => one.id === id);
  }

  private replace(piece: Piece<More>): void {
    const { field, sent } = this.state.get();
    const swap = (one: Piece<More>) => (one.id === piece.id ? piece : one);
    this.set({ field: swap(field), sent: sent.map(swap) });
  }

  private remove(id: number): void {
    const { field, sent } = this.state.get();
    if (field.id === id) this.begin(this.kind.next?.(field.content));
    this.set({ sent: sent.filter((one) => one.id !== id) });
    this.keep();
  }

  private fresh(start: Partial<Text & More> = {}): Piece<More> {
    const content = { ...this.nothing(), ...start };
    return { ...this.piece(content), start: content };
  }

  private piece(
    content: Text & More,
    files: readonly DraftAttachment[] = [],
    unanswered: Unanswered | null = null,
  ): Piece<More> {
    made += 1;
    const list = this.screens.filesFor(this.key === null ? undefined : String(this.key), files);
    const state = () => {
      const { drafts, choosing } = list.state.get();
      return [choosing, ...drafts.map(({ key, prepare, uploadId }) => [key, !prepare, uploadId])].join();
    };
    let kept = state();
    list.state.onChange(() => {
      if (state() === kept) return;
      kept = state();
      this.keep();
    });
    return { id: made, content, files: list, start: null, unanswered, isAway: false, problem: null };
  }

  private restored(stored: ReturnType<typeof storedIn>[number]): Piece<More> {
    const { text, mentions } = stored;
    const content = { ...withFitting(this.nothing(), stored, this.kind.tests), text, mentions };
    return this.piece(content, filesOf(stored), unansweredOf(stored));
  }

  private nothing(): Text & More {
    return { ...this.kind.empty, text: "", mentions: [] };
  }

  private says({ content, start }: Piece<More>): boolean {
    return !sameValue(content, start) && (this.kind.says?.(content) ?? content.text.trim() !== "");
  }

  /** It is on disk before anything leaves the phone. */
  private memoryOf(id: number): SendMemory {
    return {
      get: () => this.find(id)?.unanswered ?? null,
      set: (unanswered) => {
        const piece = this.find(id);
        if (piece) this.replace({ ...piece, unanswered });
        this.keep();
        // What has arrived mustn't lie there as something that was never sent.
        if (unanswered) saveDrafts();
      },
    };
  }

  /** Whoever finds it at the next start finds what was on its way as well: the server knows whether it has that. */
  private keep(): void {
    if (this.key === null || this.isLeft) return;
    const { field, sent } = this.state.get();
    const { text, mentions, ...more } = asStored(field);
    if (this.isEmpty && sent.length === 0) setDraft(this.key, "");
    else setDraft(this.key, text, mentions, { ...more, unsent: sent.map(asStored) });
  }

  private set(changes: Partial<WritingState<More>>): void {
    this.state.set({ ...this.state.get(), ...changes });
  }
}
