/*
 * Answers requests about groups from one book that lasts as long as the area does. A route looks
 * its group up by the reference in the path, mostly through `ifRun`, and hands the record found to
 * `change`, `remove`, `move` or the rules. Edits and moves are written to the book, and their
 * answers are read back from it. A null result leaves the request to other areas, while a refusal
 * settles it here.
 */
import type { MovePreview } from "@/admin/records";
import type { GroupCreateBody } from "@/create-group/records";
import type { AudiencePreview, GroupChange, GroupReference } from "@/groups/records";
import { type FoundGroup, GONE, GroupBook } from "./admin/GroupBook";
import { GroupRules } from "./admin/GroupRules";
import {
  CLIMATE_GROUP,
  climateGroup,
  emptyGroup,
  firstSubGroup,
  placeUnder,
  subGroup,
  topLevelGroup,
  uploadedCover,
} from "./admin/newGroups";
import { created, list, ok, refused } from "./answers";
import type { AreaHandler, DemoAnswer, DemoGroup, DemoWorld, PostArea } from "./area";
import { described } from "./description";
import { GARDEN, GROUPS, TOP_LEVEL, WORKSHOP } from "./groups";
import { makePerson } from "./people";
import { firstOf, route } from "./route";
import { lower, textOf } from "./values";

/** The settings of any group that this area keeps. */
const SETTINGS = [
  "name",
  "description",
  "privacyLevel",
  "requiresApproval",
  "applicationQuestions",
  "allowAnonymousPosts",
  "allowPublicPosts",
  "documentsWhoCanUpload",
  "hiddenTabs",
  "baseLocation",
  "point",
  "coverImageUploadId",
  "audience",
  "confirmRemovals",
];
/** Of a sample group, other areas keep these. */
const OWN_SETTINGS = [...SETTINGS, "moderationMode", "customEmojisEnabled", "customEmojisWhoCanAdd"];

/** Two groups of the sample's community that also belong to the climate group. */
const CLIMATE_SUB_GROUPS = [GARDEN, WORKSHOP];

/**
 * Groups come and go while the demo runs, so `createdGroups` works its list out at each call.
 */
export interface AdminSettingsArea {
  handleAdminSettingsRequest: AreaHandler;
  /** The groups that were created in the demo and still exist. */
  createdGroups: () => DemoGroup[];
}

/** The groups that the viewer runs: their settings, rules, sub-groups and place in the hierarchy, and new groups. */
export function createAdminSettingsArea(
  world: DemoWorld,
  posts: Pick<PostArea, "groupRecord">,
): AdminSettingsArea {
  const askLater: AreaHandler = (request) => world.askAreas(request, 1);
  let lastId = 7399;
  // The counter is raised before it is returned, so the first id is 7400. Groups and rules draw on
  // this one sequence, which keeps their new ids apart.
  const nextId = () => (lastId += 1);
  const book = new GroupBook(askLater);
  const rules = new GroupRules(world, askLater, nextId);
  const empty = emptyGroup(world, posts);
  // The climate group enters the book just as a created group does, so `createdGroups` has to
  // filter it out by id.
  book.add(climateGroup(world, empty));

  // One fixed answer for whichever group is asked about. `removedCount` matches the two people in
  // `removed`, so the two have to change together.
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

  /** Answers for a group that the viewer runs, and leaves every other to the areas that know it. */
  function ifRun(reference: string, answer: (found: FoundGroup) => DemoAnswer | null): DemoAnswer | null {
    const found = book.find(reference);
    // Deletion is checked before permission: a deleted group is answered as gone, not passed on as
    // one that the viewer doesn't run.
    if (found?.isDeleted) return GONE;
    return found?.group.can.administer ? answer(found) : null;
  }

  // Finds sub-groups by the parent that each group names, among both the groups made here and the
  // sample groups still living. Nothing stores the list, so a group that has been moved shows up
  // under its new parent at the next call.
  function subGroupsOf({ id }: GroupReference): DemoGroup[] {
    const placed = [...book.made(), ...book.living(GROUPS)].filter(
      ({ parentGroup }) => parentGroup?.id === id,
    );
    // These two belong to the climate group without being found through `parentGroup`, so they are
    // added by hand.
    return id === CLIMATE_GROUP.id ? [...placed, ...book.living(CLIMATE_SUB_GROUPS)] : placed;
  }

  // Makes a top-level group, then its first sub-groups, then its rules. The group must be in the
  // book before `addUnder` places anything beneath it. Without `subGroups` or `rules` in the body,
  // both count as empty lists.
  function create(body: Partial<GroupCreateBody>): DemoGroup {
    const group = topLevelGroup(world, empty, nextId(), body);
    book.add(group);
    for (const wanted of body.subGroups ?? [])
      book.addUnder(group, firstSubGroup(world, group, nextId(), wanted));
    rules.start(group, body.rules ?? []);
    // Reads the group back after the sub-groups were added, and falls back on the record first
    // made if the book lists none.
    return book.living([group])[0] ?? group;
  }

  // A group with sub-groups is refused before anything is touched, so no sub-group loses its
  // parent this way. Otherwise the book drops the group and its parent counts one fewer.
  function remove(group: DemoGroup): DemoAnswer {
    if (group.subGroupCount > 0) {
      return refused(422, "unprocessable", "Slet eller flyt gruppens undergrupper, før du sletter gruppen.");
    }
    book.delete(group);
    book.count(group.parentGroup, -1);
    // The garden and workshop groups are also listed under the climate group, so its count has to
    // fall as well.
    if (CLIMATE_SUB_GROUPS.some(({ id }) => id === group.id)) book.count(CLIMATE_GROUP, -1);
    return ok(null);
  }

  function change({ group, isOwn }: FoundGroup, body: Record<string, unknown>): DemoAnswer | null {
    const kept = isOwn ? OWN_SETTINGS : SETTINGS;
    // A single field outside the list hands the whole request on, so an edit is never half applied
    // here. For example, `name` with `moderationMode` is taken for an own group but passed on for
    // a sample group.
    if (!Object.keys(body).every((field) => kept.includes(field))) return null;
    const { coverImageUploadId, confirmRemovals, ...fields }: GroupChange = body;
    // Only the step from another audience to `members_only` needs consent. The client gets a 409
    // first, and the same request with `confirmRemovals` set goes through.
    if (fields.audience === "members_only" && group.audience !== "members_only" && !confirmRemovals) {
      return refused(
        409,
        "audienceChangeRemovesMembers",
        "Nogle medlemmer er ikke med i overgruppen. Se hvem, før du ændrer det.",
      );
    }
    // Later spreads win, so the fields derived from a description replace the plain ones. The
    // checks are against undefined, not falsiness: a null description or cover is still handled as
    // a change, while an absent one leaves the group's value alone. `confirmRemovals` was taken
    // out above and isn't stored.
    book.change(group, {
      ...fields,
      ...(fields.description !== undefined && described(fields.description)),
      ...(coverImageUploadId !== undefined && uploadedCover(world, coverImageUploadId)),
    });
    return ok(book.find(group.slug)?.group);
  }

  /** Where the group could be moved. */
  function targetsFor({ id }: DemoGroup): DemoGroup[] {
    // Asks the target's own list instead of the group's `parentGroup`, so the climate group is no
    // target for the two groups it lists by hand.
    const isThere = (target: DemoGroup) => subGroupsOf(target).some((group) => group.id === id);
    return book.made().filter((target) => target.depth === 1 && target.id !== id && !isThere(target));
  }

  /** Answers for a group that the viewer runs and the group it would go under, if any. */
  function move(
    reference: string,
    targetId: unknown,
    answer: (group: DemoGroup, target: DemoGroup | null) => DemoAnswer,
  ): DemoAnswer | null {
    return ifRun(reference, ({ group }) => {
      // An absent, null or empty target stands for the top level. The route for move targets
      // passes null too, just to get the check that the viewer runs the group.
      if (!targetId) return answer(group, null);
      // The id may come from a query as text, so it is made a number before comparing. Searching
      // `targetsFor` means that a move is held to the same choices that the client is offered.
      const target = targetsFor(group).find(({ id }) => id === Number(targetId));
      if (target) return answer(group, target);
      const message = "Gruppen findes ikke.";
      return refused(422, "validationFailed", message, { fields: [{ path: ["parentGroupId"], message }] });
    });
  }

  const handleAdminSettingsRequest = firstOf([
    route("GET", "/groups", (_, { query }) => {
      // Without a parent this is some other list of groups. A parent that the book doesn't know
      // gives an empty list, not a 404.
      if (!query.parent) return null;
      const parent = book.find(textOf(query.parent));
      if (parent?.isDeleted) return GONE;
      const search = lower(textOf(query.q));
      return list(parent ? subGroupsOf(parent.group).filter(({ name }) => lower(name).includes(search)) : []);
    }),
    // The creation form always sends the field: null stands for a group of its own.
    route("POST", "/groups", (_, { body }) =>
      body.parentGroupId
        ? ifRun(textOf(body.parentGroupId), ({ group }) =>
            created(book.addUnder(group, subGroup(world, group, nextId(), body))),
          )
        : created(create(body)),
    ),
    route("GET", "/groups/{group}", ({ group: reference }) => {
      // The book isn't asked about `near`, so that path goes on to other areas. A sample group is
      // answered here only once it has been changed; until then its own area does it.
      const found = reference === "near" ? null : book.find(reference);
      if (found?.isDeleted) return GONE;
      return found && (found.isOwn || found.isChanged) ? ok(found.group) : null;
    }),
    route("PATCH", "/groups/{group}", ({ group }, { body }) => ifRun(group, (found) => change(found, body))),
    route("DELETE", "/groups/{group}", ({ group }) => ifRun(group, (found) => remove(found.group))),

    route("any", "/groups/{group}/audience-preview", ({ group }) => ifRun(group, () => ok(audiencePreview))),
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
      move(reference, body.parentGroupId, (group, target) => {
        // The privacy level matters only for a move to the top level, and stays as it was if the
        // body leaves it out. Under a target, the audience becomes `open` instead.
        const { privacyLevel = group.privacyLevel }: GroupChange = body;
        book.change(
          group,
          target ? { ...placeUnder(target), audience: "open" } : { ...TOP_LEVEL, privacyLevel },
        );
        // The old parent loses one and the target gains one. This needs `group` to name its old
        // parent still, even though the book has been changed by now.
        book.count(group.parentGroup, -1);
        book.count(target, 1);
        return ok(book.find(group.slug)?.group);
      }),
    ),

    route("any", "/groups/{group}/rules", ({ group }, { method, body }) =>
      ifRun(group, (found) => rules.answerList(found.group, method, body)),
    ),
    route("any", "/groups/{group}/rules/{id}", ({ group, id }, { method, body }) =>
      ifRun(group, (found) => rules.answerRule(found.group, id, method, body)),
    ),
  ]);

  return {
    handleAdminSettingsRequest,
    createdGroups: () => book.made().filter(({ id }) => id !== CLIMATE_GROUP.id),
  };
}
