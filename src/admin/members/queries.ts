import { useQuery } from "@tanstack/react-query";
import { useApi } from "@/session/api/ApiContext";
import { patchEverywhere } from "@/session/cache/everywhere";
import { isRecord } from "@/session/isRecord";
import { knownInLists } from "@/session/cache/knownInLists";
import { adminKey } from "../frame/adminKey";
import { refused } from "../frame/refused";
import { mayModerate, useAdminGroup } from "../frame/useAdminGroup";
import { useAfterAction } from "../frame/useAfterAction";
import { useLeaveWhen } from "../frame/useLeaveWhen";
import { usePaged } from "../frame/usePaged";
import type { Member } from "../records";

const membersKey = (slug: string, ...search: string[]) => adminKey(slug, "members", ...search);

/** Everybody who has to do with a group, of whatever status; `search` looks for names. */
export function useAllMembers(slug: string, search: string, enabled: boolean) {
  const api = useApi();
  return usePaged<Member>(
    membersKey(slug, search),
    (cursor) => api.adminMembers(slug, { status: "all", q: search, cursor }),
    enabled,
  );
}

/** The member whom a moderator's page is about, with the group. One that the list has shows at once. */
export function useMember(slugOrId: string, userId: number) {
  const api = useApi();
  const { group, ref, wait } = useAdminGroup(slugOrId, mayModerate);
  const listed = () => knownInLists(membersKey(ref), isMember(userId));
  const { data, error, refetch } = useQuery({
    queryKey: adminKey(ref, "member", userId),
    queryFn: async () => (await api.member(ref, userId)).data,
    enabled: group !== undefined,
    initialData: () => listed()?.row,
    initialDataUpdatedAt: () => listed()?.readAt,
  });
  const unwanted = refused(error);
  useLeaveWhen(unwanted);
  return {
    ref,
    /** Undefined as the group of `useAdminGroup` is. */
    member: group && !unwanted ? data : undefined,
    wait: group ? { error: error !== null && !unwanted, retry: () => void refetch() } : wait,
  };
}

/**
 * Gives what follows a decision on a member, which fails as the decision does. What is known of the member by then shows
 * at once, wherever a moderator sees them; then all that it may have changed is read again, also without an answer.
 */
export function useAfterDecision(slug: string, userId: number) {
  const refresh = useAfterAction(slug);
  const show = (now: Partial<Member>) =>
    patchEverywhere(
      isMember(userId),
      () => now,
      ([family, group]) => family === "admin" && group === slug,
    );
  return (decision: Promise<Partial<Member>>) => decision.then(show).finally(() => void refresh());
}

function isMember(userId: number) {
  return (value: object): value is Member =>
    "isInherited" in value && "user" in value && isRecord(value.user) && value.user.id === userId;
}
