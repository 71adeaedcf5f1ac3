import { router } from "expo-router";
import { steadyNow } from "@/platform/steadyClock";
import { encoded } from "@/session/api/seg";
import { postIn, type PostWriting } from "./writing/postIn";

type ComposerRequest =
  /** `text` is added to what the user has already begun to write in the group. */
  { mode: "create"; slug: string; text?: string } | { mode: "edit"; slug: string; postId: number };

const ONCE_IN_MS = 1000;
let openedAt = -Infinity;

/** Opens the composer for a post in a group. A double tap opens it once. */
export function openComposer(request: ComposerRequest, now = steadyNow()): void {
  if (now - openedAt < ONCE_IN_MS) return;
  openedAt = now;
  if (request.mode === "create" && request.text) {
    const { slug, text } = request;
    const writing = postIn(slug);
    writing.writeOn(() => addText(writing, text));
  }
  const post = request.mode === "edit" ? `&postId=${request.postId}` : "";
  router.push(`/skriv?slug=${encoded(request.slug)}${post}`);
}

/** Who closes the composer may open it again at once. */
export function composerClosed(): void {
  openedAt = -Infinity;
}

function addText(writing: PostWriting, added: string): void {
  const { text } = writing.state.get().field.content;
  if (text.includes(added)) return;
  const before = text.trim() ? `${text.trimEnd()}\n\n` : "";
  writing.change({ text: `${before}${added} ` });
}
