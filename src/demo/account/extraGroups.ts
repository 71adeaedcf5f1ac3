/*
 * Builds three demo groups out of records that the sample already has, and answers requests for
 * one of them or for the viewer's membership in it. Each starts as a copy of the neighbours'
 * record without the viewer's own state, then overrides what sets it apart. Joining and leaving
 * change these objects in place, so whoever holds the same objects sees the new state at once.
 */
import type { GroupReference } from "@/groups/records";
import { done, ok } from "../answers";
import type { AreaHandler, DemoGroup, DemoWorld, PostArea } from "../area";
import { described } from "../description";
import { COMMITTEE, isNamed, NEIGHBOURS, TOP_LEVEL, WORKSHOP } from "../groups";
import { firstOf, route } from "../route";
import { DAY_MINUTES, minutesBefore } from "../times";

/**
 * One object shared by the committee and every group joined later. Put a new object in its place
 * instead of changing a field, or the change would show in all of them.
 */
const MEMBERSHIP: DemoGroup["viewerMembership"] = {
  status: "active",
  role: "member",
  isFavourite: false,
  showWelcome: false,
  suspendedUntil: null,
  suspensionReason: null,
};

/** Three groups besides the sample's four: the committee, and two that the viewer may discover. */
export interface ExtraGroups {
  committee: DemoGroup;
  bookClub: DemoGroup;
  runners: DemoGroup;
  handleExtraGroupRequest: AreaHandler;
}

export function createExtraGroups(world: DemoWorld, posts: Pick<PostArea, "groupRecord">): ExtraGroups {
  // Later spreads win, so the cleared values must follow the copied record. The rights in can stay
  // as copied, and a group returns to them when the viewer leaves it.
  const base: DemoGroup = {
    ...sampleGroup(posts, NEIGHBOURS),
    ...TOP_LEVEL,
    subGroupCount: 0,
    unreadCount: 0,
    isFavourite: false,
    viewerMembership: null,
    pendingCounts: null,
  };
  // Borrowed from the workshop's record for the committee and for groups that the viewer joins.
  const memberCan = sampleGroup(posts, WORKSHOP).can;

  const committee: DemoGroup = {
    ...base,
    ...COMMITTEE,
    ...described("Vi bestiller frø og løg, tegner bedene og finder på, hvad der skal gro til næste år."),
    privacyLevel: "secret_group",
    memberCount: 9,
    coverImageUrl: null,
    baseLocation: "postnummer:2200",
    viewerMembership: MEMBERSHIP,
    can: memberCan,
    createdAt: minutesBefore(world, 30 * DAY_MINUTES),
  };
  const reading = "Vi læser en bog om måneden og mødes over te & kage. Nye læsere er altid velkomne.";
  // The escaped description must come after the spread of described, which could otherwise
  // overwrite it with the plain text.
  const bookClub: DemoGroup = {
    ...base,
    id: 75,
    slug: "bogklubben-vesterbro",
    name: "Bogklubben Vesterbro",
    ...described(reading),
    // The server escapes this form of the description.
    description: reading.replaceAll("&", "&amp;"),
    memberCount: 312,
    coverImageUrl: null,
    baseLocation: "kommune:0101",
    createdAt: minutesBefore(world, 900 * DAY_MINUTES),
  };
  const runners: DemoGroup = {
    ...base,
    id: 76,
    slug: "loebefaellesskabet-amager",
    name: "Løbefællesskabet Amager",
    ...described("Vi løber langs vandet tirsdag og søndag. Ingen løber alene, og alle kommer med hjem."),
    memberCount: 87,
    coverImageUrl: world.picture("cover-loebefaellesskabet-amager", 1200, 400),
    baseLocation: "postnummer:2300",
    createdAt: minutesBefore(world, 5 * DAY_MINUTES),
  };

  const find = (reference: string) =>
    [committee, bookClub, runners].find((group) => isNamed(group, reference));

  return {
    committee,
    bookClub,
    runners,
    handleExtraGroupRequest: firstOf([
      route("GET", "/groups/{group}", ({ group }) => {
        const found = find(group);
        return found ? ok(found) : null;
      }),
      route("any", "/groups/{group}/membership", ({ group }, { method }) => {
        // A reference to any other group gives null, not a refusal.
        const found = find(group);
        if (!found) return null;
        if (method === "DELETE") {
          // Takes back what joining set, and the favourite mark with it. The member count stays
          // the same both ways.
          Object.assign(found, { viewerMembership: null, isFavourite: false, can: base.can });
          return done();
        }
        // Joining twice leaves the same state as joining once. Methods other than PUT and DELETE
        // change nothing.
        if (method === "PUT") Object.assign(found, { viewerMembership: MEMBERSHIP, can: memberCan });
        return ok(null);
      }),
    ]),
  };
}

/**
 * Throws while the groups are being built if the sample lacks the record, so callers can spread
 * the result without a check.
 */
function sampleGroup(posts: Pick<PostArea, "groupRecord">, { slug }: GroupReference): DemoGroup {
  const group = posts.groupRecord(slug);
  if (!group) throw new Error(`The sample has no group ${slug}`);
  return group;
}
