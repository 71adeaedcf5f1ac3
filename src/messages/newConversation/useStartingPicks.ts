import { useEffect } from "react";
import { useRouter } from "expo-router";
import { useApi } from "@/session/api/ApiContext";
import { serverMessage } from "@/session/api/serverMessage";
import { KAVRO_URL } from "@/session/config";
import { getDraft, setDraft } from "@/session/drafts";
import type { Person } from "@/session/records";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useLatest } from "@/ui/useLatest";

interface StartingPicks {
  toUserId: number | undefined;
  /** A post whose author and commenters are written to. */
  postId: number | undefined;
  draftKey: string;
  onPerson: (person: Person) => void;
  /** With how many others didn't fit. */
  onPostPeople: (people: Person[], leftOut: number) => void;
  onFailed: (text: string) => void;
}

/** Whom the link to a new conversation names. */
export function useStartingPicks(options: StartingPicks): void {
  const { toUserId, postId } = options;
  const api = useApi();
  const router = useRouter();
  const { tryAgainDot } = useT(commonMessages);

  const loadPerson = useLatest(async (id: number) => {
    const { name, avatar, isBot = false } = (await api.user(id)).data;
    options.onPerson({ id, name, avatar, isBot });
  });
  const loadPostPeople = useLatest(async (post: number) => {
    const { conversationId, users, total } = (await api.postParticipants(post)).data;
    const key = conversationId ? `message:${conversationId}` : options.draftKey;
    // The first message begins with what it is about.
    if (!getDraft(key)?.text) setDraft(key, `${KAVRO_URL}/opslag/${post}`, []);
    if (conversationId) router.replace(`/beskeder/${conversationId}`);
    else options.onPostPeople(users, total - users.length);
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
