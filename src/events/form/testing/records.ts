/*
 * Makes complete groups and events for tests out of fixed defaults, with the given fields laid
 * over them. The three ready groups differ in id and openness, and an event stands in `OPEN`
 * unless told otherwise. They can call `group` above its definition because function declarations
 * are hoisted.
 */
import type { EventRecord } from "@/events/records";
import type { OwnGroup } from "../model/publicity";

/** Public, open to the public by the link, and for its members alone. */
export const OPEN = group(1, { privacyLevel: "public_group", allowPublicPosts: true });
/**
 * Stays a private group by default; only the public posts are allowed.
 */
export const LINKED = group(2, { allowPublicPosts: true });
export const CLOSED = group(3, {});

/**
 * The name follows the `id` argument, so an `id` given in `fields` doesn't change it. The user is
 * an active plain member unless `viewerMembership` is replaced as a whole.
 */
export function group(id: number, fields: Partial<OwnGroup>): OwnGroup {
  return {
    id,
    name: `Gruppe ${id}`,
    point: null,
    privacyLevel: "private_group",
    allowPublicPosts: false,
    requiresApproval: false,
    viewerMembership: { status: "active", role: "member", suspendedUntil: null },
    ...fields,
  };
}

/**
 * The fields are merged only at the top level: a `can` or `point` that is given replaces the whole
 * default. `groups` and `discussionGroupId` both name `OPEN`, so a test that moves the event to
 * another group sets the two together.
 */
export function event(fields: Partial<EventRecord> = {}): EventRecord {
  return {
    id: 7,
    title: "Fællesspisning",
    description: "Kom **sulten**, @[12].",
    descriptionHtml: `<p>Kom <strong>sulten</strong>, <a class="mention" data-user-id="12">@Ida Berg</a>.</p>`,
    descriptionBlocks: null,
    faq: [{ question: "Hund?", answer: "Ja, i *snor*.", answerHtml: null, answerBlocks: null }],
    location: "Gården",
    locationUrl: null,
    point: { lat: 55.7, lng: 12.5 },
    address: "Nabostræde 1",
    startsAt: "2026-07-01T16:00:00Z",
    endsAt: "2026-07-01T19:30:00Z",
    capacity: 20,
    coverUrl: null,
    coverUploadId: null,
    isPrivate: false,
    isPublic: false,
    isPubliclyVisible: true,
    openSignup: false,
    signupGroup: null,
    hostGroup: null,
    createdBy: null,
    requestQuestion: null,
    myRsvp: null,
    rsvpSummary: { goingCount: 0, interestedCount: 0, notGoingCount: 0 },
    pendingRequestCount: null,
    goingAvatars: [],
    postCount: 0,
    commentCount: 0,
    groups: [{ id: OPEN.id, slug: "gruppe-1", name: OPEN.name }],
    discussionGroupId: OPEN.id,
    muted: false,
    createdAt: "2026-05-01T10:00:00Z",
    can: {
      edit: true,
      delete: true,
      manageEditors: true,
      rsvp: true,
      rsvpGoing: true,
      comment: true,
      commentWithAttachment: true,
    },
    ...fields,
  };
}
