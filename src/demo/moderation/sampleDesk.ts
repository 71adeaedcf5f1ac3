/*
 * Builds the starting records of the garden group's moderation desk: members, flags, reported
 * messages, invites and banned words. The people from outside the cast are made once and handed to
 * the builders that need them, so the same person can turn up in several lists. Each builder has a
 * small local function that fills in defaults and lets the entry override them. Times are counted
 * back from the demo world's clock, so the records keep their relative ages whenever the demo is
 * opened.
 */
import type { BannedWord, DmReport, Flag, GroupInvite, Member } from "@/admin/records";
import type { MemberRole } from "@/groups/records";
import type { Post } from "@/posts/records";
import type { Person } from "@/session/records";
import type { DemoWorld } from "../area";
import { GARDEN } from "../groups";
import { makeComment, makePost, NO_COMMENT_ACTIONS } from "../makePost";
import { memberRow } from "../members";
import { demoPerson, gardenBot, makePerson } from "../people";
import { paragraph } from "../richText";
import { NO_SELLING } from "../rules";
import { DAY_MINUTES, HOUR_MINUTES, minutesBefore } from "../times";
import type { Desk } from "./Desks";

/** People who are known only to the garden group's moderators. */
export function outsiders(world: DemoWorld) {
  // These ids must stay clear of the cast's 1 to 6 and of the garden bot's 90, since people are
  // told apart by id.
  return {
    line: makePerson(world, 21, "Line Frandsen"),
    mikkel: makePerson(world, 22, "Mikkel Juhl"),
    nanna: makePerson(world, 23, "Nanna Bruun"),
    torben: makePerson(world, 24, "Torben Lund"),
    camilla: makePerson(world, 25, "Camilla Friis"),
  };
}

type Outsiders = ReturnType<typeof outsiders>;

/** The garden group's desk. */
export function sampleDesk(world: DemoWorld): Desk {
  // Shared on purpose: Nanna is both an invited member and the receiver of invite 400, and Torben
  // is both a banned member and the person reported in 702.
  const people = outsiders(world);
  return {
    groupId: GARDEN.id,
    members: sampleMembers(world, people),
    addedMembers: 0,
    flags: sampleFlags(world),
    reports: sampleReports(world, people),
    invites: sampleInvites(world, people),
    inviteLink: null,
    words: sampleWords(world),
  };
}

function sampleMembers(world: DemoWorld, people: Outsiders): Member[] {
  // A negative number points ahead: ago(-3 * DAY_MINUTES) is three days from now, which gives a
  // suspension that still runs.
  const ago = (minutes: number) => minutesBefore(world, minutes);
  // Ids follow the order of the calls below, from 9100 for the first applicant to 9111 for the
  // last banned member. A row put in the middle shifts the ids of those after it.
  let nextId = 9100;
  const row = (
    user: Person,
    role: MemberRole,
    status: Member["status"],
    fields: Partial<Member> = {},
  ): Member => {
    // The entry's own fields are spread last, so they win over the status and notifyOnFlags given
    // here.
    const member = memberRow(world, GARDEN.id, user, role, {
      id: nextId,
      status,
      notifyOnFlags: true,
      ...fields,
    });
    nextId += 1;
    // Only an active member has a joining date. Applicants, invited people and banned people get
    // null here, whatever memberRow filled in.
    return { ...member, joinedAt: status === "active" ? member.joinedAt : null };
  };
  return [
    row(people.line, "member", "pending", {
      createdAt: ago(45),
      applicationAnswers: {
        "Hvor bor du?": "I nummer 12, lige over for lågen.",
        "Hvad vil du gerne dyrke?": "Jordbær og krydderurter, og gerne sammen med andre.",
      },
    }),
    row(people.mikkel, "member", "pending", {
      createdAt: ago(26 * HOUR_MINUTES),
      applicationAnswers: { "Hvor bor du?": "På Nabostræde, men jeg går forbi hver dag." },
    }),
    row(demoPerson(world, 1), "admin", "active"),
    row(demoPerson(world, 2), "moderator", "active"),
    row(demoPerson(world, 3), "member", "active"),
    row(demoPerson(world, 4), "member", "active"),
    row(demoPerson(world, 5), "member", "active"),
    row(demoPerson(world, 6), "member", "active", {
      suspendedUntil: ago(-3 * DAY_MINUTES),
      suspensionReason: "Gentagne reklamer i tråden om cykelstien",
    }),
    row(gardenBot(world), "member", "active"),
    row(people.nanna, "member", "invited"),
    row(people.torben, "member", "banned", {
      bannedUntil: ago(-10 * DAY_MINUTES),
      banReason: "Grove beskeder til andre medlemmer",
    }),
    row(people.camilla, "member", "banned", { banReason: "Falsk profil" }),
  ];
}

function sampleFlags(world: DemoWorld): Flag[] {
  const ago = (minutes: number) => minutesBefore(world, minutes);
  // The text goes into the HTML as it stands, so it has to be plain words without markup. Posts
  // are dated 32 hours back, which is before the oldest flag here, 604 at 26 hours.
  const postContent = (
    id: number,
    author: Person,
    text: string,
    fields: Partial<Post> = {},
  ): Flag["content"] => ({
    state: "post",
    container: { type: "group" },
    post: makePost(id, GARDEN, author, ago(32 * HOUR_MINUTES), [paragraph(text)], {
      bodyHtml: `<p>${text}</p>`,
      ...fields,
    }),
  });
  // Starts from an open flag that nobody has reviewed. A settled one has to override status,
  // reviewer, time and permissions together, as 604 does, because none of them follows from the
  // others.
  const flag = (id: number, minutes: number, fields: Partial<Flag>): Flag => ({
    id,
    group: GARDEN,
    status: "pending",
    createdAt: ago(minutes),
    reason: null,
    isAutomatic: false,
    reportedBy: null,
    reportedRule: null,
    content: null,
    reportedCopy: null,
    reviewedBy: null,
    reviewedAt: null,
    reviewNote: null,
    rule: null,
    can: { dismiss: true, hidePost: true, deletePost: true },
    ...fields,
  });
  // Used for both the comment as it reads now and the reported copy. The copy adds one more
  // sentence, so a moderator can see what was edited away after the report.
  const comment = "Det var så hyggeligt! Men hvem kørte egentlig af sted med en hel kasse?";

  // Between them the entries cover a member's report, an automatic flag, a comment edited since it
  // was reported, and a settled case. The automatic one, 602, has no reporter, and its text
  // contains "billigt", which is on the list in sampleWords.
  return [
    flag(601, 50, {
      reason: "Det er tredje gang i denne uge, at der bliver solgt noget her.",
      reportedBy: demoPerson(world, 2),
      reportedRule: NO_SELLING,
      content: postContent(
        3015,
        demoPerson(world, 5),
        "Sælger to børnecykler og en barnevogn. Skriv for pris.",
      ),
    }),
    flag(602, 20, {
      isAutomatic: true,
      content: postContent(3990, demoPerson(world, 6), "Få billigt havegrej via mit link, kun i aften!", {
        isHidden: true,
      }),
    }),
    flag(603, 3 * HOUR_MINUTES, {
      reason: "Hænger en nabo ud",
      reportedBy: demoPerson(world, 4),
      content: {
        state: "comment",
        container: { type: "group" },
        comment: makeComment(5001, demoPerson(world, 3), ago(90), {
          bodyHtml: `<p>${comment}</p>`,
          bodyBlocks: [paragraph(comment)],
          can: NO_COMMENT_ACTIONS,
          rootPostId: 3000,
          group: GARDEN,
        }),
      },
      reportedCopy: {
        because: "edited",
        title: null,
        bodyHtml: `<p>${comment} Jeg så godt, at det var dig fra nummer 14, og det er simpelthen for dårligt.</p>`,
      },
    }),
    flag(604, 26 * HOUR_MINUTES, {
      status: "dismissed",
      reason: "Reklame?",
      reportedBy: demoPerson(world, 5),
      content: postContent(3002, demoPerson(world, 6), "Så sker det: Der kommer cykelsti lige forbi haven!"),
      reviewedBy: demoPerson(world, 2),
      reviewedAt: ago(DAY_MINUTES),
      reviewNote: "Det er en nyhed om kvarteret og ikke en reklame.",
      can: { dismiss: false, hidePost: false, deletePost: false },
    }),
  ];
}

function sampleReports(world: DemoWorld, { torben }: Outsiders): DmReport[] {
  const ago = (minutes: number) => minutesBefore(world, minutes);
  // The reported person and the reporter have no default, so the type demands them from each
  // entry. The message count is taken from the array: 2 for report 701 and 1 for 702.
  const report = (
    id: number,
    minutes: number,
    messages: DmReport["messages"],
    fields: Pick<DmReport, "reportedUser" | "reportedBy"> & Partial<DmReport>,
  ): DmReport => ({
    id,
    status: "pending",
    createdAt: ago(minutes),
    reason: null,
    messages,
    messageCount: messages.length,
    handledBy: null,
    handledAt: null,
    note: null,
    can: { resolve: true },
    ...fields,
  });
  // Messages are dated before their report: 701 is 90 minutes old and its messages 130 and 128,
  // while the message in 702 was written ten minutes before the report.
  return [
    report(
      701,
      90,
      [
        { createdAt: ago(130), text: "Hej! Jeg sælger forsikringer til nabopris." },
        { createdAt: ago(128), text: "Skal vi tage et møde i morgen?" },
      ],
      {
        reason: "Hun skriver til alle nye medlemmer om forsikringer.",
        reportedUser: demoPerson(world, 5),
        reportedBy: demoPerson(world, 4),
      },
    ),
    report(702, 4 * DAY_MINUTES, [{ createdAt: ago(4 * DAY_MINUTES + 10), text: "Du kan bare vente dig." }], {
      status: "handled",
      reportedUser: torben,
      reportedBy: demoPerson(world, 2),
      handledBy: demoPerson(world, 2),
      handledAt: ago(3 * DAY_MINUTES),
      note: "Suspenderet i 14 dage",
      can: { resolve: false },
    }),
  ];
}

function sampleInvites(world: DemoWorld, { nanna }: Outsiders): GroupInvite[] {
  // An invite goes either to a known person or to an email address, and the other field is null.
  // The type does not enforce this, so each entry must set both.
  const invite = (id: number, days: number, to: Pick<GroupInvite, "user" | "email">): GroupInvite => {
    // One value serves both dates, which makes each invite look as if it was sent once and never
    // again.
    const createdAt = minutesBefore(world, days * DAY_MINUTES);
    return {
      id,
      groupId: GARDEN.id,
      ...to,
      invitedBy: demoPerson(world, 1),
      createdAt,
      lastSentAt: createdAt,
    };
  };
  return [
    invite(400, 2, { user: nanna, email: null }),
    invite(401, 5, { user: null, email: "soeren@kavro.example" }),
  ];
}

function sampleWords(world: DemoWorld): BannedWord[] {
  const createdAt = minutesBefore(world, 30 * DAY_MINUTES);
  // Gives the ids 800, 801 and 802. The counter for new words in reportRoutes starts at 803, so a
  // fourth word here needs that start moved too. The words are written in alphabetical order
  // because they are not sorted until one is added.
  return ["billigt", "gratis penge", "kursus"].map((word, index) => ({
    id: 800 + index,
    word,
    createdAt,
    can: { delete: true },
  }));
}
