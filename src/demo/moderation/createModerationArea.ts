import { dataOf, ok } from "../answers";
import type { AreaHandler, DemoAnswer, DemoGroup, DemoWorld } from "../area";
import { GARDEN, isNamed } from "../groups";
import { firstOf, route } from "../route";
import { byStatus, Desks } from "./Desks";
import { inviteRoutes } from "./inviteRoutes";
import { memberRoutes } from "./memberRoutes";
import { reportRoutes } from "./reportRoutes";

/**
 * The members and the moderation of the groups that the viewer runs. `askLater` asks the areas after this one, which
 * hold the rest of the garden group.
 */
export function createModerationArea(world: DemoWorld, askLater: AreaHandler): AreaHandler {
  const desks = new Desks(world);
  let moderationMode: unknown = "flag_mode";

  /** The garden group, with what waits for its moderators. */
  function readGarden(path: string): DemoAnswer | null {
    const answer = askLater({ method: "GET", path });
    const record = dataOf<DemoGroup>(answer);
    if (!record) return answer;
    const { members, flags, reports } = desks.garden;
    const pendingCounts = record.pendingCounts && {
      requests: byStatus(members, "pending").length,
      flags: byStatus(flags, "pending").length,
      spamReports: byStatus(reports, "pending").length,
    };
    return ok({ ...record, moderationMode, pendingCounts });
  }

  return firstOf([
    route("GET", "/groups/{group}", ({ group }, { path }) =>
      isNamed(GARDEN, group) ? readGarden(path) : null,
    ),
    route("PATCH", "/groups/{group}", ({ group }, { path, body }) => {
      if (!isNamed(GARDEN, group) || Object.keys(body).join() !== "moderationMode") return null;
      moderationMode = body.moderationMode;
      return readGarden(path);
    }),
    ...memberRoutes(world, desks),
    ...reportRoutes(world, desks),
    ...inviteRoutes(world, desks),
  ]);
}
