/*
 * Builds the notifications that the demo starts with. Short samples hold what differs from kind to
 * kind, and sampleNotifications turns each into a full row, adding ids, dates, people and counts.
 * Position matters: nothing sorts the samples, so their order is both the order of the list and
 * the source of the ids. The texts are finished Danish sentences with the names already in them,
 * and the links are what ties a row to a post or an event.
 */
import type { NotificationParams, NotificationRow } from "@/notifications/records";
import type { GroupReference } from "@/groups/records";
import type { DemoWorld } from "../area";
import { GARDEN, WORKSHOP } from "../groups";
import { demoPerson, fullName, PEOPLE, type PersonId } from "../people";
import { NO_SELLING } from "../rules";
import { DAY_MINUTES, dayAndMonth, minutesBefore } from "../times";

interface Sample {
  /**
   * Becomes both the row's notification type and the key of its template.
   */
  type: string;
  /** Its age in minutes. */
  minutes: number;
  /**
   * Shown as it stands. Nothing checks it against actor, others or count, so they have to be kept
   * in step by hand.
   */
  text: string;
  /** `{id}` stands for the row's own id. */
  href: string;
  actor?: PersonId;
  /**
   * The people besides the actor, who must not be repeated here: the number of unique actors is
   * one for the actor plus the length of this list. Row 9001 has actor 3 and others 4 and 5, which
   * makes 3.
   */
  others?: PersonId[];
  /** How many notifications the row stands for. */
  count?: number;
  /**
   * Applies to the whole row. When set, all of its notifications start unread, so row 9001 begins
   * with 4; otherwise the count is 0.
   */
  unread?: boolean;
  group?: GroupReference;
  /**
   * Opening a post marks the unread rows that carry its id here. A row that only links to the
   * post, such as the reply, is left alone.
   */
  postId?: number;
  excerpt?: string;
  /**
   * Merged into the template after the actor's name, so an entry of the same key would win.
   */
  params?: NotificationParams;
}

/**
 * The tests name rows by number, for example 9001 and 9005, so they depend on this start as well
 * as on the order of the samples.
 */
const FIRST_ID = 9000;

const GARDEN_PATH = `/grupper/${GARDEN.slug}`;
const WORKSHOP_PATH = `/grupper/${WORKSHOP.slug}`;
/**
 * The number repeats the post id 3000 that some samples give in postId; the two have to agree.
 */
const POST_PATH = `${GARDEN_PATH}/opslag/3000`;
/**
 * Belongs to event 501, and the dinner below to 502. Rows are matched to an opened event by
 * comparing the whole link, so these links must stay plain, without a fragment at the end.
 */
const WORK_DAY = "«Arbejdsdag i haven»";
const DINNER = "«Fællesspisning i gården»";

/**
 * Built with the same function that sampleNotifications later uses to look for the actor's name in
 * the text, so the spelling matches exactly.
 */
const henrik = fullName(2);
const amina = fullName(3);
const jonas = fullName(4);
const kirstine = fullName(5);
const oliver = fullName(6);

/** One of each kind that the server sends, newest first. */
function samples(yesterday: string): Sample[] {
  // Ages must rise down the list to keep the newest first. The first eight rows lie within 100
  // minutes, and the ninth jumps to 1560, which is 26 hours. New samples are best added at the
  // end, where they leave the existing ids alone.
  return [
    {
      type: "post_created",
      minutes: 3,
      text: `${henrik} skrev et nyt opslag i Fælleshaven`,
      href: POST_PATH,
      actor: 2,
      unread: true,
      group: GARDEN,
      postId: 3000,
      excerpt: "Tak for hjælpen med æblerne i går!",
    },
    {
      type: "reaction",
      minutes: 12,
      text: `${amina}, ${jonas} og 2 andre reagerede på dit opslag`,
      href: POST_PATH,
      actor: 3,
      others: [4, 5],
      count: 4,
      unread: true,
      group: GARDEN,
      postId: 3000,
    },
    {
      type: "reply",
      minutes: 25,
      text: `${jonas} svarede på din kommentar`,
      href: `${POST_PATH}#kommentar-5000`,
      actor: 4,
      unread: true,
      group: GARDEN,
      excerpt: "Min kasse er blevet til æblegrød. Kom forbi med en skål!",
    },
    {
      type: "group_mention",
      minutes: 40,
      text: `${kirstine} nævnte dig i Cykelværkstedet`,
      href: WORKSHOP_PATH,
      actor: 5,
      group: WORKSHOP,
      excerpt: `@${PEOPLE[1].first}, kan du tage nøglen med på torsdag?`,
    },
    {
      type: "co_comment",
      minutes: 55,
      text: `${oliver} kommenterede også et opslag, som du har kommenteret`,
      href: POST_PATH,
      actor: 6,
      group: GARDEN,
    },
    {
      type: "group_comment",
      minutes: 70,
      text: `${henrik} og ${amina} kommenterede i Fælleshaven`,
      href: POST_PATH,
      actor: 2,
      others: [3],
      count: 2,
      group: GARDEN,
    },
    {
      type: "direct_message",
      minutes: 90,
      text: `${henrik} sendte dig en besked`,
      href: "/beskeder/11",
      actor: 2,
    },
    {
      type: "membership_request",
      minutes: 100,
      text: `${oliver} vil gerne være med i Fælleshaven`,
      href: `${GARDEN_PATH}/admin/anmodninger`,
      actor: 6,
      unread: true,
      group: GARDEN,
    },
    {
      type: "event_mention",
      minutes: 1560,
      text: `${amina} nævnte dig i ${WORK_DAY}`,
      href: "/begivenheder/501",
      actor: 3,
    },
    {
      type: "event_created",
      minutes: 1620,
      text: `${jonas} oprettede begivenheden ${WORK_DAY}`,
      href: "/begivenheder/501",
      actor: 4,
    },
    {
      type: "event_reminder",
      minutes: 1680,
      text: `${WORK_DAY} begynder om 1 time`,
      href: "/begivenheder/501",
    },
    {
      type: "event_updated",
      minutes: 1800,
      text: `${WORK_DAY} er blevet opdateret`,
      href: "/begivenheder/501",
    },
    {
      type: "event_cancelled",
      minutes: 1920,
      text: `${DINNER} er aflyst`,
      href: "/begivenheder/502",
    },
    {
      type: "event_rsvp",
      minutes: 2040,
      text: `${kirstine} deltager i ${WORK_DAY}`,
      href: "/begivenheder/501",
      actor: 5,
    },
    {
      type: "event_editor_added",
      minutes: 2100,
      text: `${jonas} har gjort dig til redaktør af ${WORK_DAY}`,
      href: "/begivenheder/501",
      actor: 4,
    },
    {
      type: "event_attendance_requested",
      minutes: 2110,
      text: `${oliver} og ${amina} vil gerne deltage i ${WORK_DAY}`,
      href: "/begivenheder/501",
      actor: 6,
      others: [3],
      count: 2,
    },
    {
      type: "event_attendance_approved",
      minutes: 2120,
      text: `Din anmodning om at deltage i ${DINNER} er godkendt`,
      href: "/begivenheder/502",
    },
    {
      type: "event_attendance_declined",
      minutes: 2130,
      text: "Din anmodning om at deltage i «Cykelreparation for begyndere» er afvist",
      href: "/begivenheder/503",
    },
    {
      type: "event_full",
      minutes: 2160,
      text: `${WORK_DAY} er nu fuldt booket`,
      href: "/begivenheder/501",
    },
    {
      type: "membership_approved",
      minutes: 2400,
      text: "Du er blevet godkendt i Cykelværkstedet",
      href: WORKSHOP_PATH,
      group: WORKSHOP,
    },
    {
      type: "invite_received",
      minutes: 2640,
      text: `${oliver} inviterede dig til Cykelværkstedet`,
      href: "/invitationer/nabo-cykel-72",
      actor: 6,
      group: WORKSHOP,
    },
    {
      type: "invite_accepted",
      minutes: 2880,
      text: `${kirstine} tog imod din invitation til Fælleshaven`,
      href: GARDEN_PATH,
      actor: 5,
      group: GARDEN,
    },
    {
      type: "invitee_joined",
      minutes: 2940,
      text: `${kirstine} kom med på Kavro gennem dit link`,
      href: "/profil/5",
      actor: 5,
    },
    {
      type: "content_flagged",
      minutes: 3120,
      text: "Der er anmeldt indhold i Fælleshaven",
      href: `${GARDEN_PATH}/admin/moderering`,
      group: GARDEN,
    },
    {
      type: "pending_approval",
      minutes: 3360,
      text: "Et nyt opslag venter på godkendelse i Fælleshaven",
      href: `${GARDEN_PATH}/admin/moderering`,
      group: GARDEN,
    },
    {
      type: "dm_report",
      minutes: 3600,
      text: "Der er en ny spamanmeldelse i Fælleshaven",
      href: `${GARDEN_PATH}/admin/spam`,
      group: GARDEN,
    },
    {
      type: "post_rejected",
      minutes: 4320,
      text: `Dit opslag er skjult med henvisning til regel ${NO_SELLING.position}: ${NO_SELLING.title}`,
      href: "/afgoerelser/{id}",
      group: GARDEN,
      postId: 3000,
      excerpt: "Jeg sælger tre poser plantejord, 40 kr. stykket.",
      params: {
        isComment: false,
        removal: "hidden",
        rulePosition: NO_SELLING.position,
        ruleTitle: NO_SELLING.title,
        reviewNote: "Du er velkommen til at skrive det igen, hvis du vil give jorden væk.",
      },
    },
    {
      type: "membership_suspended",
      minutes: 4440,
      text: `Du kan ikke skrive i Fælleshaven før den ${yesterday} klokken 18. Årsag: reklame`,
      href: GARDEN_PATH,
      group: GARDEN,
    },
    {
      type: "membership_suspension_ended",
      minutes: 4560,
      text: "Du kan igen skrive i Cykelværkstedet",
      href: WORKSHOP_PATH,
      group: WORKSHOP,
    },
    {
      type: "media_failed",
      minutes: 4800,
      text: "Videoen i dit opslag i Cykelværkstedet kunne ikke behandles",
      href: WORKSHOP_PATH,
      group: WORKSHOP,
    },
    {
      type: "app_notification",
      minutes: 5100,
      text: "Fælleslån: Boremaskinen, du lånte, skal afleveres i morgen",
      href: "/notifikationer",
    },
    { type: "unknown", minutes: 5400, text: "Du har en ny notifikation", href: "/notifikationer" },
    {
      type: "poll_closed",
      minutes: 6000,
      text: "Afstemningen «Hvornår skal vi holde plantedag?» er slut",
      href: POST_PATH,
      actor: 2,
      group: GARDEN,
    },
  ];
}

export function sampleNotifications(world: DemoWorld): NotificationRow[] {
  // The start time is in milliseconds, so the minutes of a day are multiplied by 60,000. The date
  // goes into the suspension notice, whose end therefore lies a day before the demo starts,
  // whatever the date is.
  const yesterday = dayAndMonth(world.startedAt - DAY_MINUTES * 60_000);
  return samples(yesterday).map((sample, index) => {
    const { type, text, actor, others = [], count = 1, unread = false } = sample;
    // The first sample gets 9000 and the last of the 33 gets 9032. The rejected post is the 27th,
    // so its link becomes /afgoerelser/9026.
    const id = FIRST_ID + index;
    // The name is passed on only when the sentence contains it. The closed poll has Henrik as its
    // actor but does not mention him, so its template gets no actor name.
    const actorName = actor && text.includes(fullName(actor)) ? { actorName: fullName(actor) } : {};
    // The first grouped id is the row's own. The rest are 90,000 plus ten times the id plus k, so
    // row 9001 adds 180011 to 180013. That leaves nine extra ids per row: a count above 10 would
    // run into the ids of the next row. Ids of different rows must not overlap, since marking and
    // deleting find a row by any one of them.
    return {
      id,
      notificationType: type,
      isRead: !unread,
      createdAt: minutesBefore(world, sample.minutes),
      text,
      href: sample.href.replace("{id}", String(id)),
      template: { key: type, params: { ...actorName, ...sample.params } },
      actor: actor ? demoPerson(world, actor) : null,
      otherActors: others.map((other) => demoPerson(world, other)),
      uniqueActorCount: (actor ? 1 : 0) + others.length,
      groupedIds: Array.from({ length: count }, (_, k) => (k === 0 ? id : 90_000 + 10 * id + k)),
      notificationCount: count,
      unreadCount: unread ? count : 0,
      excerpt: sample.excerpt ?? null,
      group: sample.group ?? null,
      groupCoverImageUrl: null,
      postId: sample.postId ?? null,
      commentId: null,
      can: { markRead: true, delete: true },
    };
  });
}
