/*
 * Answers the demo's requests for lists of groups: the directory, the groups nearby and those for
 * a newcomer. Apart from the sub-groups of a parent, they come from listed, called anew for each
 * request, so a group just joined or left shows correctly. The only state kept here is the
 * viewer's personal order, which a PUT replaces and the directory applies on request.
 */
import type { GroupReference, NearGroups, WelcomeInfo } from "@/groups/records";
import { done, list, ok } from "../answers";
import type { AreaHandler, DemoGroup, DemoWorld } from "../area";
import type { GroupBook } from "../groupRecords/GroupBook";
import { BOOK_CLUB, CARGO_BIKES, COMMITTEE, NEIGHBOURS, RUNNERS, WORKSHOP } from "../groups";
import { avatarOf, fullName } from "../people";
import { firstOf, route } from "../route";
import { lower, numbersOf, textOf } from "../values";

/** The viewer's groups and the directory, the groups near them, and those that a newcomer is shown. */
export function createGroupLists(world: DemoWorld, book: GroupBook, listed: () => DemoGroup[]): AreaHandler {
  let personalOrder: number[] = [];
  // Groups without a place share the one after the last: with an order of 74, 71, those two get 0
  // and 1, and all others 2. Sorting is stable, so the others keep their sequence.
  const placeOf = ({ id }: DemoGroup) => {
    const index = personalOrder.indexOf(id);
    return index === -1 ? personalOrder.length : index;
  };

  // Gives a list so that a group which is not listed simply drops out where the result is spread
  // or flattened.
  const present = ({ id }: GroupReference) => listed().filter((group) => group.id === id);

  return firstOf([
    route("GET", "/groups", (_, { query }) => {
      // For a parent, only the search text narrows the list; the other filters and the sort are
      // not looked at. A parent that the book does not know gives an empty list, not an error.
      if (query.parent) {
        const named = (group: DemoGroup) => lower(group.name).includes(lower(textOf(query.q)));
        return (
          book.ifKnown(textOf(query.parent), (parent) => list(book.subGroupsOf(parent).filter(named))) ??
          list([])
        );
      }
      // filter makes a new array, so sorting in place does not disturb the source. "personal" has
      // no entry in ORDERS and is first sorted by interest, which then settles the sequence of
      // groups without a place.
      const groups = listed()
        .filter((group) => isWanted(group, query))
        .sort(ORDERS[textOf(query.sort)] ?? byInterest);
      const inOrder = query.sort === "personal" ? groups.sort((a, b) => placeOf(a) - placeOf(b)) : groups;
      return list(inOrder, { hasMore: false, nextCursor: null });
    }),
    route("GET", "/groups/near", () =>
      ok({
        origin: { point: { lat: 55.69, lng: 12.55 }, approximate: true },
        near: [
          ...present(BOOK_CLUB).map((group) => ({ group, distanceM: 2340 })),
          ...present(RUNNERS).map((group) => ({ group, distanceM: 4120 })),
        ],
        inYourArea: present(COMMITTEE),
      } satisfies NearGroups),
    ),
    route("PUT", "/me/group-order", (_, { body }) => {
      personalOrder = numbersOf(body.groupIds);
      return ok(null);
    }),

    route("GET", "/me/welcome", () => {
      return ok({
        inviter: { name: fullName(2), avatar: avatarOf(world, fullName(2), 256) },
        groups: [NEIGHBOURS, CARGO_BIKES, WORKSHOP]
          .flatMap(present)
          .map(({ id, slug, name, privacyLevel, coverImageUrl }) => ({
            id,
            slug,
            name,
            privacyLevel,
            coverImageUrl,
          })),
      } satisfies WelcomeInfo);
    }),
    route("POST", "/me/welcome/seen", done),
  ]);
}

type Order = (a: DemoGroup, b: DemoGroup) => number;

const ORDERS: Record<string, Order> = {
  largest: (a, b) => b.memberCount - a.memberCount,
  // Compares the dates as text, which matches their order in time only while all are written in
  // the same ISO form.
  newest: (a, b) => b.createdAt.localeCompare(a.createdAt),
};

/**
 * Favourites come first; the unread count decides only between groups that are equal in that.
 */
const byInterest: Order = (a, b) =>
  Number(b.isFavourite) - Number(a.isFavourite) || b.unreadCount - a.unreadCount;

/**
 * All four conditions must hold. A secret group passes only for an active member, and asking for
 * "me" leaves out whatever the viewer has not joined.
 */
function isWanted(group: DemoGroup, query: Record<string, unknown>): boolean {
  const isMine = group.viewerMembership?.status === "active";
  return (
    (isMine || (query.member !== "me" && group.privacyLevel !== "secret_group")) &&
    (query.public !== "true" || group.privacyLevel === "public_group") &&
    lower(group.name).includes(lower(textOf(query.q))) &&
    (!query.location || group.baseLocation === query.location)
  );
}
