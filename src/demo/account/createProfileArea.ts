import { created, refused } from "../answers";
import type { AreaHandler, DemoWorld } from "../area";
import type { GroupBook } from "../groupRecords/GroupBook";
import { CLIMATE_GROUP } from "../groups";
import { firstOf, route } from "../route";
import { now } from "../times";
import { textOf } from "../values";
import { createGroupLists } from "./groupLists";
import { createInviteLinks } from "./inviteLinks";
import { createProfiles } from "./profiles";

/** People, the viewer's groups and invitation links, and what they tell the people behind the service. */
export function createProfileArea(world: DemoWorld, book: GroupBook): AreaHandler {
  /** No list shows the climate group, but the viewer can bring people to it. */
  const listed = () => book.all().filter(({ id }) => id !== CLIMATE_GROUP.id);

  return firstOf([
    createGroupLists(world, book, listed),
    createProfiles(world, listed),
    createInviteLinks(world, () => book.all()),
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
