import { progressOf, UploadList, type Picker, type SendAttachment } from "@/compose/attachments/UploadList";
import { createStore } from "@/ui/store";
import { slugifyEmojiName } from "./emojiNames";

interface DraftState {
  name: string;
  creating: boolean;
  /** It couldn't be made. */
  failed: boolean;
}

const EMPTY: DraftState = { name: "", creating: false, failed: false };

/** An emoji that is being made: its picture is uploaded as soon as it is chosen. */
export class EmojiDraft {
  readonly state = createStore(EMPTY);
  readonly picture: UploadList;
  /** Which emoji this is, counted by how many were given up or made before. */
  private turn = 0;

  constructor(send: SendAttachment) {
    this.picture = new UploadList({ send, onlyNewest: true });
  }

  rename(name: string): void {
    this.change({ name });
  }

  /** Forgets everything: what is still on its way belongs to no emoji any more. */
  clear(): void {
    this.turn += 1;
    this.picture.close();
    this.state.set(EMPTY);
  }

  async pick(choose: Picker): Promise<void> {
    this.change({ failed: false });
    await this.picture.add(choose);
    const [chosen] = this.picture.state.get().drafts;
    if (chosen && this.state.get().name === "") this.rename(slugifyEmojiName(chosen.name));
  }

  /** `givenUp` says that the user had closed the sheet before the answer came: nothing here tells of a failure then. */
  async create(
    send: (emoji: { uploadId: number; shortcode: string }) => Promise<unknown>,
  ): Promise<{ made: boolean; givenUp: boolean }> {
    const { name, creating } = this.state.get();
    const picture = this.picture.state.get();
    const uploadId = picture.drafts[0]?.uploadId ?? null;
    if (!progressOf(picture).complete || uploadId === null || name === "" || creating) {
      return { made: false, givenUp: false };
    }
    const { turn } = this;
    this.change({ creating: true, failed: false });
    const made = await send({ uploadId, shortcode: name }).then(
      () => true,
      () => false,
    );
    const givenUp = turn !== this.turn;
    if (made && !givenUp) this.clear();
    if (!made && !givenUp) this.change({ creating: false, failed: true });
    return { made, givenUp };
  }

  private change(changes: Partial<DraftState>): void {
    this.state.set({ ...this.state.get(), ...changes });
  }
}
