/*
 * Keeps the viewer's invitation links in memory, newest first, and answers requests to list,
 * create, change and delete them or to get a link's address. Each change puts a new array into
 * links, which all routes read. Samples and new links draw their ids from one counter, so the id
 * of a deleted link is not used again.
 */
import type { PersonalInviteLink } from "@/profile/records";
import type { GroupReference } from "@/groups/records";
import { created, done, ok, refused } from "../answers";
import type { AreaHandler, DemoGroup, DemoWorld } from "../area";
import { COMMITTEE, GARDEN, shortForm, WORKSHOP } from "../groups";
import { firstOf, route } from "../route";
import { DAY_MINUTES, minutesBefore, now } from "../times";
import { numbersOf, textOf } from "../values";

const GONE = refused(404, "not_found", "Ikke fundet");

/** The links with which the viewer brings new people to the service. */
export function createInviteLinks(world: DemoWorld, candidates: () => DemoGroup[]): AreaHandler {
  let nextId = 900;
  // Each call takes the next id, so the three samples get 900, 901 and 902 in the order written.
  const sample = (days: number, signupCount: number, label: string | null, groups: GroupReference[]) => ({
    id: nextId++,
    label,
    groups,
    signupCount,
    notifySignups: true,
    createdAt: minutesBefore(world, days * DAY_MINUTES),
  });
  let links: PersonalInviteLink[] = [
    sample(2, 3, "Naboerne i nr. 14", [GARDEN, COMMITTEE]),
    sample(9, 1, null, [WORKSHOP]),
    sample(30, 0, null, []),
  ];

  const find = (id: number) => links.find((link) => link.id === id);

  return firstOf([
    route("GET", "/me/invite-links", () => ok(links)),
    route("POST", "/me/invite-links", (_, { body }) => {
      const groupIds = numbersOf(body.groupIds);
      // Asked for at each request, because memberships can change in between.
      const mine = candidates().filter(({ viewerMembership }) => viewerMembership?.status === "active");
      // Checked before an id is drawn. An empty list passes and makes a link that recommends no
      // group.
      if (groupIds.some((id) => !mine.some((group) => group.id === id))) {
        return refused(422, "validation_failed", "Du kan kun anbefale grupper, du selv er med i.");
      }
      // Filtering the viewer's groups, not mapping the ids, means that an id sent twice counts
      // once and the groups keep their own order. Notifications are on unless the body says false.
      const link: PersonalInviteLink = {
        id: nextId++,
        label: textOf(body.label).trim() || null,
        groups: mine.filter(({ id }) => groupIds.includes(id)).map(shortForm),
        signupCount: 0,
        notifySignups: body.notifySignups !== false,
        createdAt: now(world),
      };
      links = [link, ...links];
      return created(link);
    }),
    route("any", "/me/invite-links/{id}/link", ({ id }, { method }) => {
      // Comes before the method is looked at, so an unknown id is refused whatever is asked of it.
      if (!find(id)) return GONE;
      return method === "POST" ? ok({ url: `${world.origin}/invitationer/personlig/nabo-${id}` }) : null;
    }),
    route("any", "/me/invite-links/{id}", ({ id }, { method, body }) => {
      const link = find(id);
      if (!link) return GONE;
      if (method === "PATCH") {
        // A changed copy takes the place of the old entry, so the link keeps its position in the
        // list.
        const changed = { ...link, notifySignups: body.notifySignups === true };
        links = links.map((held) => (held === link ? changed : held));
        return ok(changed);
      }
      if (method !== "DELETE") return null;
      links = links.filter((held) => held !== link);
      return done();
    }),
  ]);
}
