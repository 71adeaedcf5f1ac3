import { useEffect } from "react";
import type { Profile } from "@/profile/records";
import { useApi } from "@/session/api/ApiContext";
import { serverMessage } from "@/session/api/serverMessage";
import { profileKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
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
  /** It was looked whether what stands there has arrived: only then is anything put in. */
  isReady: boolean;
  /** How many of a post's people didn't fit. */
  onLeftOut: (people: number) => void;
  onFailed: (text: string) => void;
}

/** Whom the link to a new conversation names. */
export function useStartingPicks(options: StartingPicks): void {
  const { toUserId, postId, writing, isReady } = options;
  const api = useApi();
  const replaceWith = useReplaceWith();
  const { tryAgainDot } = useT(commonMessages);

  const loadPerson = useLatest(async (id: number) => {
    const isForOthers = () => {
      const { people } = writing.state.get().field.content;
      return people.length > 0 && !people.some((person) => person.id === id);
    };
    // What was turned to somebody else stays theirs.
    if (isForOthers()) {
      if (!writing.isEmpty) writing.putAside();
      writing.prefill({});
    }
    // Most come from the person's profile.
    const known = queryClient.getQueryData<Profile>(profileKey(id));
    const { name, avatar, isBot = false } = known ?? (await api.user(id)).data;
    const { people } = writing.state.get().field.content;
    // They may have written to somebody else meanwhile.
    if ((!writing.isEmpty && isForOthers()) || people.some((person) => person.id === id)) return;
    writing.change({ people: [...people, { id, name, avatar, isBot }] });
  });
  const loadPostPeople = useLatest(async (post: number) => {
    const chosen = () => writing.state.get().field.content.people;
    const before = chosen();
    const { conversationId, users, total } = (await api.postParticipants(post)).data;
    // They have turned to somebody else meanwhile.
    if (chosen() !== before) return;
    // The first message begins with what it is about. Without the space, what is typed on would belong to the link.
    const text = `${KAVRO_URL}/opslag/${post} `;
    if (conversationId) {
      const known = messageIn(conversationId);
      if (known.isEmpty) known.prefill({ text });
      return replaceWith("[id]", { id: String(conversationId), fokus: "1" });
    }
    // Whoever has begun before has chosen whom it is for.
    if (!writing.isEmpty) return;
    writing.prefill({ text, people: users });
    options.onLeftOut(total - users.length);
  });
  const failed = useLatest((error: unknown) => options.onFailed(serverMessage(error, tryAgainDot)));

  useEffect(() => {
    // Without the person, the user can still look for them.
    if (isReady && toUserId !== undefined) loadPerson(toUserId).catch(() => {});
  }, [isReady, toUserId, loadPerson]);
  useEffect(() => {
    if (isReady && postId !== undefined) loadPostPeople(postId).catch(failed);
  }, [isReady, postId, loadPostPeople, failed]);
}
