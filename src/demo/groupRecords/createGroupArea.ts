/*
 * Reads, changes and deletes a group, and lets the viewer join, leave, favourite and visit it.
 * GroupBook owns the state: `about` looks a group up there and hands a callback both the full
 * record, for checking rights, and the held one, for writing. Rights and counts are worked out
 * again at each reading, so a write needs no further update. A callback that returns null
 * declines, which the viewer sees as a missing group.
 */
import type { GroupChange } from "@/groups/records";
import { done, missing, ok, refused } from "../answers";
import type { AreaHandler, DemoAnswer, DemoGroup, DemoWorld } from "../area";
import { described } from "../description";
import { polled } from "../posts/polled";
import { firstOf, route } from "../route";
import { now } from "../times";
import type { GroupBook } from "./GroupBook";
import { type HeldGroup, membership } from "./heldGroup";
import { uploadedCover } from "./newGroups";

const EMOJI_SETTINGS = ["customEmojisEnabled", "customEmojisWhoCanAdd"];
/**
 * These are the fields that an administrator may send. One that isn't listed here makes the whole
 * PATCH decline, so a new setting must be added.
 */
const SETTINGS = [
  ...EMOJI_SETTINGS,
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
  "moderationMode",
];

/** A group's record, its settings, and the viewer's own place in it. */
export function createGroupArea(world: DemoWorld, book: GroupBook): AreaHandler {
  function change(group: DemoGroup, held: HeldGroup, body: Record<string, unknown>): DemoAnswer {
    // The upload id and the confirmation are taken out because the record doesn't hold them; the
    // remaining fields are written to the held group as they are.
    const { coverImageUploadId, confirmRemovals, ...fields }: GroupChange = body;
    // Only a switch to "members_only" needs confirming. The refusal comes before anything is
    // written, and the same request with confirmRemovals set goes through.
    if (fields.audience === "members_only" && group.audience !== "members_only" && !confirmRemovals) {
      return refused(
        409,
        "audienceChangeRemovesMembers",
        "Nogle medlemmer er ikke med i overgruppen. Se hvem, før du ændrer det.",
      );
    }
    // The order matters: what `described` returns must come after the raw fields to replace them.
    // An undefined description or cover id leaves the stored one alone, while a null cover id
    // clears the cover.
    return ok(
      book.change(held, {
        ...fields,
        ...(fields.description !== undefined && described(fields.description)),
        ...(coverImageUploadId !== undefined && uploadedCover(world, coverImageUploadId)),
      }),
    );
  }

  /** Answers for any group that the demo holds. What it declines isn't there for the viewer. */
  const about = (...asked: Parameters<GroupBook["ifKnown"]>) => book.ifKnown(...asked) ?? missing();

  return firstOf([
    route("GET", "/groups/{group}", ({ group: reference }) =>
      // The groups nearby have a path of the same form.
      reference === "near" ? null : about(reference, (group) => polled(group)),
    ),
    route("PATCH", "/groups/{group}", ({ group: reference }, { body }) =>
      about(reference, (group, held) => {
        // The settings of custom emojis can be tried in any group.
        const open = group.can.administer ? SETTINGS : EMOJI_SETTINGS;
        // A single field outside the open ones declines the whole change, so nothing is saved by
        // halves.
        return Object.keys(body).every((field) => open.includes(field)) ? change(group, held, body) : null;
      }),
    ),
    route("DELETE", "/groups/{group}", ({ group: reference }) =>
      about(reference, (group, held) => {
        if (!group.can.administer) return null;
        // Sub-groups hold their parent by id and would lose their place if it went first.
        if (group.subGroupCount > 0) {
          const message = "Slet eller flyt gruppens undergrupper, før du sletter gruppen.";
          return refused(422, "unprocessable", message);
        }
        // The book remembers the deleted group, so later requests for it get GONE and not the
        // answer for an unknown one.
        book.delete(held);
        return ok(null);
      }),
    ),

    route("PUT", "/groups/{group}/membership", ({ group: reference }) =>
      about(reference, (_, held) => {
        // Joining twice, or again while an application waits, changes nothing and doesn't count
        // the viewer twice.
        if (held.viewerMembership) return polled(null);
        const status = held.requiresApproval ? "pending" : "active";
        held.viewerMembership = membership("member", { status });
        // A pending applicant isn't counted. Leaving mirrors this below, so the count comes out
        // even.
        if (status === "active") held.memberCount += 1;
        return polled(null);
      }),
    ),
    route("PATCH", "/groups/{group}/membership", ({ group: reference }, { body }) => {
      // The same path has a switch for whoever runs the group, which stands with its members.
      if ("notifyOnFlags" in body) return null;
      const { isFavourite, hasVisited } = body;
      return about(reference, (_, held) => {
        const own = held.viewerMembership;
        // Without a membership there is nowhere to keep a favourite, so the wish is dropped
        // without an error.
        if (own && typeof isFavourite === "boolean") held.viewerMembership = { ...own, isFavourite };
        // The book passes this time on when it counts what is unread.
        if (hasVisited === true) held.visitedAt = now(world);
        return polled(null);
      });
    }),
    route("DELETE", "/groups/{group}/membership", ({ group: reference }) =>
      about(reference, (_, held) => {
        // A founder can't leave: the request is declined and answers 404.
        if (held.isFounder) return null;
        // This has to read the status before the next line clears it. Withdrawing a pending
        // application leaves the count as it is.
        if (held.viewerMembership?.status === "active") held.memberCount -= 1;
        held.viewerMembership = null;
        return done();
      }),
    ),
  ]);
}
