/*
 * Checks that a changed or deleted event is carried through to the feed, the event list and the
 * event's own record. The test fills the shared query client by hand, calls the two functions in
 * turn and reads the caches back, so the deletion works on what the update left behind.
 */
import { createDemo } from "@/demo/createDemo";
import { feedEntry } from "@/posts/feed/testing/feedEntry";
import type { FeedEntry } from "@/posts/records";
import { createApi } from "@/session/api/createApi";
import { FEED_KEY } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { dropEventEverywhere, showEventEverywhere } from "./cachedEvents";
import { eventKey, eventListKey } from "./keys";
import type { EventRecord } from "./records";

const ID = 502;
const listKey = eventListKey("", "all", "upcoming");
const posts = () => queryClient.getQueryData<FeedEntry[]>(FEED_KEY)?.map(({ post }) => post) ?? [];
const listed = () => queryClient.getQueryData<EventRecord[]>(listKey) ?? [];
// The client is a module-wide object, so its entries are removed once the tests are done.
afterAll(() => queryClient.clear());

test("what the user makes of an event shows on the posts that announce it, and they go with it", async () => {
  const { transport } = createDemo({ storeShots: false });
  const event = (await createApi(transport).event(ID)).data;
  // A post may have the event's number.
  queryClient.setQueryData(FEED_KEY, [feedEntry(1, { event }), feedEntry(ID)]);
  queryClient.setQueryData(listKey, [event]);
  queryClient.setQueryData(eventKey(ID), event);

  // The second post shares the number 502 but has no `myRsvp`, so it isn't taken for a copy and
  // stays as it was.
  showEventEverywhere({ ...event, title: "AFLYST: Fest" });
  expect(posts().map((post) => post.event?.title ?? post.title)).toEqual(["AFLYST: Fest", ""]);
  expect(listed()).toMatchObject([{ title: "AFLYST: Fest" }]);

  dropEventEverywhere(ID);
  expect(posts().map(({ id }) => id)).toEqual([ID]);
  expect(listed()).toEqual([]);
  // The record stays, so a page that is still open has something to draw.
  expect(queryClient.getQueryData(eventKey(ID))).toBeDefined();
});
