import type { LocalFile } from "@/session/api/records";
import { createStore } from "@/ui/store";
import { slugifyEmojiName } from "./emojiNames";

interface DraftState {
  name: string;
  /** Where the chosen picture is on the phone. */
  picture: string | null;
  uploadId: number | null;
  uploading: boolean;
  creating: boolean;
  failed: "upload" | "create" | null;
}

const EMPTY: DraftState = {
  name: "",
  picture: null,
  uploadId: null,
  uploading: false,
  creating: false,
  failed: null,
};

/** An emoji that is being made: its picture is uploaded as soon as it is chosen. */
export class EmojiDraft {
  readonly state = createStore(EMPTY);
  /** Which emoji this is, counted by how many were given up or made before. */
  private turn = 0;
  private picks = 0;

  rename(name: string): void {
    this.change({ name });
  }

  /** Forgets everything: what is still on its way belongs to no emoji any more. */
  clear(): void {
    this.turn += 1;
    this.picks += 1;
    this.state.set(EMPTY);
  }

  async pick(
    choose: () => Promise<LocalFile | null>,
    upload: (file: LocalFile) => Promise<{ id: number }>,
  ): Promise<void> {
    this.change({ failed: null });
    const { turn } = this;
    const file = await choose().catch(() => null);
    if (!file || turn !== this.turn) return;

    this.picks += 1;
    const pick = this.picks;
    const name = this.state.get().name || slugifyEmojiName(file.name);
    this.change({ name, picture: file.uri, uploadId: null, uploading: true });
    const uploadId = await upload(file).then(
      ({ id }) => id,
      () => null,
    );
    // Another picture has been chosen since.
    if (pick !== this.picks) return;
    if (uploadId === null) this.change({ picture: null, uploading: false, failed: "upload" });
    else this.change({ uploadId, uploading: false });
  }

  /** `givenUp` says that the user had closed the sheet before the answer came: nothing here tells of a failure then. */
  async create(
    send: (emoji: { uploadId: number; shortcode: string }) => Promise<unknown>,
  ): Promise<{ made: boolean; givenUp: boolean }> {
    const { uploadId, name, creating } = this.state.get();
    if (uploadId === null || name === "" || creating) return { made: false, givenUp: false };
    const { turn } = this;
    this.change({ creating: true, failed: null });
    const made = await send({ uploadId, shortcode: name }).then(
      () => true,
      () => false,
    );
    const givenUp = turn !== this.turn;
    if (made && !givenUp) this.clear();
    if (!made && !givenUp) this.change({ creating: false, failed: "create" });
    return { made, givenUp };
  }

  private change(changes: Partial<DraftState>): void {
    this.state.set({ ...this.state.get(), ...changes });
  }
}
