import { router } from "expo-router";
import { steadyNow } from "@/platform/steadyClock";
import { getDraft, setDraft } from "@/session/drafts";
import { encoded } from "@/session/api/seg";

type ComposerRequest =
  /** `text` is added to what the user has already begun to write in the group. */
  { mode: "create"; slug: string; text?: string } | { mode: "edit"; slug: string; postId: number };

const ONCE_IN_MS = 1000;
let openedAt = -Infinity;

/** Opens the composer for a post in a group. A double tap opens it once. */
export function openComposer(request: ComposerRequest, now = steadyNow()): void {
  if (now - openedAt < ONCE_IN_MS) return;
  openedAt = now;
  if (request.mode === "create" && request.text) addToDraft(`post:${request.slug}`, request.text);
  const post = request.mode === "edit" ? `&postId=${request.postId}` : "";
  router.push(`/skriv?slug=${encoded(request.slug)}${post}`);
}

/** Who closes the composer may open it again at once. */
export function composerClosed(): void {
  openedAt = -Infinity;
}

function addToDraft(key: string, text: string): void {
  const draft = getDraft(key);
  if (draft?.text.includes(text)) return;
  const before = draft?.text.trim() ? `${draft.text.trimEnd()}\n\n` : "";
  setDraft(key, `${before}${text} `, draft?.mentions ?? [], { title: draft?.title, labels: draft?.labels });
}
