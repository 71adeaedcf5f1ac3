/*
 * Sends requests through the whole demo, as a client would, and checks the answers, not the store.
 * Each test gets a new demo with the clock held at `START`, so times can be compared exactly and
 * ids are predictable: the first new post is 3033 and the first new comment 5020. Most
 * expectations rest on the sample content, so adding, removing or moving a sample post can change
 * the numbers here.
 */
import type { NotificationPreferences } from "@/notifications/records";
import type { EventRecord } from "@/events/records";
import type { Group, GroupMemberRow, SearchHit } from "@/groups/records";
import type { Comment, FeedEntry, Poll, Post, ReactionAnswer } from "@/posts/records";
import { dataOf } from "../answers";
import type { DemoRequest } from "../area";
import { createDemo } from "../createDemo";

const START = Date.parse("2026-10-12T12:00:00Z");
let demo: ReturnType<typeof createDemo>;

// The tests write to the demo, so sharing one would let the ids and counts of one test depend on
// those before it.
beforeEach(() => {
  demo = createDemo({ storeShots: false, now: () => START });
});

type Body = DemoRequest["body"];
/**
 * Returns the raw answer with its status, for requests that may be refused; `get` unwraps the data
 * and throws, naming the path, when there is none.
 */
const ask = (method: string, path: string, body?: Body) => demo.handle({ method, path, body });
const get = <Data>(path: string, query: DemoRequest["query"] = {}): Data => {
  const data = dataOf<Data>(demo.handle({ method: "GET", path, query }));
  if (data === null) throw new Error(`${path} has no data`);
  return data;
};
const ids = (rows: { id: number }[]) => rows.map(({ id }) => id);
const feed = () => ids(get<FeedEntry[]>("/feed").map(({ post }) => post));

test("the sample is built in its fixed order", () => {
  expect(feed()).toHaveLength(31);
  expect([feed()[0], feed().at(-1)]).toEqual([3014, 3022]);
  // Post 3022 is last in the feed but first in its group, since only the group's list puts pinned
  // posts on top.
  expect(ids(get<Post[]>("/groups/faelleshaven/posts")).slice(0, 3)).toEqual([3022, 3014, 3032]);

  const thread = get<Comment[]>("/posts/3002/comments");
  expect(ids(thread)).toEqual(Array.from({ length: 12 }, (_, index) => 5004 + index));
  const attachments = [3002, 3006, 3007, 3008, 3011, 3014, 3015].flatMap(
    (id) => get<Post>(`/posts/${id}`).attachments,
  );
  // `sort` without a comparer orders numbers as strings. That works here because the ids all have
  // four digits.
  expect(ids([...attachments, ...(thread[1]?.attachments ?? [])]).sort()).toEqual([
    7000, 7001, 7011, 7012, 7013, 7014, 7015, 7016, 7017, 7018, 7019, 7020, 7025, 7026, 7027, 7028,
  ]);

  const listed = get<FeedEntry[]>("/feed").find(({ post }) => post.id === 3002)?.post;
  expect(listed).toMatchObject({ replyCount: 12, topLevelCommentCount: 9 });
  // The feed entry holds ten of the twelve comments: 5010 and 5015 are left out, though
  // `replyCount` still says 12.
  expect(ids(listed?.comments ?? [])).toEqual([5004, 5005, 5006, 5007, 5008, 5009, 5011, 5012, 5013, 5014]);
  expect(get<Post>("/posts/3010").excerpt).toBe("");
});

test("store screenshots leave out the test posts and the faces, but not by id", () => {
  demo = createDemo({ storeShots: true, now: () => START });
  expect(feed()).toHaveLength(16);
  // The post can still be fetched, but its author's picture is an empty address.
  expect(get<Post>("/posts/3001").author?.avatar.small).toBe("");
  expect(get<Group>("/groups/faelleshaven")).toMatchObject({ parentGroup: null, ancestors: [], depth: 2 });
});

test("joining and leaving decide what a group shows", () => {
  ask("PUT", "/groups/lastcykellauget/membership");
  // Asking to join this group leaves the viewer waiting: they can withdraw the request, but not
  // read, so the posts answer 404 below.
  expect(get<Group>("/groups/lastcykellauget")).toMatchObject({
    viewerMembership: { status: "pending" },
    can: { withdraw: true, readContent: false },
  });
  expect(ask("GET", "/groups/lastcykellauget/posts").status).toBe(404);

  ask("PUT", "/groups/groenne-naboer/membership");
  // Joined by its slug and read back by its number, so both must lead to the same group.
  expect(get<Group>("/groups/70")).toMatchObject({ can: { createPost: true } });

  ask("DELETE", "/groups/faelleshaven/membership");
  expect(get<Group>("/groups/faelleshaven")).toMatchObject({
    viewerMembership: null,
    pendingCounts: null,
    can: { join: true, administer: false },
  });
});

test("a group created in the demo has its own posts and members", () => {
  const body = { name: "Ny gruppe", privacyLevel: "public_group", parentGroupId: null };
  const { slug } = (ask("POST", "/groups", body).body as { data: Group }).data;
  expect(get(`/groups/${slug}/posts`)).toEqual([]);
  ask("POST", `/groups/${slug}/posts`, { bodyMarkdown: "Den første" });
  // The list was empty before, so exactly one id shows that the post landed in this group and that
  // no sample post slipped in.
  expect(ids(get(`/groups/${slug}/posts`))).toEqual([3033]);
  expect(get<GroupMemberRow[]>(`/groups/${slug}/members`).map(({ user }) => user.id)).toEqual([1]);
  expect(ask("GET", "/groups/ukendt/posts").status).toBe(404);
});

test("only a read with the key q gives people to mention", () => {
  const people = (query: DemoRequest["query"]) =>
    get<GroupMemberRow[]>("/groups/cykelvaerkstedet/members", query).map(({ user }) => user.id);
  // The key is present here although its value is undefined, which is not the same as leaving it
  // out as the last case does.
  expect(people({ q: undefined, limit: 6 })).toEqual([1, 2, 3, 4, 5, 6]);
  expect(people({ q: "HO" })).toEqual([1, 6]);
  expect(people({ status: "active", limit: 3 })).toEqual([1, 2, 3]);
});

test("comments: a reply finds its place, and a deletion leaves a trace only where replies hang", () => {
  // The path names comment 5002, not the post, and this alone makes the new comment a reply with
  // depth 1. The text tries a mention and a `<` together: the first must become a link and the
  // second must be escaped.
  const answer = ask("POST", "/posts/5002/comments", { bodyMarkdown: "Enig, @[2|Henrik]! <3" });
  expect(answer).toMatchObject({
    status: 201,
    body: {
      data: {
        id: 5020,
        parentId: 5002,
        depth: 1,
        bodyHtml: '<p>Enig, <a class="mention" data-user-id="2">@Henrik</a>! &lt;3</p>',
      },
    },
  });
  const thread = () => get<Comment[]>("/posts/3000/comments");
  expect(ids(thread())).toEqual([5000, 5001, 5002, 5003, 5020]);
  expect(get<Post>("/posts/3000")).toMatchObject({ replyCount: 5, topLevelCommentCount: 3 });

  // Comment 5002 is deleted twice on purpose: it has a reply, so it stays as removed, and the
  // second request must not lower the count again. With 5000 gone as well, replies go from 5 to 3
  // and top-level comments from 3 to 1.
  for (const id of [5002, 5002, 5000]) ask("DELETE", `/posts/${id}`);
  expect(thread().map(({ id, state }) => [id, state])).toEqual([
    [5001, "comment"],
    [5002, "removed"],
    [5003, "comment"],
    [5020, "comment"],
  ]);
  expect(get<Post>("/posts/3000")).toMatchObject({ replyCount: 3, topLevelCommentCount: 1 });
  expect(ask("PATCH", "/posts/5001", { bodyMarkdown: "Ny tekst" })).toMatchObject({
    status: 200,
    body: { data: { bodyMarkdown: "Ny tekst", editedAt: "2026-10-12T12:00:00.000Z" } },
  });
  // A comment from the sample gets a source to edit too, with the mention written as a plain name.
  expect(get<Comment>("/posts/5011").bodyMarkdown).toMatch(/^Godt fundet, @Oliver Thomsen!/);
});

test("an edited post keeps its pictures, and takes new ones", () => {
  ask("POST", "/groups/faelleshaven/posts", { bodyMarkdown: "Se", attachments: [{ uploadId: 41 }] });
  const [own] = get<Post>("/posts/3033").attachments;
  // Upload 41 is sent again behind the new 42. It must keep its record, id included, with only the
  // position going from 0 to 1.
  ask("PATCH", "/posts/3033", { bodyMarkdown: "Se her", attachments: [{ uploadId: 42 }, { uploadId: 41 }] });
  const after = get<Post>("/posts/3033");
  expect(after).toMatchObject({ excerpt: "Se her", bodyMarkdown: "Se her" });
  expect(after.attachments[1]).toEqual({ ...own, position: 1 });
});

const react = (method: string, emoji?: string) => {
  // PUT carries the emoji in the body, DELETE in the query. DELETE without one leaves it
  // undefined, so the viewer's current reaction is taken back.
  const [body, query] = method === "PUT" ? [{ emoji }] : [undefined, { emoji }];
  return dataOf<ReactionAnswer>(demo.handle({ method, path: "/posts/3002/reaction", body, query }))
    ?.reactions;
};

const vote = (method: string, optionDigests?: string[]) => {
  const poll = dataOf<Poll>(ask(method, "/posts/3013/polls/802/vote", { optionDigests }));
  return [poll?.voterCount, ...(poll?.options.map(({ voteCount }) => voteCount) ?? [])];
};

test("reactions and votes", () => {
  expect(react("PUT", "tomat")).toMatchObject({
    mine: "tomat",
    counts: [{}, {}, { emoji: "tomat", count: 1 }],
  });
  // The viewer can hold several reactions, with `mine` the latest. Taking back 👍 brings its count
  // from 2 to 1 and makes `tomat` current again; removing that one drops its entry, as nobody else
  // used it.
  expect(react("PUT", "👍")).toMatchObject({ mine: "👍", counts: [{}, { count: 2, mine: true }, {}] });
  expect(react("DELETE")).toMatchObject({ mine: "tomat", counts: [{}, { count: 1, mine: false }, {}] });
  expect(react("DELETE", "tomat")).toMatchObject({ mine: null, counts: [{ emoji: "😂" }, { emoji: "👍" }] });

  // The first number is the voters, the rest the options in order. The viewer starts with
  // `bremser` at 3, 4, 1, so the vote moves one from the first to the second, and DELETE removes
  // that one and the voter.
  expect(vote("PUT", ["gear"])).toEqual([5, 2, 5, 1]);
  expect(vote("DELETE")).toEqual([4, 2, 4, 1]);
});

const press = (action: string) => ask("POST", `/posts/3031/card/actions/${action}`);

test("the app card is refused, unanswered or approved", () => {
  expect(press("afvis")).toMatchObject({ status: 409, body: { error: { code: "appRefused" } } });
  expect(press("spoerg")).toMatchObject({ status: 502, body: { error: { code: "appUnavailable" } } });
  // All three buttons must survive both refusals; only the approval below clears them.
  expect(get<Post>("/posts/3031").appCard?.actions).toHaveLength(3);
  press("godkend");
  expect(get<Post>("/posts/3031").appCard).toMatchObject({ actions: [], badge: { text: "Godkendt" } });
});

const search = (q: string, query = {}) => get<SearchHit[]>("/search", { q, ...query });

test("search: short words match only where a word begins", () => {
  const posts = (q: string) => ids(search(q, { types: "posts" }));
  expect(posts("se")).toContain(3014);
  expect(posts("se")).not.toContain(3007);
  expect(posts("drivhus")).toEqual([3007, 3020]);
  expect(
    search("cykel")
      .slice(0, 2)
      .map(({ title }) => title),
  ).toEqual(["Cykelværkstedet", "Lastcykellauget"]);
  expect(search("haven", { inGroup: 72 }).every(({ resultType }) => resultType === "post")).toBe(true);
  expect(ids(search("arbejdsdag", { types: "events" }))).toEqual([501]);

  const long = search("reservedele")[0];
  const snippet = long?.resultType === "post" ? long.snippet : undefined;
  expect(snippet?.text).toMatch(/^… .* …$/);
  // The end is exclusive: 73 minus 62 is 11, the length of "reservedele".
  expect(snippet?.highlights).toEqual([{ start: 62, end: 73 }]);
});

const overrides = () =>
  get<NotificationPreferences>("/me/notification-preferences").groupOverrides.map(({ groupId, muted }) => [
    groupId,
    muted,
  ]);

test("a group's notification settings are replaced and taken back", () => {
  ask("PUT", "/me/notification-preferences/groups/71", { muted: true });
  ask("PUT", "/me/notification-preferences/groups/72", { muted: false });
  expect(overrides()).toEqual([
    [71, true],
    [72, false],
  ]);
  // Set by number and deleted by slug, so both must name group 71. The setting for 72 has to
  // survive.
  ask("DELETE", "/me/notification-preferences/groups/faelleshaven");
  expect(overrides()).toEqual([[72, false]]);
});

test("what is written under an event stays in its discussion", () => {
  ask("POST", "/events/502/posts", { bodyMarkdown: "Jeg tager brød med" });
  expect(ids(get("/events/502/posts"))).toEqual([3033]);
  expect(ids(get("/events/501/posts"))).toEqual([3027, 3028]);
  expect(feed()).not.toContain(3033);

  ask("PATCH", "/events/502", { groupIds: [72] });
  // The event has just been moved to another group, and its discussion must still take posts. The
  // count of 2 below covers one post from before the move and one from after.
  expect(ask("POST", "/events/502/posts", { bodyMarkdown: "Og smør" }).status).toBe(201);
  const postCount = () => get<EventRecord>("/events/502").postCount;
  expect(postCount()).toBe(2);
  ask("DELETE", "/posts/3033");
  expect(postCount()).toBe(1);
});

test("what has been read no longer counts as unread", () => {
  const unread = (slug = "faelleshaven") => get<Group>(`/groups/${slug}`).unreadCount;
  expect([unread(), unread("cykelvaerkstedet")]).toEqual([2, 2]);
  // Marks every post of the group as seen. The workshop below is cleared by a visit alone, with no
  // marks.
  const marks = get<Post[]>("/groups/faelleshaven/posts").map(({ id }) => ({
    id,
    seenAt: new Date(START).toISOString(),
  }));
  ask("POST", "/posts/read", { marks });
  expect(unread()).toBe(0);

  const visit = { hasVisited: true };
  expect(ask("PATCH", "/groups/cykelvaerkstedet/membership", visit).status).toBe(200);
  expect(unread("cykelvaerkstedet")).toBe(0);
});
