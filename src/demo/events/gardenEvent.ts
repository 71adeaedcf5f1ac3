/*
 * Builds event 501 with its texts written out both as HTML and as blocks, laid over the usual
 * values of makeEvent. Its start is set in days from the demo's own clock and not as a fixed date.
 * The guest figures and pictures given here hold until recount replaces them with those that
 * follow from the store's answers.
 */
import type { EventRecord } from "@/events/records";
import type { DemoWorld } from "../area";
import { GARDEN } from "../groups";
import { makeEvent } from "./makeEvent";
import { demoPerson } from "../people";
import { paragraph, styled } from "../richText";
import { dayAt } from "../times";

/**
 * One text serves the plain, HTML and block forms, so they can't drift apart. It goes into the
 * HTML unescaped and must therefore hold no & or <.
 */
const DESCRIPTION = "Vi planter hvidløg, gør bedene klar til vinteren og slutter af med varm suppe til alle.";

export function sampleEvent(world: DemoWorld): EventRecord {
  return makeEvent(world, {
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
    startsAt: dayAt(world, 3, 10),
    isPubliclyVisible: true,
    hostGroup: { ...GARDEN, imageUrl: null },
    groups: [GARDEN],
    rsvpSummary: { goingCount: 6, interestedCount: 3, notGoingCount: 0 },
    myRsvp: "going",
    goingAvatars: [demoPerson(world, 2), demoPerson(world, 3)],
    commentCount: 2,
    postCount: 2,
  });
}
