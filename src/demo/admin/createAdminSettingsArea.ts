import type { GroupCreateBody } from "@/createGroup/records";
import type { GroupChange } from "@/groups/records";
import { created, list, ok, refused } from "../answers";
import type { AreaHandler, DemoAnswer, DemoGroup, DemoWorld, PostArea } from "../area";
import { described } from "../description";
import { CLIMATE_GROUP } from "../groups";
import { firstOf, route } from "../route";
import { lower, textOf } from "../values";
import { type FoundGroup, GONE, GroupBook } from "./GroupBook";
import { GroupRules } from "./GroupRules";
import { moveRoutes } from "./moveRoutes";
import { climateGroup, emptyGroup, firstSubGroup, subGroup, topLevelGroup, uploadedCover } from "./newGroups";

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
/** Of a group that was made here, these too. For the sample's own groups other areas keep them. */
const OWN_SETTINGS = [...SETTINGS, "moderationMode", "customEmojisEnabled", "customEmojisWhoCanAdd"];

export interface AdminSettingsArea {
  handleAdminSettingsRequest: AreaHandler;
  /** The groups that were created in the demo and still exist. */
  createdGroups: () => DemoGroup[];
  withPresentNames: (answer: DemoAnswer) => DemoAnswer;
}

/**
 * The groups that the viewer runs: their settings, rules, sub-groups and place in the hierarchy, and new groups.
 * `askLater` asks the areas after this one, which hold the other groups.
 */
export function createAdminSettingsArea(
  world: DemoWorld,
  posts: Pick<PostArea, "groupRecord">,
  askLater: AreaHandler,
): AdminSettingsArea {
  let lastId = 7399;
  const nextId = () => (lastId += 1);
  const book = new GroupBook(askLater);
  const rules = new GroupRules(world, askLater, nextId);
  const empty = emptyGroup(world, posts);
  book.add(climateGroup(world, empty));

  function create(body: Partial<GroupCreateBody>): DemoGroup {
    const group = topLevelGroup(world, empty, nextId(), body);
    book.add(group);
    for (const wanted of body.subGroups ?? [])
      book.addUnder(group, firstSubGroup(world, group, nextId(), wanted));
    rules.start(group, body.rules ?? []);
    return book.living([group])[0] ?? group;
  }

  function remove(group: DemoGroup): DemoAnswer {
    if (group.subGroupCount > 0) {
      return refused(422, "unprocessable", "Slet eller flyt gruppens undergrupper, før du sletter gruppen.");
    }
    book.delete(group);
    return ok(null);
  }

  function change({ group, isOwn }: FoundGroup, body: Record<string, unknown>): DemoAnswer | null {
    const kept = isOwn ? OWN_SETTINGS : SETTINGS;
    if (!Object.keys(body).every((field) => kept.includes(field))) return null;
    const { coverImageUploadId, confirmRemovals, ...fields }: GroupChange = body;
    if (fields.audience === "members_only" && group.audience !== "members_only" && !confirmRemovals) {
      return refused(
        409,
        "audienceChangeRemovesMembers",
        "Nogle medlemmer er ikke med i overgruppen. Se hvem, før du ændrer det.",
      );
    }
    book.change(group, {
      ...fields,
      ...(fields.description !== undefined && described(fields.description)),
      ...(coverImageUploadId !== undefined && uploadedCover(world, coverImageUploadId)),
    });
    return ok(book.find(group.slug)?.group);
  }

  const handleAdminSettingsRequest = firstOf([
    route("GET", "/groups", (_, { query }) => {
      if (!query.parent) return null;
      const parent = book.find(textOf(query.parent));
      if (parent?.isDeleted) return GONE;
      const search = lower(textOf(query.q));
      return list(
        parent ? book.subGroupsOf(parent.group).filter(({ name }) => lower(name).includes(search)) : [],
      );
    }),
    // The creation form always sends the field: null stands for a group of its own.
    route("POST", "/groups", (_, { body }) =>
      body.parentGroupId
        ? book.ifRun(textOf(body.parentGroupId), ({ group }) =>
            created(book.addUnder(group, subGroup(world, group, nextId(), body))),
          )
        : created(create(body)),
    ),
    route("GET", "/groups/{group}", ({ group: reference }) => {
      const found = reference === "near" ? null : book.find(reference);
      if (found?.isDeleted) return GONE;
      return found && (found.isOwn || found.isChanged) ? ok(found.group) : null;
    }),
    route("PATCH", "/groups/{group}", ({ group }, { body }) =>
      book.ifRun(group, (found) => change(found, body)),
    ),
    route("DELETE", "/groups/{group}", ({ group }) => book.ifRun(group, (found) => remove(found.group))),

    ...moveRoutes(world, book),

    route("any", "/groups/{group}/rules", ({ group }, { method, body }) =>
      book.ifRun(group, (found) => rules.answerList(found.group, method, body)),
    ),
    route("any", "/groups/{group}/rules/{id}", ({ group, id }, { method, body }) =>
      book.ifRun(group, (found) => rules.answerRule(found.group, id, method, body)),
    ),
  ]);

  return {
    handleAdminSettingsRequest,
    createdGroups: () => book.made().filter(({ id }) => id !== CLIMATE_GROUP.id),
    withPresentNames: (answer) => book.withPresentNames(answer),
  };
}
