import { dropGroupFromFeed } from "@/posts/cachedPosts";
import { dropEverywhere } from "@/session/cache/everywhere";
import { FEED_KEY, groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { myGroupsKey } from "../keys";
import { directParent } from "../hierarchy";
import type { Group } from "../records";
import { isGroupKey, isGroupRecord, ownRecord } from "./cachedGroup";

/** What is read again after each kind of change to a group. All resolve once what is on screen has been read. */

const groupLists = ["groups"] as const;
/** The parts of a group that show or count its members. */
const PEOPLE: readonly unknown[] = ["members", "facepile", "staff"];

const readAgain = (queryKey: readonly unknown[]) => queryClient.invalidateQueries({ queryKey });

/**
 * The user has joined a group, asked to, or left it. Its tabs may open or close, every list of groups says who belongs,
 * and those who leave a group leave its sub-groups. `refs` are the names under which the group is on screen.
 */
export async function afterOwnMembershipChange(...refs: readonly string[]): Promise<void> {
  // The feed has the posts of the user's groups. It isn't on screen, so nobody waits for it.
  void readAgain(FEED_KEY);
  await Promise.all([refreshGroups(), readAgain(groupLists), ...refs.map((ref) => readAgain(groupKey(ref)))]);
}

/** The user has seen what was new in a group: their list says how much that is. */
export async function afterVisit(): Promise<void> {
  await readAgain(myGroupsKey);
}

/** A moderator has answered, changed or removed somebody. */
export async function afterMembersChange(slug: string): Promise<void> {
  await Promise.all([
    readAgain(["admin", slug]),
    refreshGroups(),
    queryClient.invalidateQueries({
      predicate: ({ queryKey: [family, group, part] }) =>
        family === "group" && group === slug && PEOPLE.includes(part),
    }),
  ]);
}

/** Something has changed that lists of groups show: a name, a place, who may find it. */
export async function afterListedChange(): Promise<void> {
  await readAgain(groupLists);
}

/**
 * A group has come, gone, or moved from one group to another. `parents` are the groups above it, before and after, where
 * there are any.
 */
export async function afterMove(...parents: readonly (string | undefined)[]): Promise<void> {
  await Promise.all([
    refreshGroups(),
    readAgain(groupLists),
    ...parents.map((parent) => parent && readAgain(groupKey(parent, "subgroups"))),
  ]);
}

/** A group is gone, and so are the screens that showed it: while they stand, they would ask for it again. */
export async function forgetGroup(group: Group): Promise<void> {
  const refs = queryClient
    .getQueryCache()
    .findAll(ownRecord(group.id))
    .map(({ queryKey }) => String(queryKey[1]));
  for (const queryKey of refs.map((ref) => groupKey(ref))) {
    queryClient.removeQueries({ queryKey, type: "inactive" });
    // Another tab may still show it, and has to find out.
    void queryClient.resetQueries({ queryKey });
  }
  dropEverywhere(isGroupRecord(group.id));
  dropGroupFromFeed(group.slug);
  await Promise.all([afterMove(directParent(group)?.slug), readAgain(FEED_KEY)]);
}

/** Reads every group's own record again, and the user's list. */
export async function refreshGroups(): Promise<void> {
  await Promise.all([
    queryClient.invalidateQueries({ predicate: ({ queryKey }) => isGroupKey(queryKey) }),
    readAgain(myGroupsKey),
  ]);
}
