/*
 * Joins the member, report and invitation routes into one handler over a single Desks. The two
 * counting functions read the same desks, so a group's numbers follow what the routes have
 * decided.
 */
import type { AreaHandler, DemoWorld } from "../area";
import type { GroupCounts } from "../groupRecords/GroupBook";
import { firstOf } from "../route";
import { Desks } from "./Desks";
import { inviteRoutes } from "./inviteRoutes";
import { memberRoutes } from "./memberRoutes";
import { reportRoutes } from "./reportRoutes";

export interface ModerationArea extends Pick<GroupCounts, "waitingIn" | "addedMembersOf"> {
  handleModerationRequest: AreaHandler;
}

/** The members and the moderation of the groups that the viewer runs. */
export function createModerationArea(world: DemoWorld): ModerationArea {
  const desks = new Desks(world);
  return {
    handleModerationRequest: firstOf([
      ...memberRoutes(world, desks),
      ...reportRoutes(world, desks),
      ...inviteRoutes(world, desks),
    ]),
    // Wrapped in a function because the method, passed on by itself, would lose the desks it
    // belongs to.
    waitingIn: (group) => desks.waitingIn(group),
    addedMembersOf: (group) => desks.addedMembersOf(group),
  };
}
