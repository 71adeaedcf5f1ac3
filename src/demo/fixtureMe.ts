/*
 * Builds the record of person 1 as the viewer's own account.
 */
import type { Me } from "@/session/records";
import type { DemoWorld } from "./area";
import { avatarOf, fullName } from "./people";

/** The account that a demo runs as. */
export function fixtureMe(world: Pick<DemoWorld, "storeShots" | "picture">): Me {
  // Name and avatar both derive from fullName(1), so they stay in step; with storeShots set, the
  // experiment list is empty.
  return {
    id: 1,
    name: fullName(1),
    email: "maja@kavro.example",
    avatar: avatarOf(world, fullName(1), 256),
    badges: { unreadNotificationCount: 0, unreadConversationCount: 0 },
    can: { administerSite: false, invite: true },
    enabledExperiments: world.storeShots ? [] : ["news"],
  };
}
