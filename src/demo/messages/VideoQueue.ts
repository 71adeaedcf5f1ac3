import type { Message } from "@/messages/records";
import type { DemoWorld } from "../area";
import { preparedFilm } from "../attachments";
import { instant } from "../times";
import type { ConversationStore } from "./ConversationStore";

/** How long the server takes to prepare a video. */
const VIDEO_MS = 6000;

/** Messages whose videos are being prepared. They are published when that is done. */
export class VideoQueue {
  /** By message id. */
  private readyAt = new Map<number, number>();

  constructor(
    private world: DemoWorld,
    private store: ConversationStore,
  ) {}

  add({ id }: Message): void {
    this.readyAt.set(id, this.world.now() + VIDEO_MS);
  }

  publishReady(): void {
    for (const [id, readyAt] of this.readyAt) {
      if (this.world.now() < readyAt) continue;
      this.readyAt.delete(id);
      const message = this.store.findMessage(id);
      if (!message) continue;
      const attachments = message.attachments.map((file) =>
        file.kind === "video" ? { ...file, ...preparedFilm(this.world) } : file,
      );
      const publishedAt = instant(readyAt);
      this.store.changeMessage(message, { publishedAt, updatedAt: publishedAt, attachments });
    }
  }
}
