/*
 * Checks that cached conversations keep a local change while older or simultaneous reads are
 * answered. Every test starts from an inbox with conversations 1 and 2, an unread list with 1, and
 * a record of 1. Requests to the test server stay open until the test answers them, so the order
 * of the lines is the race that is tested.
 */
import { conversationsKey, type QueryKey } from "@/session/cache/keys";
import { PageReader, type PageRequest } from "@/session/cache/PageReader";
import { queryClient } from "@/session/cache/queryClient";
import type { Pages } from "@/session/cache/usePages";
import { forgetEverything } from "@/session/cache/wipe";
import { conversationKey, conversationListKey } from "./keys";
import type { Conversation } from "./records";
import { createTestServer } from "./testing/testServer";
import { conversationWrites, dropConversation, raiseConversation, writeConversation } from "./writes";

const row = (id: number, fields: Partial<Conversation> = {}) =>
  ({ id, lastMessageAt: "2026-03-02T08:00:00Z", unreadCount: 2, muted: false, ...fields }) as Conversation;
const unreadOnly = conversationListKey({ unreadOnly: true });
const listOf = (...rows: Conversation[]): Pages<Conversation> => ({
  pages: [{ rows, next: null }],
  pageParams: [null],
});
const rowsOf = (key: QueryKey) => queryClient.getQueryData<Pages<Conversation>>(key)?.pages[0]?.rows;
const inbox = () => rowsOf(conversationsKey);
const unread = () => inbox()?.map(({ unreadCount }) => unreadCount);

let server: ReturnType<typeof createTestServer>;

// The cache is shared by all tests, so it is emptied before the starting lists are put in.
beforeEach(() => {
  jest.useFakeTimers();
  forgetEverything();
  server = createTestServer();
  queryClient.setQueryData(conversationsKey, listOf(row(1), row(2)));
  queryClient.setQueryData(unreadOnly, listOf(row(1)));
  queryClient.setQueryData(conversationKey(1), row(1));
});
afterEach(() => jest.useRealTimers());

const reader = new PageReader<Conversation>(5000);
/**
 * With staleTime 0 the query asks the server although the list was filled a moment ago.
 */
const read = () =>
  queryClient.fetchQuery({
    queryKey: conversationsKey,
    queryFn: async () => {
      // Lays changes that are still being sent over the rows of the answer, so that a read during
      // a write can't show the old count.
      const ask = async (page: PageRequest) => conversationWrites.over(await server.api.conversations(page));
      const first = await reader.page({ key: conversationsKey, ask, head: undefined }, null);
      return { pages: [first], pageParams: [null] };
    },
    staleTime: 0,
  });

test("a change shows in every list, and no list that is read meanwhile takes it back", async () => {
  const before = read().catch(() => {});
  // Kept now, because last() means another request as soon as more go out.
  const asked = server.last();
  const write = writeConversation(1, { unreadCount: 0 }, () => server.api.markRead(1, 9));
  expect(unread()).toEqual([0, 2]);
  expect(rowsOf(unreadOnly)).toMatchObject([{ unreadCount: 0 }]);
  expect(queryClient.getQueryData(conversationKey(1))).toMatchObject({ unreadCount: 0 });
  // This answer still has a count of 2 for conversation 1, and the 0 must survive it.
  await asked.answer([row(1), row(2)]);
  await before;
  expect(unread()).toEqual([0, 2]);

  const during = read();
  // Conversation 2 takes its new count of 5, while the 2 for conversation 1 is covered by the open
  // write.
  await server.last().answer([row(1), row(2, { unreadCount: 5 })]);
  await during;
  expect(unread()).toEqual([0, 5]);
  await server.last(2).answer(null);
  await write;
  expect(unread()).toEqual([0, 5]);
});

test("what is written to stays at the top when an older answer comes", async () => {
  const before = read().catch(() => {});
  // Gives up the read that is under way; its order of 1, 2 would otherwise undo the raise.
  raiseConversation(2);
  await server.last().answer([row(1), row(2)]);
  await before;
  expect(inbox()?.map(({ id }) => id)).toEqual([2, 1]);
});

test("a refused change is taken back, and what polls brought meanwhile stays", async () => {
  const write = writeConversation(1, { unreadCount: 0 }, () => server.api.markRead(1, 9));
  // Lets the write's request go out before the read begins, so that last(2) finds it below.
  await jest.advanceTimersByTimeAsync(0);
  const during = read();
  await server.last().answer([row(1, { muted: true })], { state: "s1" });
  await during;
  // Both outcomes are handled before the refusal comes, so the rejection is never left unhandled.
  const outcome = write.then(
    () => "sent",
    () => "refused",
  );
  await server.last(2).refuse(0);
  expect(await outcome).toBe("refused");
  // Undoing puts back only the field that was changed: the count returns to 2, and muted stays as
  // the poll brought it.
  expect(inbox()).toMatchObject([{ unreadCount: 2, muted: true }]);
  // What was read with the change in it isn't known for sure.
  void read().catch(() => {});
  expect(server.last().query?.ifChanged).toBeUndefined();
});

test("a conversation that was left goes from every list and keeps its own record", () => {
  dropConversation(1);
  expect(inbox()?.map(({ id }) => id)).toEqual([2]);
  expect(rowsOf(unreadOnly)).toEqual([]);
  // dropConversation goes through list keys only, so a screen that shows the record keeps its
  // data.
  expect(queryClient.getQueryData(conversationKey(1))).toMatchObject({ id: 1 });
});
