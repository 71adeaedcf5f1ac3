/*
 * Builds the calls that create, move and delete groups and edit their rules, on top of the request
 * functions handed in. It keeps no state: a preview and the change that it describes are separate
 * requests, and the caller must put them in order.
 */
import type { GroupMove, GroupRule, MovePreview, MoveTarget, NewRule, RuleChange } from "@/admin/records";
import type { GroupCreateBody, SubGroupCreateBody } from "@/createGroup/records";
import type { AudiencePreview, Group, PrivacyLevel } from "@/groups/records";
import type { IdOrSlug, Nothing, Requests } from "./requests";
import { seg } from "./seg";

export function adminSettingsCalls({ get, post, tell }: Requests) {
  return {
    createGroup: (body: GroupCreateBody | SubGroupCreateBody, key?: string) =>
      post<Group>("/groups", body, key),
    deleteGroup: (group: IdOrSlug) => tell.remove<Nothing>(`/groups/${seg(group)}`),

    // The key is required here, unlike in the other calls, so the caller has to hold one before
    // the first attempt.
    createRule: (group: IdOrSlug, body: NewRule, key: string) =>
      tell.post<GroupRule>(`/groups/${seg(group)}/rules`, body, key),
    updateRule: (group: IdOrSlug, rule: number, body: RuleChange) =>
      tell.patch<GroupRule>(`/groups/${seg(group)}/rules/${rule}`, body),
    deleteRule: (group: IdOrSlug, rule: number) =>
      tell.remove<Nothing>(`/groups/${seg(group)}/rules/${rule}`),

    /** What closing a sub-group to all but members of the group above would undo. */
    audiencePreview: (group: IdOrSlug) =>
      get<AudiencePreview>(`/groups/${seg(group)}/audience-preview`, { audience: "members_only" }),
    /** The groups under which this one can go. */
    moveTargets: (group: IdOrSlug, q?: string) =>
      get<MoveTarget[]>(`/groups/${seg(group)}/move-targets`, { q }),
    // The target travels in the query, where null is dropped: a null parent with `secret_group`
    // sends only `privacyLevel=secret_group`.
    movePreview: (group: IdOrSlug, target: { parentGroupId?: number | null; privacyLevel?: PrivacyLevel }) =>
      get<MovePreview>(`/groups/${seg(group)}/move-preview`, target),
    moveGroup: (group: IdOrSlug, body: GroupMove, key?: string) =>
      tell.post<Group>(`/groups/${seg(group)}/move`, body, key),
  };
}
