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

function orMissing(field: Field): Field {
  return (value) => (value === undefined ? undefined : field(value));
}

const sizes = { small: text, medium: text, large: text };
/** Without an id there is nothing that a link could lead to. */
const hasId = ({ id }: Record<string, unknown>) => typeof id === "number";
const person = recordOrNull({ name: textOrNull, avatar: record(sizes) }, hasId);
const group = { name: text, slug: text };
const anyRecord = recordOrNull({});
const reaction = recordOrNull({ emoji: text, url: textOrNull, count });
const attachment = recordOrNull({
  filename: text,
  url: textOrNull,
  posterUrl: textOrNull,
  hlsUrl: textOrNull,
  renditions: anyRecord,
});

/** The answers to questions, by the questions' texts. */
const answers: Field = (value) =>
  isRecord(value)
    ? Object.fromEntries(Object.entries(value).filter(([, answer]) => typeof answer === "string"))
    : null;

/** What was reported has a field of its own for each state; all that isn't known is read as removed. */
function isReported({ state, post, comment, removed }: Record<string, unknown>): boolean {
  if (state === "post") return isRecord(post) && hasId(post);
  return state === "comment" ? isRecord(comment) && hasId(comment) : isRecord(removed);
}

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
  can: record({}),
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

/** By a field that only the whole records of a kind have. */
const KINDS: readonly (readonly [mark: string, shape: Shape])[] = [
  [
    "topLevelCommentCount",
    {
      ...writing,
      group: record(group),
      broadcast: recordOrNull({ parent: record(group) }),
      title: textOrNull,
      excerpt: text,
      permalink: text,
      polls: list(anyRecord),
      event: orMissing(recordOrNull(event, hasId)),
      comments: orMissing(list(anyRecord)),
    },
  ],
  ["parentId", writing],
  ["discussionGroupId", event],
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
      can: record({}),
    },
  ],
  [
    "participantCount",
    {
      name: textOrNull,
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
      applicationAnswers: orMissing(answers),
      can: record({}),
    },
  ],
  [
    "isAutomatic",
    {
      reason: textOrNull,
      reportedBy: person,
      content: recordOrNull({ container: record({}) }, isReported),
      reportedCopy: recordOrNull({ title: textOrNull, bodyHtml: text }),
      reviewedBy: person,
      reviewNote: textOrNull,
      can: record({}),
    },
  ],
  [
    "handledBy",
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
  ["resultType", { title: text, permalink: text }],
  [
    "groupCoverImageUrl",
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
  for (const [name, field] of Object.entries(shape)) {
    const held = field(value[name]);
    if (held !== undefined) value[name] = held;
  }
  return value;
}

/** Changes the parsed JSON of an answer, which nobody else has yet, so that its records are whole. */
export function makeWhole(value: unknown): void {
  if (Array.isArray(value)) return value.forEach(makeWhole);
  if (!isRecord(value)) return;
  for (const [mark, shape] of KINDS) if (mark in value) fill(value, shape);
  Object.values(value).forEach(makeWhole);
}
