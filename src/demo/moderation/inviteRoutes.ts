/*
 * Answers requests about invitations by changing the invites and the link kept on a group's desk.
 * Routes under a group's path are given their desk; the others have just an id and search the
 * opened desks for the one that holds it. Ids must therefore be unique across groups, not only
 * within one.
 */
import type { GroupInvite } from "@/admin/records";
import type { Person } from "@/session/records";
import { created, done, list, missing, ok, refused } from "../answers";
import type { AreaHandler, DemoWorld } from "../area";
import { demoPerson, isPersonId } from "../people";
import { route } from "../route";
import { now } from "../times";
import { textOf } from "../values";
import { type Desks, LAST_PAGE } from "./Desks";
import { outsiders } from "./sampleDesk";

/** Invitations to a group: to one person each, or by a link that anybody can use. */
export function inviteRoutes(world: DemoWorld, desks: Desks): AreaHandler[] {
  const viewer = demoPerson(world, 1);
  const { nanna } = outsiders(world);
  // Shared by all groups. It follows the samples 400 and 401 on the garden's desk.
  let nextInviteId = 402;

  function invitedUser(userId: number): Person | null {
    // Nanna is tested for first, being an outsider and not one of the demo's people. The viewer
    // and unknown ids give null, and the invitation then goes by email.
    if (userId === nanna.id) return nanna;
    return isPersonId(userId) && userId !== viewer.id ? demoPerson(world, userId) : null;
  }

  return [
    desks.route("any", "/invites", (desk, { method, body }) => {
      if (method === "GET") return list(desk.invites, LAST_PAGE);
      const user = invitedUser(Number(body.userId));
      // Only active members are refused. Somebody who waits, or was banned or expelled, can be
      // invited.
      if (user && desk.members.some((row) => row.user.id === user.id && row.status === "active")) {
        return refused(409, "conflict", `${user.name} er allerede medlem af gruppen.`);
      }
      const createdAt = now(world);
      const invite: GroupInvite = {
        id: nextInviteId++,
        groupId: desk.groupId,
        user,
        email: user ? null : textOf(body.email),
        invitedBy: viewer,
        createdAt,
        lastSentAt: createdAt,
      };
      // Put in front, as the desk keeps the latest first.
      desk.invites = [invite, ...desk.invites];
      return created(invite);
    }),
    route("DELETE", "/invites/{id}", ({ id }) => {
      const desk = desks.find(({ invites }) => invites.some((invite) => invite.id === id));
      if (!desk) return missing();
      desk.invites = desk.invites.filter((invite) => invite.id !== id);
      return done();
    }),
    route("POST", "/invites/{id}/{action}", ({ id, action }) => {
      const desk = desks.find(({ invites }) => invites.some((invite) => invite.id === id));
      if (!desk) return missing();
      // The address is made from the id each time and isn't stored.
      if (action === "link") return ok({ url: `${world.origin}/invitationer/nabo-${id}` });
      return action === "resend" ? ok(desk.invites.find((invite) => invite.id === id)) : null;
    }),

    desks.route("any", "/invite-link", (desk, { method }) => {
      const isSample = desk === desks.garden;
      if (method === "POST") {
        // A second POST keeps the link that is there, with its id, time and count.
        desk.inviteLink ??= {
          id: isSample ? 1 : desk.groupId,
          groupId: desk.groupId,
          createdBy: viewer,
          createdAt: now(world),
          joinCount: isSample ? 3 : 0,
        };
      }
      return ok(desk.inviteLink);
    }),
    route("DELETE", "/invite-links/{id}", ({ id }) => {
      const desk = desks.find(({ inviteLink }) => inviteLink?.id === id);
      if (desk) desk.inviteLink = null;
      // Also the answer when no desk has the link, so deleting it twice does no harm.
      return done();
    }),
  ];
}
