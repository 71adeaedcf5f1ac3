import { MAX_ATTACHMENTS, type DraftAttachment } from "@/compose/attachments/draftAttachment";
import { NO_UPLOADS, UploadList, type UploadRules } from "@/compose/attachments/UploadList";
import { discardCopy } from "@/platform/files/uploadFiles";
import { ApiError, errorCode } from "@/session/api/ApiError";
import { ArrivedBefore, type SendMemory, type Unanswered } from "@/session/api/sendOnce";
import { type DraftKey, type DraftMention, getDraft, saveDrafts, setDraft } from "@/session/drafts";
import { type Tests, withFitting } from "@/ui/forms/draftValues";
import { sameValue } from "@/ui/forms/sameValue";
import { createStore, type Store } from "@/ui/store";
import { asPiece, filesOf, isUploaded, piecesOf, unansweredOf } from "./pieces";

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
  /** It stands there until the server has it. What is written on meanwhile takes its place. */
  stays?: boolean;
  /** What the next one begins with, once this one is on its way. */
  next?: (sent: More) => Partial<Text & More>;
}

/** What goes out. It stays a thing of its own until the server has it or its writer gives it up. */
export interface Written<More extends object> {
  content: Text & More;
  files: readonly DraftAttachment[];
  /** What of it was sent and not answered. */
  memory: SendMemory;
}

/** One that couldn't be sent, and waits for another try. */
interface Unsent<More extends object> {
  written: Written<More>;
  problem: unknown;
}

interface WritingState<More extends object> {
  content: Text & More;
  isSending: boolean;
  /** Why the last one couldn't be sent; it stands there again. */
  problem: unknown;
  /** Those in whose place something else was begun. */
  unsent: readonly Unsent<More>[];
}

/** How a send has ended. */
export type Ending<More extends object, Answer> =
  { sent: Answer; /** Nothing was written since in its place. */ isAll: boolean } | Unsent<More>;

/**
 * What somebody writes for one thing. It belongs to that thing and not to a screen: every screen that is open on it shows
 * the same, and it outlives them, a failed send, and the app, but for files that weren't uploaded yet.
 */
export class Writing<More extends object> {
  readonly state: Store<WritingState<More>>;
  readonly files: UploadList;
  isEnded = false;
  /** How many screens are open on it. */
  private screens = 0;
  /** Those that show it. Each tells whether the user has it before them. */
  private readonly sights = new Set<() => boolean>();
  private rules: UploadRules = NO_UPLOADS;
  /** What it began with by itself: as long as that stands there, nobody has begun anything. */
  private begun: Text & More;
  /** What the client has put in by itself, until that is sent. */
  private filled: (Text & More) | null = null;
  /** What was sent last. */
  private newest: (Text & More) | null = null;
  /** Of what stands there. */
  private memory: SendMemory;
  /** What is on its way. */
  private away: readonly Written<More>[] = [];
  /** Its user has gone, and finds it as it was when they return. */
  private isLeft = false;

  /** Without a key, nothing outlives the app. */
  constructor(
    private readonly kind: WritingKind<More>,
    readonly key: DraftKey | null,
    start: Partial<Text & More> = {},
    files: readonly DraftAttachment[] = [],
  ) {
    this.begun = { ...this.nothing(), ...start };
    const { box, unsent } = this.restored(files);
    this.memory = box.memory;
    this.state = createStore<WritingState<More>>({
      content: box.content,
      isSending: false,
      problem: null,
      unsent: unsent.map((written) => ({ written, problem: null })),
    });
    this.files = new UploadList(
      {
        place: key === null ? undefined : String(key),
        send: (...file) => this.rules.send(...file),
        most: () => this.rules.most?.() ?? MAX_ATTACHMENTS,
        refusal: (file) => this.rules.refusal?.(file) ?? null,
        failure: (file, error) => this.rules.failure?.(file, error),
      },
      box.files,
    );
    let uploaded = this.uploadIds();
    this.files.state.onChange(() => {
      const now = this.uploadIds();
      if (now === uploaded) return;
      uploaded = now;
      this.keep();
    });
  }

  /** A screen shows it until the returned function is called. */
  show(isInSight: () => boolean): () => void {
    const sight = () => isInSight();
    this.sights.add(sight);
    return () => this.sights.delete(sight);
  }

  /** A screen is open on it until then, whatever it shows meanwhile. `rules` are for what is attached. */
  open(rules?: UploadRules): () => void {
    this.screens += 1;
    if (rules) this.rules = rules;
    return () => {
      this.screens -= 1;
      if (this.screens > 0 || this.isLeft) return;
      if (this.isEnded) this.files.close();
      // A choice without words means nothing to whoever opens it next.
      else if (this.isEmpty) this.begin();
    };
  }

  get isInSight(): boolean {
    return Array.from(this.sights).some((sight) => sight());
  }

  /** Not to be read while drawing, which only notices a new `state`. */
  get isEmpty(): boolean {
    const { drafts, choosing } = this.files.state.get();
    return !this.says(this.state.get().content) && drafts.length === 0 && choosing === 0;
  }

  /** What stands there was sent, and nobody knows whether it has arrived. */
  get isUnanswered(): boolean {
    return this.memory.get() !== null;
  }

  change(changes: Partial<Text & More>): void {
    const { content } = this.state.get();
    this.set({ content: { ...content, ...changes }, problem: null });
    // Whatever is written next is something else.
    if (this.isEmpty) this.memory = this.remembering();
    this.keep();
  }

  /** Puts in what the client itself begins with: nobody has written anything yet. */
  prefill(start: Partial<Text & More>): void {
    this.begin(start);
    this.filled = this.begun;
    this.keep();
  }

  /** Takes out what is written, for somebody who sees to it from now on. The next one can begin. */
  take(): Written<More> {
    const written = this.written();
    this.begin(this.kind.next?.(written.content));
    this.files.replace([]);
    this.keep();
    return written;
  }

  /**
   * Sends what is written, or one that has failed: exactly as it was. Null when that doesn't wait any more, or something
   * newer has gone out in its place.
   */
  async send<Answer>(
    deliver: (written: Written<More>) => Promise<Answer>,
    again: Written<More> | null = null,
  ): Promise<Ending<More, Answer> | null> {
    const { stays = false } = this.kind;
    const isNewest = ({ content }: Written<More>) => !stays || content === this.newest;
    if (again && !(stays ? isNewest(again) : this.waits(again))) return null;
    const written = again ?? this.written();
    this.newest = written.content;
    this.filled = null;
    // At no moment is it lost, or taken for given up.
    this.away = [...this.away, written];
    this.set({ isSending: true, problem: null, unsent: this.unsentBut(written) });
    if (!stays && this.stands(written)) this.take();
    try {
      const sent = await deliver(written);
      this.away = this.away.filter((one) => one !== written);
      this.set({ isSending: this.away.length > 0 });
      this.keep();
      return { sent, isAll: this.stands(written) };
    } catch (problem) {
      this.away = this.away.filter((one) => one !== written);
      const isWanted = isNewest(written);
      if (isWanted && !this.stands(written)) this.putBack({ written, problem });
      // When an earlier one has arrived, its writer is asked about this one: it hasn't failed.
      const isShown = isWanted && (stays || this.stands(written)) && !(problem instanceof ArrivedBefore);
      this.set({ isSending: this.away.length > 0, ...(isShown && { problem }) });
      // What belongs to nothing is kept for a while only: a draft may be older.
      const lacksFiles = problem instanceof ApiError && errorCode(problem.body) === "attachmentNotOwned";
      if (lacksFiles && this.stands(written)) this.files.uploadAnew();
      this.keep();
      return isWanted ? { written, problem } : null;
    }
  }

  /**
   * What a read has brought was sent, although its answer was lost: it doesn't wait any more. Tells whether there was
   * something.
   */
  async settle(hasArrived: (written: Written<More>) => Promise<boolean>): Promise<boolean> {
    let settled = false;
    const waiting = [this.written(), ...this.state.get().unsent.map(({ written }) => written)];
    for (const written of waiting) {
      const isOpen = written.memory.get() !== null && !this.isAway(written);
      if (isOpen && (await hasArrived(written)) && this.waits(written) && !this.isAway(written)) {
        this.drop(written);
        settled = true;
      }
    }
    return settled;
  }

  /** It is done with. The screen that closes still shows it; the next one begins a new one. */
  end(): void {
    if (this.key !== null) setDraft(this.key, "");
    this.isEnded = true;
    this.set({ isSending: true });
  }

  /** Nothing of it is needed any more. */
  drop(written: Written<More> = this.written()): void {
    if (this.stands(written)) {
      this.files.close();
      this.begin();
    } else {
      written.files.forEach(({ uri }) => discardCopy(uri));
      this.set({ unsent: this.unsentBut(written) });
    }
    this.keep();
  }

  /** Its user has gone. Only what their draft can't hold is needed no more. */
  leave(): void {
    this.isLeft = true;
    for (const file of this.files.state.get().drafts) if (!isUploaded(file)) this.files.remove(file.key);
    this.files.stop();
  }

  private begin(more: Partial<Text & More> = {}): void {
    this.begun = { ...this.nothing(), ...more };
    this.filled = null;
    this.memory = this.remembering();
    this.set({ content: this.begun, problem: null });
  }

  /** What failed stands there again, or beside what was begun since. */
  private putBack({ written, problem }: Unsent<More>): void {
    const isUntouched = this.state.get().content === this.begun && this.isEmpty;
    if (!isUntouched && this.kind.stays) return;
    if (!isUntouched) return this.set({ unsent: [...this.state.get().unsent, { written, problem }] });
    this.memory = written.memory;
    this.set({ content: written.content });
    this.files.replace(written.files);
  }

  /** Nothing was changed of it since. */
  private stands({ content, files }: Written<More>): boolean {
    return content === this.state.get().content && uploadIdsOf(files) === this.uploadIds();
  }

  private isAway({ content }: Written<More>): boolean {
    return this.away.some((one) => one.content === content);
  }

  /** It may have arrived, been changed or given up since. */
  private waits(written: Written<More>): boolean {
    return this.stands(written) || this.unsentBut(written).length < this.state.get().unsent.length;
  }

  private unsentBut(written: Written<More>): readonly Unsent<More>[] {
    return this.state.get().unsent.filter((one) => one.written.content !== written.content);
  }

  private written(): Written<More> {
    return {
      content: this.state.get().content,
      files: this.files.state.get().drafts,
      memory: this.memory,
    };
  }

  private nothing(): Text & More {
    return { ...this.kind.empty, text: "", mentions: [] };
  }

  private says(content: Text & More): boolean {
    if (sameValue(content, this.filled)) return false;
    return this.kind.says?.(content) ?? content.text.trim() !== "";
  }

  private uploadIds(): string {
    return uploadIdsOf(this.files.state.get().drafts);
  }

  /** It is on disk before anything leaves the phone. */
  private remembering(sent: Unanswered | null = null): SendMemory {
    return {
      get: () => sent,
      set: (next) => {
        sent = next;
        this.keep();
        // What has arrived mustn't lie there as something that was never sent.
        if (next) saveDrafts();
      },
    };
  }

  /** Whoever finds it at the next start finds what was on its way as well: the server knows whether it has that. */
  private keep(): void {
    if (this.key === null || this.isEnded || this.isLeft) return;
    const { text, mentions, ...more } = asPiece(this.written());
    const waiting = this.state.get().unsent.map(({ written }) => written);
    const unsent = [...this.away.filter((one) => !this.stands(one)), ...waiting].map(asPiece);
    const isNothing = !this.says(this.state.get().content) && more.files.length === 0 && unsent.length === 0;
    if (isNothing) setDraft(this.key, "");
    else setDraft(this.key, text, mentions, { ...more, unsent });
  }

  private restored(files: readonly DraftAttachment[]): { box: Written<More>; unsent: Written<More>[] } {
    const begun = { content: this.begun, files, memory: this.remembering() };
    const draft = this.key === null ? null : getDraft(this.key);
    if (!draft) return { box: begun, unsent: [] };
    const [box = begun, ...unsent] = piecesOf(draft).map((piece) => ({
      content: {
        ...withFitting(this.begun, piece, this.kind.tests),
        text: piece.text,
        mentions: piece.mentions,
      },
      files: filesOf(piece),
      memory: this.remembering(unansweredOf(piece)),
    }));
    const isFree = !this.says(box.content) && box.files.length === 0;
    const [first, ...others] = unsent;
    return isFree && first ? { box: first, unsent: others } : { box, unsent };
  }

  private set(changes: Partial<WritingState<More>>): void {
    this.state.set({ ...this.state.get(), ...changes });
  }
}

function uploadIdsOf(files: readonly DraftAttachment[]): string {
  return files.map(({ uploadId }) => uploadId).join();
}
