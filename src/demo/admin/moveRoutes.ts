/*
 * Offers the places a group can move to, previews a move and carries it out. Apart from the
 * audience preview, the routes go through move, which has the book check that the viewer runs the
 * group and then resolves the target. The list of offered targets is also the test for an accepted
 * one, so the two can't disagree.
 */
import type { MovePreview } from "@/admin/records";
import type { AudiencePreview, GroupChange } from "@/groups/records";
import { list, ok, refused } from "../answers";
import type { AreaHandler, DemoAnswer, DemoGroup, DemoWorld } from "../area";
import type { GroupBook } from "../groupRecords/GroupBook";
import type { HeldGroup } from "../groupRecords/heldGroup";
import { makePerson } from "../people";
import { route } from "../route";
import { lower, textOf } from "../values";

/** Moves a group that the viewer runs to another place in the hierarchy, and tells beforehand what that changes. */
export function moveRoutes(world: DemoWorld, book: GroupBook): AreaHandler[] {
  // The same two people and counts for whichever group is asked about.
  const audiencePreview: AudiencePreview = {
    removed: [
      { user: makePerson(world, 9101, "Freja Winther"), status: "active" },
      { user: makePerson(world, 9102, "Malik Olsen"), status: "pending" },
    ],
    removedCount: 2,
    descendantRemovedCount: 1,
    withdrawnInviteCount: 0,
    actorRemoved: false,
  };

  /** Where the group could be moved. */
  function targetsFor({ id }: DemoGroup): DemoGroup[] {
    const isThere = (target: DemoGroup) => book.subGroupsOf(target).some((group) => group.id === id);
    // Only top-level groups qualify, so a group's own sub-groups can't become its parent and a
    // moved group ends at depth 2. A target that already has the group is left out.
    return book
      .all()
      .filter(
        (target) => target.can.administer && target.depth === 1 && target.id !== id && !isThere(target),
      );
  }

  /** Answers for a group that the viewer runs and the group it would go under, if any. */
  function move(
    reference: string,
    targetId: unknown,
    answer: (group: DemoGroup, target: DemoGroup | null, held: HeldGroup) => DemoAnswer,
  ): DemoAnswer | null {
    return book.ifRun(reference, (group, held) => {
      // No target is a valid choice and means the top level. The move-targets route passes null
      // just to have the group checked.
      if (!targetId) return answer(group, null, held);
      // The id may come as text from a query, so "79" has to become 79 to match.
      const target = targetsFor(group).find(({ id }) => id === Number(targetId));
      if (target) return answer(group, target, held);
      const message = "Gruppen findes ikke.";
      return refused(422, "validationFailed", message, [
        { path: ["parentGroupId"], code: "notFound", message },
      ]);
    });
  }

  return [
    route("any", "/groups/{group}/audience-preview", ({ group }) =>
      book.ifRun(group, () => ok(audiencePreview)),
    ),
    route("any", "/groups/{group}/move-targets", ({ group: reference }, { query }) =>
      move(reference, null, (group) =>
        list(targetsFor(group).filter(({ name }) => lower(name).includes(lower(textOf(query.q))))),
      ),
    ),
    route("GET", "/groups/{group}/move-preview", ({ group: reference }, { query }) =>
      move(reference, query.parentGroupId, (_, target) =>
        ok({
          audience: target ? "open" : null,
          removedCount: 1,
          actorRemoved: false,
        } satisfies MovePreview),
      ),
    ),
    route("POST", "/groups/{group}/move", ({ group: reference }, { body }) =>
      move(reference, body.parentGroupId, (group, target, held) => {
        // Left out of the body, the level stays the group's own. It counts only for a move to the
        // top level and isn't passed on under a parent.
        const { privacyLevel = group.privacyLevel }: GroupChange = body;
        return ok(
          book.change(
            held,
            target
              ? { parentId: target.id, audience: "open" }
              : { parentId: null, audience: null, privacyLevel },
          ),
        );
      }),
    ),
  ];
}
