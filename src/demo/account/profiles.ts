/*
 * Answers for people's profiles from one table of texts, which each call of createProfiles builds
 * anew and keeps in its closure beside the set of blocked ids. A read joins a person's texts with
 * the groups that candidates() returns at that moment. Person 1 is the viewer: the /me routes
 * replace that entry as a whole, and the next read picks it up. Blocking touches only the set,
 * from which a profile's rights are worked out.
 */
import type { Profile, ProfileLink } from "@/profile/records";
import type { GroupReference, MemberRole } from "@/groups/records";
import type { PictureSizes, PlaceToken } from "@/session/records";
import { done, missing, ok, refused } from "../answers";
import type { AreaHandler, DemoGroup, DemoWorld } from "../area";
import { uploadedPicture } from "../attachments";
import { fixtureMe } from "../fixtureMe";
import { COMMITTEE, GARDEN, NEIGHBOURS, WORKSHOP } from "../groups";
import { avatarOf, fullName, isPersonId, PEOPLE, type PersonId } from "../people";
import { firstOf, route } from "../route";
import { DAY_MINUTES, instant, now } from "../times";
import { recordsOf, textOf, textOrNull } from "../values";

interface ProfileText {
  firstName: string;
  lastName: string;
  bioText: string | null;
  baseLocation: PlaceToken | null;
  verified: boolean;
  /** The picture behind the name. */
  cover: string | null;
  /**
   * Pairs of a group and the person's role in it. The slug alone is used to look the group up.
   */
  groups: [GroupReference, MemberRole][];
  links: ProfileLink[];
  /** The pictures that the viewer has uploaded. */
  avatarUpload?: number;
  coverUpload?: number;
}

function named(id: PersonId) {
  return { firstName: PEOPLE[id].first, lastName: PEOPLE[id].last };
}

function sampleProfiles(): Record<PersonId, ProfileText> {
  // Spread first in each entry, so that what a person has of their own wins. It has no groups, so
  // each entry must name them. The links array is shared by those who set none: replace it, don't
  // push to it.
  const plain = { bioText: null, baseLocation: null, verified: false, cover: null, links: [] };
  return {
    1: {
      ...plain,
      ...named(1),
      bioText: "Altid jord under neglene og en pose frø i lommen.",
      baseLocation: "postnummer:2200",
      cover: "profil-1",
      groups: [
        [GARDEN, "admin"],
        [WORKSHOP, "member"],
        [COMMITTEE, "member"],
      ],
      links: [{ url: "https://altanhaven.example/", label: "Min altanhave" }],
    },
    2: {
      ...plain,
      ...named(2),
      bioText: "Bager surdejsbrød og holder styr på nøglerne til skuret.",
      baseLocation: "kommune:0101",
      verified: true,
      cover: "have-om-morgenen",
      groups: [
        [GARDEN, "admin"],
        [WORKSHOP, "moderator"],
      ],
    },
    3: { ...plain, ...named(3), groups: [[GARDEN, "member"]] },
    4: {
      ...plain,
      ...named(4),
      bioText: "Far til to og ejer af lidt for mange skruetrækkere.",
      baseLocation: "postnummer:2300",
      verified: true,
      groups: [
        [GARDEN, "member"],
        [NEIGHBOURS, "member"],
      ],
      links: [
        { url: "https://ladcykelbyggeren.example/", label: "Sådan byggede jeg min ladcykel" },
        { url: "https://www.instagram.com/jonas.bech.example/", label: null },
        { url: "https://legepladsvennerne.example/", label: null },
      ],
    },
    5: { ...plain, ...named(5), baseLocation: "kommune:0751", groups: [[WORKSHOP, "member"]] },
    6: {
      ...plain,
      ...named(6),
      bioText: "Løber langt, presser most og låner gerne sin stige ud.",
      groups: [[GARDEN, "moderator"]],
    },
  };
}

/** People's profiles, the viewer's changes to their own, and whom they have blocked. */
export function createProfiles(world: DemoWorld, candidates: () => DemoGroup[]): AreaHandler {
  const texts = sampleProfiles();
  const blocked = new Set<number>();
  const me = fixtureMe(world);

  function nameOf(id: PersonId): string {
    const { firstName, lastName } = texts[id];
    // An empty part is dropped before joining, so a lone last name gets no leading space. With
    // both names cleared, person 1 becomes "Bruger 1".
    return [firstName, lastName].filter(Boolean).join(" ") || `Bruger ${id}`;
  }

  function avatarFor(id: PersonId): PictureSizes {
    const { avatarUpload } = texts[id];
    // An upload id of 0 counts as no upload, just like a missing one.
    if (!avatarUpload) return avatarOf(world, fullName(id), 256);
    const picture = uploadedPicture(world, avatarUpload, 256, 256);
    return { small: picture, medium: picture, large: picture };
  }

  function profileOf(id: PersonId) {
    const text = texts[id];
    const daysAgo = (days: number) => instant(world.now() - days * DAY_MINUTES * 60_000);
    const known = candidates();
    // A group that candidates() doesn't have yields an empty array, which flatMap drops. So
    // groupCount matches the list in the answer, not the person's texts.
    const groups = text.groups.flatMap(([{ slug }, role]) => {
      const group = known.find((candidate) => candidate.slug === slug);
      return group
        ? [{ id: group.id, slug, name: group.name, role, coverImageUrl: group.coverImageUrl }]
        : [];
    });
    const isBlocked = blocked.has(id);
    const isOther = id !== 1;
    // The annotation lets the compiler check these fields against Profile. The additional ones are
    // joined on afterwards, since it would refuse unknown fields in this literal.
    const profile: Profile = {
      id,
      name: nameOf(id),
      firstName: text.firstName || null,
      lastName: text.lastName || null,
      avatar: avatarFor(id),
      coverUrl: text.coverUpload
        ? uploadedPicture(world, text.coverUpload, 1600, 500)
        : text.cover && world.picture(text.cover, 1600, 500),
      bioText: text.bioText,
      baseLocation: text.baseLocation,
      links: text.links,
      createdAt: daysAgo(400),
      mitIdVerifiedAt: text.verified ? daysAgo(60) : null,
      groups,
      groupCount: groups.length,
      can: {
        edit: !isOther,
        message: isOther && !isBlocked,
        block: isOther && !isBlocked,
        unblock: isBlocked,
      },
      isBot: false,
    };
    // The server sends these too, but no screen reads them.
    const unread = { postCount: 12, commentCount: 40, hasMoreGroups: false };
    return { ...profile, ...unread, membershipInGroup: null, affiliation: null };
  }

  return firstOf([
    route("GET", "/users/{id}", ({ id }) => (isPersonId(id) ? ok(profileOf(id)) : missing())),

    route("PATCH", "/me", (_, { body }) => {
      // Without an array in the body the present links are used, so a PATCH of the name alone
      // leaves them as they are.
      const links = Array.isArray(body.links) ? recordsOf(body.links).map(savedLink) : texts[1].links;
      // Checked before anything is written: one bad link refuses the whole PATCH, including the
      // names and pictures sent with it.
      if (links.includes(null)) {
        return refused(422, "validationFailed", "Et af dine links er ikke en webadresse.");
      }
      // Only a key that is in the body overwrites, because spreading false adds nothing. An absent
      // bioText stays, while an empty one becomes null. An upload id of null turns into 0 and so
      // removes the upload.
      texts[1] = {
        ...texts[1],
        ...("firstName" in body && { firstName: textOf(body.firstName) }),
        ...("lastName" in body && { lastName: textOf(body.lastName) }),
        ...("bioText" in body && { bioText: textOf(body.bioText) || null }),
        ...("baseLocation" in body && { baseLocation: textOrNull(body.baseLocation) }),
        ...("avatarUploadId" in body && { avatarUpload: Number(body.avatarUploadId) }),
        ...("coverUploadId" in body && { coverUpload: Number(body.coverUploadId) }),
        links: links.filter((link) => link !== null),
      };
      // Built after the entry is replaced, and with name and avatar last, so that the saved values
      // win over those of the fixture.
      return ok({ ...me, name: nameOf(1), avatar: avatarFor(1) });
    }),

    route("POST", "/me/identity-verification/app-flow", () =>
      ok({
        authorizeUrl: "https://test.broker.kavro.example/oauth2/authorize",
        state: "demo.kavro.id",
      }),
    ),
    route("POST", "/me/identity-verification/app-flow/complete", () => {
      // Starting the flow changes nothing; the viewer counts as verified from this call until the
      // DELETE below.
      texts[1] = { ...texts[1], verified: true };
      return ok({ verifiedAt: now(world) });
    }),

    route("DELETE", "/me/identity-verification", () => {
      texts[1] = { ...texts[1], verified: false };
      return done();
    }),

    route("any", "/me/blocks/{id}", ({ id }, { method }) => {
      if (method === "DELETE") {
        blocked.delete(id);
        return done();
      }
      // The id goes in before profileOf runs, so the profile in the answer already has block false
      // and unblock true. A second PUT leaves the set as it was.
      if (method === "PUT") blocked.add(id);
      return ok({ user: isPersonId(id) ? profileOf(id) : null, createdAt: now(world) });
    }),
  ]);
}

/** A link as the server keeps it, or null when it isn't a web address. */
function savedLink({ url, label }: Record<string, unknown>): ProfileLink | null {
  const typed = textOf(url).trim();
  const address = /^https?:\/\//i.test(typed) ? typed : `https://${typed}`;
  try {
    return { url: new URL(address).href, label: textOrNull(label) };
  } catch {
    return null;
  }
}
