import { useQuery } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { useApi } from "@/session/api/ApiContext";
import { readStored, writeStored } from "@/session/cache/fileStore";
import { FEED_PROMPTS_KEY } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { isRecord } from "@/session/isRecord";
import { useMe } from "@/shell/useShell";
import { profileGaps, type ProfileGap } from "./profileGaps";

const PROFILE_FRESH_MS = 60_000;

export type FeedPrompt = "mitid" | "profile" | "welcome";
type Closed = Partial<Record<FeedPrompt, boolean>>;

export interface FeedPrompts {
  mitid: boolean;
  /** What the card about the profile lists; null without that card. */
  gaps: readonly ProfileGap[] | null;
  welcome: boolean;
  /** It isn't known yet whether the user is in any group. */
  asking: boolean;
  dismiss: (prompt: FeedPrompt) => void;
}

/** What the feed asks of a new user. `feedEmpty` is undefined until the feed has loaded. */
export function useFeedPrompts(focused: boolean, feedEmpty: boolean | undefined): FeedPrompts {
  const api = useApi();
  const userId = useMe()?.id;
  const { closed, dismiss } = useClosed(userId);
  const wantsNudge = feedEmpty === false && !closed.profile;

  const { data: profile } = useQuery({
    queryKey: [FEED_PROMPTS_KEY, "profile", userId],
    queryFn: async () => (await api.user(userId ?? 0)).data,
    staleTime: PROFILE_FRESH_MS,
    enabled: userId !== undefined && (!closed.mitid || wantsNudge),
  });
  const mayWelcome = userId !== undefined && feedEmpty === true && !closed.welcome;
  const { data: hasGroups, isLoading: asking } = useQuery({
    queryKey: [FEED_PROMPTS_KEY, "hasGroups", userId],
    queryFn: async () => ((await api.anyOfMyGroups()).data ?? []).length > 0,
    retry: false,
    enabled: mayWelcome,
  });
  useEffect(() => {
    if (focused) void readStale();
  }, [focused]);

  const gaps = profile && wantsNudge ? profileGaps(profile) : [];
  return {
    mitid: profile !== undefined && !profile.mitIdVerifiedAt && !closed.mitid,
    // A description alone is no reason to ask.
    gaps: gaps.some((gap) => gap !== "bio") ? gaps : null,
    welcome: mayWelcome && hasGroups === false,
    asking: mayWelcome && asking,
    dismiss,
  };
}

/** The user may have done meanwhile what a prompt asks for. */
function readStale(): Promise<void> {
  const inUse = { queryKey: [FEED_PROMPTS_KEY], type: "active", stale: true } as const;
  return queryClient.refetchQueries(inUse, { cancelRefetch: false });
}

/** For a step that leads to another screen: what it may change there is asked again when the user returns. */
export function askOnReturn(question: "profile" | "hasGroups"): void {
  const filter = { queryKey: [FEED_PROMPTS_KEY, question] };
  void queryClient.cancelQueries(filter);
  void queryClient.invalidateQueries({ ...filter, refetchType: "none" });
}

/** The prompts that this user has closed on this phone. */
function useClosed(userId: number | undefined) {
  const [known, setKnown] = useState(() => ({ userId, closed: readClosed(userId) }));
  // The account may be known only after the first drawing.
  if (known.userId !== userId) setKnown({ userId, closed: readClosed(userId) });
  const dismiss = (prompt: FeedPrompt) => {
    const closed = { ...known.closed, [prompt]: true };
    setKnown({ userId, closed });
    if (userId !== undefined) writeStored(fileOf(userId), closed);
  };
  return { closed: known.closed, dismiss };
}

const fileOf = (userId: number) => `${FEED_PROMPTS_KEY}-${userId}`;

function readClosed(userId: number | undefined): Closed {
  const file = userId === undefined ? null : readStored(fileOf(userId));
  if (!isRecord(file)) return {};
  return { mitid: file.mitid === true, profile: file.profile === true, welcome: file.welcome === true };
}
