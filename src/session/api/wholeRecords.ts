import { isRecord } from "../isRecord";

/**
 * Screens count on what the types of a record promise. A server that is newer or older than the app may leave a field
 * out, or put something else there: it is given its empty value here, once, before any screen sees it.
 */

/** What a field holds, made from what the answer has there. */
type Field = (value: unknown) => unknown;
type Shape = Readonly<Record<string, Field>>;

const text: Field = (value) => (typeof value === "string" ? value : "");
const textOrNull: Field = (value) => (typeof value === "string" ? value : null);
const count: Field = (value) => (typeof value === "number" ? value : 0);
const countOrNull: Field = (value) => (typeof value === "number" ? value : null);
/** Of nothing but blanks and signs without a width, a name would leave its row empty. */
const UNSEEN = /^[\s\u2800\p{Default_Ignorable_Code_Point}]+$/u;
const nameText: Field = (value) => (typeof value === "string" && !UNSEEN.test(value) ? value : "");
const nameOrNull: Field = (value) => nameText(value) || null;

function oneOf(...known: string[]): Field {
  return (value) => (typeof value === "string" && known.includes(value) ? value : null);
}

function record(shape: Shape): Field {
  return (value) => fill(isRecord(value) ? value : {}, shape);
}

/** Null where there is none, or none that has what makes it one. */
function recordOrNull(shape: Shape, made: (value: Record<string, unknown>) => boolean = () => true): Field {
  return (value) => (isRecord(value) && made(value) ? fill(value, shape) : null);
}

/** What `item` makes nothing of is left out. */
function list(item: Field): Field {
  return (value) => (Array.isArray(value) ? value.map(item).filter((one) => one !== null) : []);
}

/** Texts by their names. */
const texts: Field = (value) =>
  isRecord(value) ? Object.fromEntries(Object.entries(value).map(([name, one]) => [name, text(one)])) : null;

/** Whatever is neither a post nor a comment any more has been removed, by whatever name. */
const shownOrRemoved = (value: unknown) => (value === "post" || value === "comment" ? value : "removed");

const listOrNull: Field = (value) => (Array.isArray(value) ? value : null);

function orMissing(field: Field): Field {
  return (value) => (value === undefined ? undefined : field(value));
}

const sizes = { small: text, medium: text, large: text };
/** Without an id there is nothing that a link could lead to. */
const hasId = ({ id }: Record<string, unknown>) => typeof id === "number";
const person = recordOrNull({ name: nameOrNull, avatar: record(sizes) }, hasId);
const group = { name: nameText, slug: text };
const anyRecord = recordOrNull({});
const rule = recordOrNull({ title: text });
const reaction = recordOrNull({ emoji: text, url: textOrNull, count });
const attachment = recordOrNull({
  filename: text,
  url: textOrNull,
  posterUrl: textOrNull,
  hlsUrl: textOrNull,
  renditions: anyRecord,
});

const poll: Shape = {
  name: text,
  // Left out where it is withheld: as a change of the record, that would leave the old number standing.
  voterCount: countOrNull,
  options: list(recordOrNull({ digest: text, html: text, voters: orMissing(list(person)) })),
  myVotes: list(textOrNull),
  can: record({}),
};

const appCard = recordOrNull({
  app: record({ name: text, logoUrl: textOrNull }),
  badge: recordOrNull({ text, tone: text }),
  title: text,
  subtitle: textOrNull,
  fields: list(recordOrNull({ label: text, value: text })),
  body: textOrNull,
  actions: list(recordOrNull({ id: text, label: text, style: text, confirm: textOrNull })),
  link: recordOrNull({ url: text, label: text }),
});

const attendance: Shape = {
  myRsvp: oneOf("going", "interested", "not_going"),
  rsvpSummary: record({ goingCount: count, interestedCount: count, notGoingCount: count }),
};

const event: Shape = {
  ...attendance,
  title: text,
  location: textOrNull,
  coverUrl: textOrNull,
  createdBy: person,
  hostGroup: recordOrNull(group),
  goingAvatars: list(person),
  groups: list(recordOrNull(group)),
  description: textOrNull,
  descriptionHtml: textOrNull,
  locationUrl: textOrNull,
  address: textOrNull,
  requestQuestion: textOrNull,
  signupGroup: recordOrNull(group),
  can: record({}),
};

/** What a change has taken away is gone from the event's copies too. A post that announces it has less of it. */
const wholeEvent: Shape = {
  ...event,
  faq: list(recordOrNull({ question: text, answer: text, answerHtml: textOrNull, answerBlocks: listOrNull })),
  editors: list(person),
  inviteOnly: (value) => value === true,
  myAttendanceRequest: anyRecord,
};

const writing: Shape = {
  author: person,
  authorAffiliation: recordOrNull(group),
  viaApp: recordOrNull({ name: text, logoUrl: textOrNull }),
  bodyHtml: text,
  bodyMarkdown: orMissing(textOrNull),
  dismissedLinkPreviewUrl: textOrNull,
  attachments: list(attachment),
  reactions: record({ counts: list(reaction), mine: textOrNull }),
  can: record({}),
};

/**
 * By a field that only the whole records of a kind have, or by the fields that only they have together. The server never
 * leaves these out.
 */
const KINDS: readonly (readonly [mark: string | readonly string[], shape: Shape])[] = [
  [
    "topLevelCommentCount",
    {
      ...writing,
      group: record(group),
      broadcast: recordOrNull({ parent: record(group) }),
      title: textOrNull,
      excerpt: text,
      permalink: text,
      polls: list(recordOrNull(poll)),
      event: orMissing(recordOrNull(event, hasId)),
      comments: orMissing(list(anyRecord)),
    },
  ],
  ["parentId", writing],
  // The user's own account.
  ["badges", { avatar: record(sizes), can: record({}) }],
  // As the answer to a vote.
  ["myVotes", poll],
  ["appCard", { appCard: orMissing(appCard) }],
  ["discussionGroupId", wholeEvent],
  // The answer to an answer has these alone.
  ["rsvpSummary", attendance],
  [
    "subGroupCount",
    {
      ...group,
      coverImageUrl: textOrNull,
      ancestors: orMissing(list(recordOrNull(group))),
      parentGroup: recordOrNull(group),
      applicationQuestions: list(textOrNull),
      baseLocation: textOrNull,
      hiddenTabs: listOrNull,
      can: record({}),
    },
  ],
  [
    "participantCount",
    {
      name: nameOrNull,
      avatar: recordOrNull(sizes),
      group: recordOrNull(group),
      participants: list(recordOrNull({ user: person }, ({ user }) => person(user) !== null)),
      lastMessage: recordOrNull({ excerpt: text, author: person }),
      can: record({}),
    },
  ],
  [
    "replyToMessageId",
    {
      author: person,
      importedAuthorName: textOrNull,
      bodyHtml: textOrNull,
      bodyMarkdown: textOrNull,
      replyTo: recordOrNull({ author: person, importedAuthorName: textOrNull, excerpt: text }),
      reactions: list(reaction),
      attachments: list(attachment),
      can: record({}),
    },
  ],
  [
    "uploadedBy",
    {
      title: text,
      filename: text,
      extension: textOrNull,
      url: text,
      uploadedBy: person,
      folder: recordOrNull({ name: text }),
      can: record({}),
    },
  ],
  [
    "isInherited",
    {
      user: person,
      inheritedFrom: recordOrNull(group),
      suspendedUntil: textOrNull,
      applicationAnswers: texts,
      banReason: textOrNull,
      bannedUntil: textOrNull,
      suspensionReason: textOrNull,
      can: record({}),
    },
  ],
  [
    "isAutomatic",
    {
      reason: textOrNull,
      reportedBy: person,
      reportedRule: rule,
      content: recordOrNull(
        {
          state: shownOrRemoved,
          container: record({}),
          removed: orMissing(record({ author: person, title: textOrNull, bodyHtml: text })),
        },
        // Without its text, nothing can be shown.
        ({ state, ...content }) => {
          const kind = shownOrRemoved(state);
          const reported = content[kind];
          return isRecord(reported) && (kind === "removed" || hasId(reported));
        },
      ),
      reportedCopy: recordOrNull({ title: textOrNull, bodyHtml: text }),
      reviewedBy: person,
      reviewNote: textOrNull,
      rule,
      can: record({}),
    },
  ],
  [
    "reportedUser",
    {
      reason: textOrNull,
      reportedUser: person,
      reportedBy: person,
      messages: list(recordOrNull({ text })),
      handledBy: person,
      note: textOrNull,
      can: record({}),
    },
  ],
  ["word", { word: text, can: record({}) }],
  ["lastSentAt", { user: person, email: textOrNull }],
  [["position", "body"], { title: text, body: textOrNull, can: record({}) }],
  [
    ["memberSince", "responseMessage"],
    {
      user: person,
      note: textOrNull,
      responseMessage: textOrNull,
      sharedGroups: recordOrNull({ groups: list(recordOrNull({ name: text })), total: count }),
    },
  ],
  [
    "invitees",
    {
      invitees: list(recordOrNull({ email: text })),
      counts: record({ total: count, attending: count, declined: count, notResponded: count }),
    },
  ],
  [
    "uniqueActorCount",
    {
      groupedIds: listOrNull,
      href: text,
      text,
      template: record({ key: text, params: record({}) }),
      actor: person,
      otherActors: list(person),
      excerpt: textOrNull,
      group: recordOrNull(group),
      can: record({}),
    },
  ],
  ["dailyDigest", { groupOverrides: list(anyRecord) }],
  ["aboutMeOverride", { group: recordOrNull(group), can: record({}) }],
  [
    "groupCount",
    {
      name: nameOrNull,
      firstName: textOrNull,
      lastName: textOrNull,
      bioText: textOrNull,
      baseLocation: textOrNull,
      links: orMissing(list(recordOrNull({ url: text, label: textOrNull }))),
      avatar: record(sizes),
      coverUrl: textOrNull,
      groups: list(recordOrNull({ ...group, coverImageUrl: textOrNull })),
      can: record({}),
    },
  ],
  ["signupCount", { label: textOrNull, groups: list(recordOrNull(group)) }],
  ["lastSiteAdmin", { soleAdminGroups: list(recordOrNull(group)) }],
  ["resultType", { title: text, permalink: text }],
  [
    ["resultType", "groupCoverImageUrl"],
    {
      group: record(group),
      groupCoverImageUrl: textOrNull,
      author: orMissing(person),
      postTitle: textOrNull,
      snippet: recordOrNull({ text, highlights: list(anyRecord) }),
    },
  ],
];

function fill(value: Record<string, unknown>, shape: Shape): Record<string, unknown> {
  for (const name in shape) {
    const held = shape[name]?.(value[name]);
    if (held !== undefined) value[name] = held;
  }
  // A group whose name can't be seen is called by its address.
  if (value.name === "" && typeof value.slug === "string") value.name = value.slug;
  return value;
}

/** By their first mark: looking for each mark in each record takes longer than all else. */
const KINDS_WITH = new Map<string, (typeof KINDS)[number][]>();
for (const kind of KINDS) {
  const [first = ""] = [kind[0]].flat();
  KINDS_WITH.set(first, [...(KINDS_WITH.get(first) ?? []), kind]);
}

/** Only in rows about somebody: without them, there is neither something to show nor a name for the row. */
const ABOUT_SOMEBODY = ["isInherited", "responseMessage"];

function isAboutNobody(value: unknown): boolean {
  return isRecord(value) && value.user === null && ABOUT_SOMEBODY.some((mark) => mark in value);
}

/** Changes the parsed JSON of an answer, which nobody else has yet, so that its records are whole. */
export function makeWhole(value: unknown): void {
  if (Array.isArray(value)) {
    value.forEach(makeWhole);
    for (let at = value.length - 1; at >= 0; at--) if (isAboutNobody(value[at])) value.splice(at, 1);
    return;
  }
  if (!isRecord(value)) return;
  for (const name of Object.keys(value)) {
    KINDS_WITH.get(name)?.forEach(([mark, shape]) => {
      if (typeof mark === "string" || mark.every((field) => field in value)) fill(value, shape);
    });
  }
  Object.values(value).forEach(makeWhole);
}
