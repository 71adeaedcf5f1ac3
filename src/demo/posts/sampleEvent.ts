/*
 * Builds the one sample event, with its times set relative to the demo's clock so that it stays
 * ahead of the viewer whenever the demo runs. It is plain data: the counts are written by hand and
 * nothing here works them out. Each call makes a new record.
 */
import type { EventRecord } from "@/events/records";
import type { DemoWorld } from "../area";
import { GARDEN } from "../groups";
import { demoPerson } from "../people";
import { paragraph, styled } from "../richText";
import { DAY_MINUTES, minutesBefore } from "../times";

/**
 * Used for the plain text, the HTML and the blocks, so the three can't drift apart. The answer in
 * `faq` is spelled out in each form instead, and a change there has to be made three times.
 */
const DESCRIPTION = "Vi planter hvidløg, gør bedene klar til vinteren og slutter af med varm suppe til alle.";

export function sampleEvent(world: DemoWorld): EventRecord {
  // `postCount` has to match the two sample posts in the event's discussion. The viewer may reply
  // and write, but not edit or manage.
  return {
    id: 501,
    title: "Arbejdsdag i haven",
    description: DESCRIPTION,
    descriptionHtml: `<p>${DESCRIPTION}</p>`,
    descriptionBlocks: [paragraph(DESCRIPTION)],
    faq: [
      {
        question: "Skal jeg selv tage redskaber med?",
        answer: "Nej, vi har **spader til alle**. Tag gerne et par handsker med.",
        answerHtml: "<p>Nej, vi har <strong>spader til alle</strong>. Tag gerne et par handsker med.</p>",
        answerBlocks: [
          paragraph("Nej, vi har ", styled("strong", "spader til alle"), ". Tag gerne et par handsker med."),
        ],
      },
    ],
    location: "Baggårdsvej 7, 2200 København N",
    locationUrl: null,
    point: null,
    address: null,
    startsAt: minutesBefore(world, -3 * DAY_MINUTES),
    endsAt: null,
    isPrivate: false,
    isPubliclyVisible: true,
    isPublic: false,
    openSignup: false,
    inviteOnly: false,
    requestQuestion: null,
    myAttendanceRequest: null,
    pendingRequestCount: null,
    signupGroup: null,
    capacity: null,
    coverUploadId: null,
    coverUrl: null,
    createdAt: minutesBefore(world, 7 * DAY_MINUTES),
    createdBy: demoPerson(world, 2),
    editors: [],
    hostGroup: { ...GARDEN, imageUrl: null },
    muted: false,
    groups: [GARDEN],
    discussionGroupId: GARDEN.id,
    rsvpSummary: { goingCount: 6, interestedCount: 3, notGoingCount: 0 },
    myRsvp: "going",
    goingAvatars: [demoPerson(world, 2), demoPerson(world, 3)],
    commentCount: 2,
    postCount: 2,
    can: {
      edit: false,
      delete: false,
      manageEditors: false,
      rsvp: true,
      rsvpGoing: true,
      comment: true,
      commentWithAttachment: true,
      readDiscussion: true,
      requestAttendance: false,
      manageAttendance: false,
    },
  };
}
