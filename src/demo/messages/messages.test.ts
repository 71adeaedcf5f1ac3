/*
 * Runs a whole demo through its request handler and checks what the message routes answer. Each
 * test gets a new demo on a fake clock, so changes don't leak between tests and time moves only
 * when a test moves it. The expected ids depend on the sample conversations: their messages take
 * 1000 to 1036 in the order of writing, so adding or moving a sample shifts the numbers here.
 */
import type { Conversation, Message } from "@/messages/records";
import type { Upload } from "@/session/api/records";
import { encoded } from "@/session/api/seg";
import { dataOf } from "../answers";
import { createDemo } from "../createDemo";

const THUMBS_UP = encoded("👍");
const HEART = encoded("❤️");

let demo: ReturnType<typeof createDemo>;

beforeEach(() => {
  // Jest's fake timers replace Date as well, so advancing them also moves the time that new
  // messages get.
  jest.useFakeTimers();
  demo = createDemo({ storeShots: false });
});

afterEach(() => jest.useRealTimers());

function get<Data>(path: string, query: Record<string, unknown> = {}): Data | null {
  return dataOf<Data>(demo.handle({ method: "GET", path, query }));
}

function send(method: string, path: string, body: Record<string, unknown> = {}): unknown {
  const answer = demo.handle({ method, path, body });
  // An answer without a body gives that empty value back instead of failing on its data.
  return answer.body && (answer.body as { data: unknown }).data;
}

const listed = (query = {}) => get<Conversation[]>("/conversations", query)?.map(({ id }) => id);
const conversation = (id: number) => get<Conversation>(`/conversations/${id}`);
const messages = (id: number, query = {}) => get<Message[]>(`/conversations/${id}/messages`, query) ?? [];

const idsIn12 = (query: object) => messages(12, query).map(({ id }) => id);
/**
 * The whole reaction list of a message that has thumbs up and nothing else.
 */
const thumbs = (count: number, mine: boolean) => [{ emoji: "👍", count, mine, url: null }];

function react(method: string, id: number, emoji: string): unknown {
  return (send(method, `/messages/${id}/reactions/${emoji}`) as { reactions: unknown }).reactions;
}

// The list runs from the latest message to the oldest: the last ones are 4, 30, 180, 2880 and 4315
// minutes old. The search ignores case and finds people and names of conversations. "spisning"
// finds 15 by its name but not 11, although that word is in messages there.
test.each([
  [{}, [11, 12, 13, 15, 14]],
  [{ unreadOnly: "true" }, [11, 13]],
  [{ state: "pending" }, [13]],
  [{ q: "KIRSTINE" }, [12, 13]],
  [{ q: "spisning" }, [15]],
])("the list for %j", (query, ids) => {
  expect(listed(query)).toEqual(ids);
});

test("a sent message ends its conversation, which comes first in the list", () => {
  jest.advanceTimersByTime(1000);
  // The last but one, written by the other person, so the reply quotes a message that isn't the
  // viewer's.
  const quoted = messages(14).at(-2);
  const sent = send("POST", "/conversations/14/messages", {
    bodyMarkdown: "Vi ses på søndag!",
    replyToMessageId: quoted?.id,
  });
  expect(sent).toMatchObject({
    id: 1037,
    isMine: true,
    replyTo: { id: quoted?.id, excerpt: quoted?.bodyMarkdown },
  });
  expect(messages(14).at(-1)).toEqual(sent);
  expect(conversation(14)?.lastMessage).toMatchObject({ id: 1037, excerpt: "Vi ses på søndag!" });
  expect(listed()?.[0]).toBe(14);

  send("DELETE", "/messages/1037");
  // With 1037 gone, the conversation is dated by 1036 again and falls back to the end of the list.
  expect(conversation(14)?.lastMessage?.id).toBe(1036);
  expect(listed()?.at(-1)).toBe(14);
});

test("messages are read in sections", () => {
  expect(idsIn12({ limit: 2 })).toEqual([1027, 1028]);
  // The message named by "before" or "after" is itself left out.
  expect(idsIn12({ limit: 2, before: 1027 })).toEqual([1025, 1026]);
  expect(idsIn12({ limit: 2, after: 1022 })).toEqual([1023, 1024]);
});

test("a video can be played six seconds after it was sent", async () => {
  // Started but not awaited yet: the fake clock has to move 600 ms first, since no time passes by
  // itself while the test waits.
  const uploading = demo.transport.uploadVideo(
    { uri: "file:///film.mov", name: "film.mov", type: "video/quicktime" },
    { type: "conversation", id: 11 },
  );
  jest.advanceTimersByTime(600);
  const { id: uploadId } = ((await uploading).body as { data: Upload }).data;
  const body = { bodyMarkdown: "", attachments: [{ uploadId }] };
  expect(send("POST", "/conversations/11/messages", body)).toMatchObject({
    publishedAt: null,
    attachments: [{ uploadId, status: "processing", filename: "film.mov" }],
  });

  // One millisecond short of six seconds the video is still unpublished; the next one completes
  // them.
  jest.advanceTimersByTime(5999);
  expect(messages(11).at(-1)?.publishedAt).toBeNull();
  jest.advanceTimersByTime(1);
  expect(messages(11).at(-1)).toMatchObject({
    publishedAt: new Date().toISOString(),
    attachments: [{ uploadId, status: "ready", hlsUrl: expect.any(String), width: 1920 }],
  });
});

test("the viewer's own reaction is counted once, and only it can be taken back", () => {
  // The sample's one thumbs up is somebody else's, so DELETE leaves it. The first PUT makes it 2,
  // the second changes nothing, and DELETE brings it back to 1. The heart on 1005 is the viewer's
  // own and the only one, so its entry disappears instead of staying with a count of 0.
  expect(react("DELETE", 1002, THUMBS_UP)).toEqual(thumbs(1, false));
  expect(react("PUT", 1002, THUMBS_UP)).toEqual(thumbs(2, true));
  expect(react("PUT", 1002, THUMBS_UP)).toEqual(thumbs(2, true));
  expect(react("DELETE", 1002, THUMBS_UP)).toEqual(thumbs(1, false));
  expect(react("DELETE", 1005, HEART)).toEqual([]);
});

test("a conversation is read, and unread again from a message on", () => {
  send("POST", "/conversations/11/read");
  expect(conversation(11)).toMatchObject({ unreadCount: 0, lastReadMessageId: 1021 });
  // After it come one message of the viewer's and one of somebody else's.
  send("POST", "/conversations/12/unread", { fromMessageId: 1026 });
  // From 1026 on there are three messages, but the viewer wrote 1027, so two count as unread. The
  // read mark goes to the message before, 1025.
  expect(conversation(12)).toMatchObject({ unreadCount: 2, lastReadMessageId: 1025 });
  send("POST", "/conversations/14/unread");
  // Without a message id the conversation counts as one unread, although the read mark stays on
  // its last message.
  expect(conversation(14)).toMatchObject({ unreadCount: 1, lastReadMessageId: 1036 });
});

test("a request is accepted or declined", () => {
  send("POST", "/conversations/13/accept");
  expect(conversation(13)).toMatchObject({
    state: "accepted",
    isRequest: false,
    can: { accept: false, mute: true, leave: true },
  });
  // Declining works even after the request was accepted, and takes the conversation out of the
  // list and out of reach by id.
  send("POST", "/conversations/13/decline");
  expect(listed()).not.toContain(13);
  expect(demo.handle({ method: "GET", path: "/conversations/13" }).status).toBe(404);
});

test("a new conversation never gets the id of another, not even of one that was left", () => {
  const start = (...recipientUserIds: number[]) =>
    send("POST", "/conversations", { recipientUserIds, bodyMarkdown: "Hej!" }) as Conversation;

  expect(start(3)).toMatchObject({ id: 105, isGroup: false, can: { rename: false } });
  // Leaving 105 must not free its id: the next conversation gets 106.
  send("POST", "/conversations/105/leave");
  expect(start(3, 6)).toMatchObject({ id: 106, isGroup: true, can: { rename: true } });
  expect(messages(106)).toHaveLength(1);

  // The people are given in another order than at the start, and the same conversation is still
  // found.
  const query = { userIds: "6,3" };
  expect(demo.handle({ method: "GET", path: "/conversations/with", query }).body).toMatchObject({
    data: { conversationId: 106 },
  });
  send("POST", "/conversations/106/participants", { userIds: [2, 3] });
  // 3 was already there and isn't added twice; 2 comes last.
  expect(conversation(106)?.participants.map(({ user }) => user.id)).toEqual([1, 3, 6, 2]);
});
