import { useEffect } from "react";
import { useApi } from "@/session/api/ApiContext";
import { serverMessage } from "@/session/api/serverMessage";
import { KAVRO_URL } from "@/session/config";
import { useReplaceWith } from "@/shell/useReplaceWith";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useLatest } from "@/ui/useLatest";
import { messageIn } from "../messageIn";
import type { FirstMessageWriting } from "./firstMessageTo";

interface StartingPicks {
  toUserId: number | undefined;
  /** A post whose author and commenters are written to. */
  postId: number | undefined;
  writing: FirstMessageWriting;
  /** How many of a post's people didn't fit. */
  onLeftOut: (people: number) => void;
  onFailed: (text: string) => void;
}

/** Whom the link to a new conversation names. */
export function useStartingPicks(options: StartingPicks): void {
  const { toUserId, postId } = options;
  const api = useApi();
  const replaceWith = useReplaceWith();
  const { tryAgainDot } = useT(commonMessages);

  const loadPerson = useLatest(async (id: number) => {
    const { name, avatar, isBot = false } = (await api.user(id)).data;
    const { people } = options.writing.state.get().field.content;
    if (people.some((person) => person.id === id)) return;
    options.writing.change({ people: [...people, { id, name, avatar, isBot }] });
  });
  const loadPostPeople = useLatest(async (post: number) => {
    const { conversationId, users, total } = (await api.postParticipants(post)).data;
    const text = `${KAVRO_URL}/opslag/${post}`;
    // The first message begins with what it is about.
    if (conversationId) {
      const known = messageIn(conversationId);
      if (known.isEmpty) known.prefill({ text });
      return replaceWith("[id]", { id: String(conversationId) });
    }
    // Whoever has begun before has chosen whom it is for.
    if (!options.writing.isEmpty) return;
    options.writing.prefill({ text, people: users });
    options.onLeftOut(total - users.length);
  });
  const failed = useLatest((error: unknown) => options.onFailed(serverMessage(error, tryAgainDot)));

  useEffect(() => {
    // Without the person, the user can still look for them.
    if (toUserId !== undefined) loadPerson(toUserId).catch(() => {});
  }, [toUserId, loadPerson]);
  useEffect(() => {
    if (postId !== undefined) loadPostPeople(postId).catch(failed);
  }, [postId, loadPostPeople, failed]);
}
