import type { DraftAttachment } from "@/compose/attachments/draftAttachment";
import { lacksFiles } from "@/compose/attachments/lacksFiles";
import { progressOf, type UploadList } from "@/compose/attachments/UploadList";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { type DraftKey, getDraft, setDraft } from "@/session/drafts";
import { afterFailure, afterSave } from "@/ui/forms/knownStates";
import { sameValue } from "@/ui/forms/sameValue";
import { createStore, type Store } from "@/ui/store";
import { Screens } from "./Screens";
import type { Text } from "./Writing";

/** What the form of a record shows. */
export interface Filled<More extends object> {
  content: Text & More;
  files: readonly DraftAttachment[];
}

/** How one kind of record is changed. `Said` is what the server is told of it. */
export interface EditKind<Source, More extends object, Said extends object> {
  fill: (record: Source) => Filled<More>;
  say: (filled: Filled<More>) => Said;
  /** Where what was begun outlives the app; without it, it doesn't. */
  key?: (record: Source) => DraftKey;
}

/** What is to be saved. */
export interface Change<Said extends object> {
  wanted: Said;
  /**
   * To be called as it goes out; raises when something newer is being saved. Gives what the server may have by now from
   * here: what was read or saved last, and whatever was sent since without an answer. What is wanted as in all of these
   * wasn't changed.
   */
  begin: () => readonly Said[];
}

/** What the form shows, and what the server is told of that. */
type Form<More extends object, Said extends object> = Filled<More> & { said: Said };

interface EditState<More extends object, Said extends object> {
  field: { content: Text & More; files: UploadList; problem: unknown };
  /** What is being saved. */
  sending: Form<More, Said> | null;
  /** It is saved or given up: whoever shows it turns to something else. */
  isOver: boolean;
}

/** How a save has ended. */
export type Saving = { /** The form still says the same. */ isAll: boolean } | { problem: unknown };

/** The change of something that is there: what the server has of it, and what stands in the form. */
export class Edit<More extends object, Said extends object> {
  readonly state: Store<EditState<More, Said>>;
  readonly screens = new Screens();
  private known: readonly Said[];
  private lastForm: Form<More, Said> | null = null;

  /** `id` is the record's. */
  constructor(
    readonly id: number,
    start: Filled<More>,
    private readonly say: (filled: Filled<More>) => Said,
    readonly key: DraftKey | null = null,
  ) {
    this.known = [say(start)];
    const draft = key === null ? null : getDraft(key);
    const { text, mentions } = draft ?? start.content;
    this.state = createStore<EditState<More, Said>>({
      field: {
        content: { ...start.content, text, mentions },
        files: this.screens.filesFor(undefined, start.files),
        problem: null,
      },
      sending: null,
      isOver: false,
    });
    // One that has arrived since isn't one any more.
    this.keep();
  }

  get files(): UploadList {
    return this.state.get().field.files;
  }

  get isSending(): boolean {
    return this.state.get().sending !== null;
  }

  /** The form says something else than the server has, or is about to have. Not to be read while drawing. */
  get isChanged(): boolean {
    const { sending } = this.state.get();
    const { said } = this.form();
    const there = sending ? [sending.said] : this.known;
    return !progressOf(this.files.state.get()).complete || !there.every((one) => sameValue(one, said));
  }

  change(changes: Partial<Text & More>): void {
    const { field } = this.state.get();
    this.set({ field: { ...field, content: { ...field.content, ...changes }, problem: null } });
    this.keep();
  }

  /** Saves what the form says. Null when there is nothing to tell of it: something newer is being saved, or it is over. */
  async save(send: (change: Change<Said>) => Promise<unknown>): Promise<Saving | null> {
    if (this.state.get().isOver) return null;
    // The server takes away what it isn't told of.
    if (!progressOf(this.files.state.get()).complete) return this.saveWhole(send);
    if (!this.isChanged) return this.isSending ? null : { isAll: true };
    // Each press is one of its own, also when it says the same.
    const wanted = { ...this.form().said };
    const sending = { ...this.form(), said: wanted };
    const isNewest = () => this.state.get().sending === sending;
    this.set({ sending, field: { ...this.state.get().field, problem: null } });
    // What is read for it may still be as it was now, whatever is answered until then.
    const before = this.known;
    const begin = () => {
      if (!isNewest()) throw new NoLongerWanted();
      this.known = [...this.known, wanted];
      return before;
    };
    try {
      await send({ wanted, begin });
      this.known = afterSave(this.known, wanted);
      if (!isNewest()) return null;
      this.set({ sending: null });
      this.keep();
      return { isAll: !this.isChanged };
    } catch (problem) {
      this.known = afterFailure(this.known, wanted, problem);
      if (!isNewest()) return null;
      this.set({ sending: null, field: { ...this.state.get().field, problem } });
      if (lacksFiles(problem)) this.files.uploadAnew();
      return { problem };
    }
  }

  /** Its writer gives up what isn't saved. What is being saved goes on, and stands there again if that fails. */
  close(): void {
    const { field, sending } = this.state.get();
    if (!sending) return this.end();
    this.set({ field: { ...field, content: sending.content } });
    this.files.stop();
    this.files.replace(sending.files);
    this.keep();
  }

  /** Nothing of it is needed any more. */
  end(): void {
    this.leave();
    if (this.key !== null) setDraft(this.key, "");
  }

  /** Its user has gone, and finds their draft when they return. How a save ends is nobody's business any more. */
  leave(): void {
    this.set({ isOver: true, sending: null });
    this.files.end();
  }

  /** Another try may come while files are still sent anew. */
  private async saveWhole(send: (change: Change<Said>) => Promise<unknown>): Promise<Saving | null> {
    const { content, files } = this.state.get().field;
    try {
      await files.whole();
    } catch (problem) {
      if (this.state.get().isOver) return null;
      this.set({ field: { ...this.state.get().field, problem } });
      return { problem };
    }
    // Who has written on since saves that themselves.
    return this.state.get().field.content === content ? this.save(send) : null;
  }

  /** Worked out once for each letter, however many ask: that takes long for a long text. */
  private form(): Form<More, Said> {
    const { content, files: list } = this.state.get().field;
    const files = list.state.get().drafts;
    const last = this.lastForm;
    if (last?.content === content && last.files === files) return last;
    this.lastForm = { content, files, said: this.say({ content, files }) };
    return this.lastForm;
  }

  private keep(): void {
    if (this.key === null || this.state.get().isOver) return;
    const { text, mentions } = this.state.get().field.content;
    if (this.isSending || this.isChanged) setDraft(this.key, text, mentions);
    else setDraft(this.key, "");
  }

  private set(changes: Partial<EditState<More, Said>>): void {
    this.state.set({ ...this.state.get(), ...changes });
  }
}
