import { MAX_ATTACHMENTS, newDraft, type DraftAttachment } from "@/compose/attachments/draftAttachment";
import { NO_UPLOADS, UploadList, type UploadRules } from "@/compose/attachments/UploadList";
import { type DraftKey, type DraftMention, getDraft, setDraft } from "@/session/drafts";
import { isNumber, isOn, isText, orNull, recordOf, type Tests, withFitting } from "@/ui/forms/draftValues";
import { createStore } from "@/ui/store";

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
  /** It stands there until the server has it, and nothing else can be written meanwhile. */
  stays?: boolean;
  /** What the next one begins with, once this one is on its way. */
  next?: (sent: More) => Partial<More>;
  /** Whether what was begun since is for the same as `sent`; without it, it always is. */
  goesOn?: (sent: More, since: More) => boolean;
  /** What belongs to both in one; without it, what belongs to `sent`. */
  join?: (sent: More, since: More) => More;
}

/** What goes out. */
export interface Written<More extends object> {
  content: Text & More;
  files: readonly DraftAttachment[];
}

interface WritingState<More extends object> {
  content: Text & More;
  isSending: boolean;
  /** Why the last one couldn't be sent; it stands there again. */
  problem: unknown;
}

/** How a send has ended. What failed stands there again, unless something for somebody else was begun since. */
export type Ending<More extends object, Answer> =
  | { sent: Answer; /** Nothing was written since in its place. */ isAll: boolean }
  | { problem: unknown; written: Written<More>; isBack: boolean };

/**
 * What somebody writes for one thing. It belongs to that thing and not to a screen: every screen that is open on it shows
 * the same, and it outlives them, a failed send, and the app, but for files that weren't uploaded yet.
 */
export class Writing<More extends object> {
  readonly state;
  readonly files: UploadList;
  isEnded = false;
  /** How many screens are open on it. */
  private screens = 0;
  /** Those that show it. Each tells whether the user has it before them. */
  private readonly sights = new Set<() => boolean>();
  private rules: UploadRules = NO_UPLOADS;
  /** What it began with by itself: as long as that stands there, nobody has begun anything. */
  private begun: Text & More;
  /** What was taken out, and is on its way. */
  private away: readonly Written<More>[] = [];

  /** Without a key, nothing outlives the app. */
  constructor(
    private readonly kind: WritingKind<More>,
    readonly key: DraftKey | null,
    start: Partial<Text & More> = {},
    files: readonly DraftAttachment[] = [],
  ) {
    const draft = key === null ? null : getDraft(key);
    this.begun = { ...this.nothing(), ...start };
    this.state = createStore<WritingState<More>>({
      content: draft
        ? { ...withFitting(this.begun, draft, kind.tests), text: draft.text, mentions: draft.mentions }
        : this.begun,
      isSending: false,
      problem: null,
    });
    this.files = new UploadList(
      {
        send: (...file) => this.rules.send(...file),
        most: () => this.rules.most?.() ?? MAX_ATTACHMENTS,
        refusal: (file) => this.rules.refusal?.(file) ?? null,
        failure: (file, error) => this.rules.failure?.(file, error),
      },
      draft ? filesIn(draft.files) : files,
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
      if (this.screens > 0) return;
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

  change(changes: Partial<Text & More>): void {
    const { content } = this.state.get();
    this.set({ content: { ...content, ...changes }, problem: null });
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

  /** Sends what is written, or one that has failed before. */
  async send<Answer>(
    deliver: (written: Written<More>) => Promise<Answer>,
    again: Written<More> | null = null,
  ): Promise<Ending<More, Answer>> {
    const { stays = false } = this.kind;
    const written = again ?? this.written();
    // At no moment is it lost, or taken for given up.
    if (!stays) this.away = [...this.away, written];
    this.set({ isSending: true, problem: null });
    if (!stays && !again) this.take();
    try {
      const sent = await deliver(written);
      this.arrived(written);
      this.set({ isSending: this.away.length > 0 });
      this.keep();
      return { sent, isAll: this.state.get().content === written.content };
    } catch (problem) {
      this.arrived(written);
      const isBack = stays || this.putBack(written);
      this.set({ isSending: this.away.length > 0, problem: isBack ? problem : null });
      this.keep();
      return { problem, written, isBack };
    }
  }

  /** It is done with. The screen that closes still shows it; the next one begins a new one. */
  end(): void {
    if (this.key !== null) setDraft(this.key, "");
    this.isEnded = true;
    this.set({ isSending: true });
  }

  /** Nothing of what is written is needed any more. */
  drop(): void {
    this.files.close();
    this.begin();
    this.keep();
  }

  private begin(more: Partial<More> = {}): void {
    this.begun = { ...this.nothing(), ...more };
    this.set({ content: this.begun, problem: null });
  }

  private arrived(written: Written<More>): void {
    this.away = this.away.filter((one) => one !== written);
  }

  private putBack({ content: sent, files }: Written<More>): boolean {
    const since = this.state.get().content;
    const isUntouched = since === this.begun && this.isEmpty;
    if (!isUntouched && this.kind.goesOn?.(sent, since) === false) return false;
    if (files.length > this.files.room()) return false;
    this.set({ content: this.joined(sent, since) });
    this.files.replace([...files, ...this.files.state.get().drafts]);
    return true;
  }

  /** What was written since isn't lost either. */
  private joined(sent: Text & More, since: Text & More): Text & More {
    const both = this.says(since) ? [sent, since] : [sent];
    return {
      ...sent,
      ...this.kind.join?.(sent, since),
      text: both
        .map(({ text }) => text)
        .filter((text) => text.trim() !== "")
        .join("\n\n"),
      mentions: both.flatMap(({ mentions }) => mentions),
    };
  }

  private written(): Written<More> {
    return { content: this.state.get().content, files: this.files.state.get().drafts };
  }

  private nothing(): Text & More {
    return { ...this.kind.empty, text: "", mentions: [] };
  }

  private says(content: Text & More): boolean {
    return this.kind.says?.(content) ?? content.text.trim() !== "";
  }

  private uploadIds(): string {
    const { drafts } = this.files.state.get();
    return drafts.map(({ uploadId }) => uploadId).join();
  }

  /** Whoever finds it at the next start finds what was on its way as well: the server knows whether it has that. */
  private keep(): void {
    if (this.key === null || this.isEnded) return;
    const { content } = this.state.get();
    const { away } = this;
    const files = [...away.flatMap((one) => one.files), ...this.files.state.get().drafts].filter(isUploaded);
    if (away.length === 0 && !this.says(content) && files.length === 0) return setDraft(this.key, "");
    const { text, mentions, ...more } = away.reduceRight(
      (since, sent) => this.joined(sent.content, since),
      content,
    );
    setDraft(this.key, text, mentions, { ...more, files });
  }

  private set(changes: Partial<WritingState<More>>): void {
    this.state.set({ ...this.state.get(), ...changes });
  }
}

function isUploaded({ uploadId }: DraftAttachment): boolean {
  return uploadId !== null;
}

/** The files of a draft, as new ones of this run. */
function filesIn(stored: unknown): DraftAttachment[] {
  if (!Array.isArray(stored)) return [];
  return stored
    .filter(isFile)
    .map(({ uploadId, ...file }) => ({ ...newDraft(file, file), progress: 1, uploadId }));
}

const isFile = recordOf<Omit<DraftAttachment, "key" | "progress" | "failed" | "prepare">>({
  uri: isText,
  name: isText,
  type: isText,
  isImage: isOn,
  isVideo: isOn,
  duration: orNull(isNumber),
  uploadId: isNumber,
});
