import { discardCopy } from "@/platform/files/uploadFiles";
import type { ReportProgress } from "@/session/api/records";
import { throwIfAborted } from "@/session/api/uploads/abort";
import { createStore, until } from "@/ui/store";
import { isOfThisRun, isUploading, MAX_ATTACHMENTS, type DraftAttachment } from "./draftAttachment";
import { chooseFor } from "./lostPictures";

/** Sends a file; answers with the id under which the server keeps it. */
export type SendAttachment = (
  draft: DraftAttachment,
  onProgress: ReportProgress,
  signal: AbortSignal,
) => Promise<number>;

/** Lets the user choose at most so many files. */
export type Picker = (most: number) => Promise<DraftAttachment[]>;

export interface UploadRules {
  send: SendAttachment;
  /** The name of what the files are for, by which it gets back what was taken for it when the app has ended. */
  place?: string;
  /** How many the list may hold; asked anew each time, since the server may tell it late. */
  most?: () => number;
  /** It holds one file, and the newest that is chosen takes the place of the one before. */
  onlyNewest?: boolean;
  /** Why a file can't be added; null when it can. */
  refusal?: (draft: DraftAttachment) => string | null;
  /** What to tell of a failed upload. */
  failure?: (draft: DraftAttachment, error: unknown) => string | undefined;
}

/** Where nothing can be attached. */
export const NO_UPLOADS: UploadRules = {
  send: () => Promise.reject(new Error("Nothing can be attached here")),
};

interface UploadState {
  /** In the order in which they are shown and sent. */
  drafts: readonly DraftAttachment[];
  /** How many times files are being chosen. The phone hands them over a while after the user has chosen them. */
  choosing: number;
  /** What the user should know of refused files and failed uploads. */
  error: string | null;
}

/**
 * How far the files are. Whatever they belong to can be sent once they are `complete`: every form and every composer
 * asks this, and nothing else.
 */
export function progressOf({ drafts, choosing }: Pick<UploadState, "drafts" | "choosing">) {
  const uploading = choosing > 0 || drafts.some(isUploading);
  return { uploading, complete: !uploading && !drafts.some(({ failed }) => failed) };
}

/**
 * The attachments of something that is being written. Each belongs to it from the moment it is chosen, and uploads at
 * once. The list knows no screen, and can outlive the one that shows it.
 */
export class UploadList {
  readonly state;
  /** The latest upload of each draft. What an earlier one still reports is for nobody. */
  private readonly running = new Map<string, AbortController>();
  /** The files as they were picked, of drafts that are sent as others. */
  private readonly originals = new Map<string, string>();
  /** Why files of the latest choice were refused. */
  private refusals = new Set<string>();
  /** Whoever chose files before the last `stop` doesn't wait for them any more. */
  private stops = 0;

  constructor(
    private readonly rules: UploadRules,
    initial: readonly DraftAttachment[] = [],
  ) {
    this.state = createStore<UploadState>({ drafts: initial, choosing: 0, error: null });
  }

  /** How many more it may hold. */
  room(): number {
    const most = this.rules.most?.() ?? MAX_ATTACHMENTS;
    return Math.max(0, most - this.state.get().drafts.length);
  }

  async add(pick: Picker): Promise<void> {
    const { onlyNewest = false } = this.rules;
    const room = onlyNewest ? 1 : this.room();
    if (room === 0) return;
    const { stops } = this;
    this.set({ choosing: this.state.get().choosing + 1 });
    const picked = await chooseFor(this.rules.place, () => pick(room)).catch(() => null);
    if (stops !== this.stops) {
      for (const { uri } of picked ?? []) discardCopy(uri);
      return;
    }

    const choosing = this.state.get().choosing - 1;
    if (!picked) return this.set({ choosing });
    // More may come than were asked for, and others may have been added while these were chosen.
    const added = picked.slice(0, onlyNewest ? 1 : Math.min(room, this.room()));
    if (onlyNewest && added.length > 0) for (const { key } of this.state.get().drafts) this.remove(key);
    for (const { uri } of picked.slice(added.length)) discardCopy(uri);
    this.refusals = new Set();
    this.set({ drafts: [...this.state.get().drafts, ...added], choosing, error: null });
    for (const draft of added) void this.upload(draft);
  }

  retry(draft: DraftAttachment): void {
    this.set({ error: null });
    void this.upload(draft);
  }

  remove(key: string): void {
    this.running.get(key)?.abort();
    this.running.delete(key);
    this.drop(key, null);
  }

  /** Has the files of the phone sent once more: the server may have given up what it was sent of them. */
  uploadAnew(): void {
    const own = this.state.get().drafts.filter(({ key }) => isOfThisRun(key));
    for (const draft of own) {
      this.change(draft.key, { uploadId: null });
      void this.upload(draft, true);
    }
  }

  /** All of them, once they are uploaded. Those that have failed are tried once more. */
  async whole(): Promise<readonly DraftAttachment[]> {
    for (const draft of this.state.get().drafts) if (draft.failed) void this.upload(draft, true);
    await until(this.state, (state) => !progressOf(state).uploading);
    if (!progressOf(this.state.get()).complete) throw new Error("A file wasn't uploaded");
    return this.state.get().drafts;
  }

  /** The server doesn't take these any more: it keeps nothing for long that belongs to nothing. */
  markFailed(uploadIds: readonly number[]): void {
    const refused = this.state.get().drafts.filter(({ uploadId }) => uploadIds.some((id) => id === uploadId));
    for (const { key } of refused) this.change(key, { uploadId: null, failed: true });
  }

  forgetError(): void {
    this.set({ error: null });
  }

  /** One place to the left by -1, to the right by 1. */
  move(key: string, by: number): void {
    const drafts = [...this.state.get().drafts];
    const from = drafts.findIndex((draft) => draft.key === key);
    const moved = drafts[from];
    const other = drafts[from + by];
    if (!moved || !other) return;
    drafts[from] = other;
    drafts[from + by] = moved;
    this.set({ drafts });
  }

  replace(drafts: readonly DraftAttachment[]): void {
    this.set({ drafts, error: null });
  }

  /** Ends every upload, silently, and leaves out what is only being chosen. */
  stop(): void {
    this.stops += 1;
    for (const upload of this.running.values()) upload.abort();
    this.running.clear();
    const { drafts, choosing } = this.state.get();
    if (choosing === 0 && !drafts.some(isUploading)) return;
    const ended = drafts.map((draft) => (isUploading(draft) ? { ...draft, failed: true } : draft));
    this.set({ drafts: ended, choosing: 0 });
  }

  /** The same, and the phone's copies aren't needed any more. A screen that is closing still shows what it holds. */
  end(): void {
    this.stop();
    this.state.get().drafts.forEach((draft) => this.discard(draft));
  }

  /** The same, and it begins anew. */
  close(): void {
    this.end();
    this.set({ drafts: [], error: null });
  }

  /** One that already belongs to a sent text never goes by itself: only the server can refuse it. */
  private async upload(chosen: DraftAttachment, isSent = false): Promise<void> {
    const { key } = chosen;
    this.running.get(key)?.abort();
    const control = new AbortController();
    this.running.set(key, control);
    const isLatest = () => this.running.get(key) === control;

    this.change(key, { progress: 0, failed: false });
    let percent = 0;
    const report = (progress: number) => {
      // Only whole per cents show, and a screen that is written on isn't drawn anew for less.
      const reached = Math.round(progress * 100);
      if (reached === percent || !isLatest()) return;
      percent = reached;
      this.change(key, { progress });
    };
    try {
      const draft = chosen.prepare ? await this.prepared(chosen, chosen.prepare, control.signal) : chosen;
      const refusal = isSent ? null : (this.rules.refusal?.(draft) ?? null);
      if (refusal !== null) return this.refuse(key, refusal);
      const uploadId = await this.rules.send(draft, report, control.signal);
      if (isLatest()) this.change(key, { uploadId, progress: 1, failed: false });
    } catch (error) {
      if (isLatest()) this.fail(chosen, error);
    }
    if (isLatest()) this.running.delete(key);
  }

  /** The draft with the file that is sent. */
  private async prepared(
    draft: DraftAttachment,
    prepare: NonNullable<DraftAttachment["prepare"]>,
    signal: AbortSignal,
  ): Promise<DraftAttachment> {
    const file = await prepare(signal);
    if (signal.aborted && file.uri !== draft.uri) discardCopy(file.uri);
    throwIfAborted(signal);
    const changes = { ...file, prepare: undefined };
    if (file.uri !== draft.uri) this.originals.set(draft.key, draft.uri);
    this.change(draft.key, changes);
    return { ...draft, ...changes };
  }

  private refuse(key: string, why: string): void {
    this.running.delete(key);
    this.refusals.add(why);
    this.drop(key, [...this.refusals].join(" "));
  }

  /** Takes a draft out, and its file off the phone. */
  private drop(key: string, error: string | null): void {
    const { drafts } = this.state.get();
    this.set({ drafts: drafts.filter((draft) => draft.key !== key), error });
    drafts.filter((draft) => draft.key === key).forEach((draft) => this.discard(draft));
  }

  private discard({ key, uri }: DraftAttachment): void {
    discardCopy(uri);
    const original = this.originals.get(key);
    if (original !== undefined) discardCopy(original);
    this.originals.delete(key);
  }

  private fail(draft: DraftAttachment, error: unknown): void {
    this.change(draft.key, { failed: true });
    const text = this.rules.failure?.(draft, error);
    if (text !== undefined) this.set({ error: text });
  }

  private change(key: string, changes: Partial<DraftAttachment>): void {
    const { drafts } = this.state.get();
    this.set({ drafts: drafts.map((draft) => (draft.key === key ? { ...draft, ...changes } : draft)) });
  }

  private set(changes: Partial<UploadState>): void {
    this.state.set({ ...this.state.get(), ...changes });
  }
}
