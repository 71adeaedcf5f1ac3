import { deleteFile } from "@/platform/files/uploadFiles";
import { startRecording, type Recording } from "@/platform/microphone";
import { createStore } from "@/ui/store";

interface MemoState {
  recorder: "idle" | "starting" | "recording" | "stopping";
  /** Where the recording lies that can be heard and sent. */
  file: string | null;
}

/** The phone keeps the microphone from the app; the recording didn't begin; it broke off. */
export type MemoTrouble = "refused" | "notStarted" | "lost";

/** Who presses by mistake has nothing to hear, and needs no word about it. */
const LEAST_SECONDS = 1;

/** A memo that is spoken into the phone. Its file lasts as long as somebody may still hear or send it. */
export class VoiceMemo {
  readonly state = createStore<MemoState>({ recorder: "idle", file: null });
  private recording: Recording | null = null;
  private closed = false;

  constructor(private readonly onTrouble: (trouble: MemoTrouble) => void) {}

  /** How long the running recording is by now. */
  seconds(): number {
    return this.recording?.seconds() ?? 0;
  }

  async start(): Promise<void> {
    if (this.state.get().recorder !== "idle") return;
    this.set({ recorder: "starting" });
    const started = await startRecording(() => this.lose()).catch(() => "notStarted" as const);
    if (started === "refused" || started === "notStarted") {
      this.set({ recorder: "idle" });
      return this.tell(started);
    }
    this.recording = started;
    this.set({ recorder: "recording" });
    if (this.closed) await this.stop();
  }

  async stop(): Promise<void> {
    const { recording } = this;
    if (!recording || this.state.get().recorder !== "recording") return;
    this.set({ recorder: "stopping" });
    const long = recording.seconds() >= LEAST_SECONDS;
    const file = await recording.stop().catch(() => null);
    this.recording = null;
    this.set({ recorder: "idle", file });
    if (!long || this.closed) this.drop();
    else if (file === null) this.tell("lost");
  }

  drop(): void {
    const { file } = this.state.get();
    if (file === null) return;
    this.set({ file: null });
    deleteFile(file).catch(() => {});
  }

  /** The form is gone, and with it whatever was said. */
  close(): void {
    this.closed = true;
    this.drop();
    void this.stop();
  }

  private lose(): void {
    this.recording = null;
    this.set({ recorder: "idle" });
    this.tell("lost");
  }

  private tell(trouble: MemoTrouble): void {
    if (!this.closed) this.onTrouble(trouble);
  }

  private set(changes: Partial<MemoState>): void {
    this.state.set({ ...this.state.get(), ...changes });
  }
}
