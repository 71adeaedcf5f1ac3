import type { ReportProgress } from "@/session/api/records";
import { createStore } from "@/ui/store";
import { isUploading, MAX_ATTACHMENTS, type DraftAttachment } from "./draftAttachment";

/** Sends a file; answers with the id under which the server keeps it. */
export type SendAttachment = (
  draft: DraftAttachment,
  onProgress: ReportProgress,
  signal: AbortSignal,
) => Promise<number>;

/** Lets the user choose at most so many files. */
export type Picker = (most: number) => Promise<DraftAttachment[]>;

interface UploadRules {
  send: SendAttachment;
  /** How many the list may hold; asked anew each time, since the server may tell it late. */
  most?: () => number;
  /** Why a file can't be added; null when it can. */
  refusal?: (draft: DraftAttachment) => string | null;
  /** What to tell of a failed upload. */
  failure?: (draft: DraftAttachment, error: unknown) => string;
}

interface UploadState {
  /** In the order in which they are shown and sent. */
  drafts: readonly DraftAttachment[];
  /** What the user should know of refused files and failed uploads. */
  error: string | null;
}

/** The attachments of something that is being written. Each uploads as soon as it is added. */
export class UploadList {
  readonly state;
  /** The latest upload of each draft. What an earlier one still reports is for nobody. */
  private readonly running = new Map<string, AbortController>();
  /** What has become of drafts while others were shown. */
  private readonly missed = new Map<string, Partial<DraftAttachment>>();

  constructor(
    private readonly rules: UploadRules,
    initial: readonly DraftAttachment[] = [],
  ) {
    this.state = createStore<UploadState>({ drafts: initial, error: null });
  }

  /** How many more it may hold. */
  room(): number {
    const most = this.rules.most?.() ?? MAX_ATTACHMENTS;
    return Math.max(0, most - this.state.get().drafts.length);
  }

  async add(pick: Picker): Promise<void> {
    const room = this.room();
    if (room === 0) return;
    const picked = await pick(room).catch(() => null);
    if (!picked) return;

    const { refusal = () => null } = this.rules;
    const checked = picked.slice(0, room).map((draft) => ({ draft, why: refusal(draft) }));
    const refusals = new Set(checked.flatMap(({ why }) => why ?? []));
    // Others may have been added while these were chosen and prepared.
    const added = checked.flatMap(({ draft, why }) => (why === null ? draft : [])).slice(0, this.room());
    this.set({
      drafts: [...this.state.get().drafts, ...added],
      error: refusals.size > 0 ? [...refusals].join(" ") : null,
    });
    for (const draft of added) void this.upload(draft);
  }

  retry(draft: DraftAttachment): void {
    this.set({ error: null });
    void this.upload(draft);
  }

  remove(key: string): void {
    this.running.get(key)?.abort();
    this.running.delete(key);
    this.set({ drafts: this.state.get().drafts.filter((draft) => draft.key !== key), error: null });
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

  /** Shows other drafts. Uploads under way go on, and a draft that comes back is as far as its upload. */
  replace(drafts: readonly DraftAttachment[]): void {
    this.set({ drafts: drafts.map((draft) => ({ ...draft, ...this.missed.get(draft.key) })), error: null });
    for (const { key } of drafts) this.missed.delete(key);
  }

  /** Ends every upload, silently. */
  stop(): void {
    for (const upload of this.running.values()) upload.abort();
    this.running.clear();
    const { drafts } = this.state.get();
    if (drafts.some(isUploading)) {
      this.set({ drafts: drafts.map((draft) => (isUploading(draft) ? { ...draft, failed: true } : draft)) });
    }
  }

  private async upload(draft: DraftAttachment): Promise<void> {
    const { key } = draft;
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
      const uploadId = await this.rules.send(draft, report, control.signal);
      if (isLatest()) this.change(key, { uploadId, progress: 1, failed: false });
    } catch (error) {
      if (isLatest()) this.fail(draft, error);
    }
    if (isLatest()) this.running.delete(key);
  }

  private fail(draft: DraftAttachment, error: unknown): void {
    this.change(draft.key, { failed: true });
    const text = this.holds(draft.key) ? this.rules.failure?.(draft, error) : undefined;
    if (text !== undefined) this.set({ error: text });
  }

  private change(key: string, changes: Partial<DraftAttachment>): void {
    if (!this.holds(key)) {
      this.missed.set(key, { ...this.missed.get(key), ...changes });
      return;
    }
    const { drafts } = this.state.get();
    this.set({ drafts: drafts.map((draft) => (draft.key === key ? { ...draft, ...changes } : draft)) });
  }

  private holds(key: string): boolean {
    return this.state.get().drafts.some((draft) => draft.key === key);
  }

  private set(changes: Partial<UploadState>): void {
    this.state.set({ ...this.state.get(), ...changes });
  }
}
