import type { GroupReference } from "@/groups/records";
import { created, refused } from "../answers";
import type { AreaHandler, DemoGroup, DemoWorld, PostArea } from "../area";
import { CLIMATE_GROUP, GROUPS, readGroup } from "../groups";
import { firstOf, route } from "../route";
import { now } from "../times";
import { textOf } from "../values";
import { createExtraGroups } from "./extraGroups";
import { createGroupLists } from "./groupLists";
import { createInviteLinks } from "./inviteLinks";
import { createProfiles } from "./profiles";

/** People, the viewer's groups and invitation links, and what they tell the people behind the service. */
export function createProfileArea(
  world: DemoWorld,
  posts: Pick<PostArea, "groupRecord">,
  createdGroups: () => DemoGroup[],
): AreaHandler {
  const extra = createExtraGroups(world, posts);
  const listed = [...GROUPS, extra.committee, extra.bookClub, extra.runners];

  /** The groups as their own pages show them; deleted ones are gone. */
  const present = (groups: GroupReference[]) => groups.flatMap(({ slug }) => readGroup(world, slug) ?? []);
  /** Every group that a list may show. */
  const candidates = () => present([...listed, ...createdGroups()]);

  return firstOf([
    createGroupLists(world, candidates, extra),
    extra.handleExtraGroupRequest,
    createProfiles(world, candidates),
    // No list shows the climate group, but the viewer can bring people to it.
    createInviteLinks(world, () => [...candidates(), ...present([CLIMATE_GROUP])]),
    route("POST", "/feedback", (_, { body }) => {
      const message = textOf(body.message).trim() || null;
      const imageUploadIds = Array.isArray(body.imageUploadIds) ? body.imageUploadIds : [];
      const voiceUploadId = body.voiceUploadId ?? null;
      if (message === null && imageUploadIds.length === 0 && voiceUploadId === null) {
        return refused(422, "bodyEmpty", "bodyEmpty");
      }
      return created({ id: 1, createdAt: now(world), message, imageUploadIds, voiceUploadId });
    }),
  ]);
}
