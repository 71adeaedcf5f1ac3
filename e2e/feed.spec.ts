/*
 * Checks how the feed is saved, polled, sorted and cleared of posts. Where a test needs other
 * posts than the server has, a route handler fetches the real answer and rewrites it through
 * `changeFeed`, which also shortens the polling. Those handlers look at a variable or at the
 * server's received requests each time they answer, so a test changes the feed between two polls
 * without touching the page. They are registered before `signIn`, so that the first read already
 * passes through them.
 */
import type { Page, Route } from "@playwright/test";
import { expect, openLink, shown, test } from "./client";

/**
 * Takes the feed with or without a query, but nothing beneath it: "/api/v1/feed?sort=popular"
 * matches, "/api/v1/feed/3" doesn't.
 */
const FEED = /\/api\/v1\/feed(\?.*)?$/;
const card = (page: Page, text: string | RegExp) => page.getByRole("article").filter({ hasText: text });
const APPLES = "Tak for hjælpen med æblerne";
const LATEST = "Festsalen kan nu også lånes";
const MEMBERSHIP = "/groups/cykelvaerkstedet/membership";

interface Entry {
  sortedAt: string;
  post: { id: number; group: { slug: string }; createdAt: string; bodyBlocks: unknown };
}

/** Answers with the feed's first page as the server has it, after `change`. Polls come soon after one another. */
async function changeFeed(route: Route, change: (entries: Entry[]) => Entry[]): Promise<void> {
  // Later pages carry a cursor and pass unchanged. Otherwise an added post would stand on every
  // page of the list.
  if (route.request().url().includes("cursor=")) return route.fallback();
  const answer = await route.fetch();
  const { data, ...rest } = await answer.json();
  await route.fulfill({
    response: answer,
    json: { ...rest, data: change(data), meta: { pollAfterMs: 300 } },
  });
}

/**
 * Copies a real entry, so that the fields a test doesn't care about keep values the client can
 * draw. It runs again for each answer: the times move on with every poll, while the fixed `id`
 * keeps it the same post.
 */
function written(text: string, like: Entry, id: number): Entry {
  const now = new Date().toISOString();
  const bodyBlocks = [{ type: "paragraph", content: [{ type: "text", text }] }];
  return { sortedAt: now, post: { ...like.post, id, createdAt: now, bodyBlocks } };
}

test("without a network, the app opens on the feed as it was", async ({ page, signIn }) => {
  await signIn();
  await expect(card(page, LATEST)).toBeVisible();
  // It is saved in the background.
  await expect.poll(() => page.evaluate(() => JSON.stringify(localStorage).includes("Festsalen"))).toBe(true);
  // Cut only after the save has been seen. The app's own files still load, as just the paths with
  // "/api/" are aborted.
  await page.route("**/api/**", (route) => route.abort());
  await page.reload();
  await expect(card(page, LATEST)).toBeVisible();
  await card(page, APPLES).scrollIntoViewIfNeeded();
  await expect(card(page, APPLES)).toBeVisible();
});

test("new posts wait until the reader asks for them", async ({ page, signIn }) => {
  let hasNew = false;
  await page.route(FEED, (route) =>
    changeFeed(route, (entries) => {
      const [first] = entries;
      // `hasNew` is read at each answer, so setting it to true further down puts the post into the
      // next poll.
      return hasNew && first ? [written("Der er kage i skuret", first, 9001), ...entries] : entries;
    }),
  );
  await signIn();
  const apples = card(page, APPLES);
  await page.getByRole("button", { name: "Forstået" }).click();
  await apples.scrollIntoViewIfNeeded();
  const before = await apples.boundingBox();
  hasNew = true;
  const pill = page.getByRole("button", { name: "1 nyt opslag" });
  await expect(pill).toBeVisible();
  // Had the new post gone straight into the list, it would have pushed this card down and changed
  // its `y`.
  expect((await apples.boundingBox())?.y).toBe(before?.y);
  await pill.click();
  await expect(card(page, "Der er kage i skuret")).toBeInViewport();
  await expect(pill).toBeHidden();
});

test("each order of the feed is read when it is chosen, and the way back works while one is late", async ({
  page,
  signIn,
}) => {
  let release = () => {};
  // The executor runs at once, so `release` is the real resolver before any request can come.
  const held = new Promise<void>((resolve) => (release = resolve));
  await page.route(FEED, async (route) => {
    const isPopular = route.request().url().includes("sort=popular");
    // Only the popular order waits. Once released, the promise stays resolved, and later requests
    // for that order pass without a stop.
    if (isPopular) await held;
    // The popular order gets just the fourth entry, so the two orders can be told apart: it shows
    // the apples and not the latest post.
    await changeFeed(route, (entries) => (isPopular ? entries.slice(3, 4) : entries));
  });
  const choose = async (from: string, to: string) => {
    await page.getByRole("button", { name: `Sortér opslag: ${from}` }).click();
    await page.getByRole("button", { name: to }).click();
  };
  await signIn();
  await page.getByRole("button", { name: "Forstået" }).click();
  await choose("Seneste opslag", "Populært");
  // The popular answer is still held here: the posts of the old order must be gone already, and
  // waiting must not pass for an error.
  await expect(card(page, LATEST)).toBeHidden();
  await expect(shown(page, "Dit feed kunne ikke hentes")).toBeHidden();
  await choose("Populært", "Seneste opslag");
  await expect(card(page, LATEST)).toBeVisible();
  // Comes only after the way back has been shown to work, so the late answer can't have helped it.
  release();
  await choose("Seneste opslag", "Populært");
  await expect(card(page, APPLES)).toBeVisible();
  await expect(card(page, LATEST)).toBeHidden();
});

test("who leaves a group finds none of its posts in the feed", async ({ page, server, signIn }) => {
  const hasLeft = () =>
    server.received.some(({ method, path }) => method === "DELETE" && path === MEMBERSHIP);
  await page.route(FEED, (route) =>
    changeFeed(route, (entries) => {
      const [first] = entries;
      // Until the server has received the DELETE, each answer gets the extra post. From then on
      // its own entries go out untouched, and a post that still shows must have been kept by the
      // client.
      if (!first || hasLeft()) return entries;
      const { sortedAt, post } = written("Din cykel er klar", first, 9001);
      const group = { ...post.group, slug: "cykelvaerkstedet" };
      return [{ sortedAt, post: { ...post, group } }, ...entries];
    }),
  );
  await signIn();
  await page.getByRole("button", { name: "Forstået" }).click();
  await expect(card(page, "Din cykel er klar")).toBeVisible();
  // Nothing moves by itself in a list that somebody has begun to read.
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, 60);
  await openLink(page, "https://kavro.example/grupper/cykelvaerkstedet");
  await page.getByRole("button", { name: "Medlemskab" }).click();
  await page.getByRole("button", { name: "Forlad gruppen" }).click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Forlad gruppen" }).click();
  await expect(page.getByRole("button", { name: "Anmod om at blive medlem" })).toBeVisible();
  await page.getByRole("tab", { name: "Feed" }).click();
  await expect(card(page, LATEST)).toBeVisible();
  // A count of zero is stricter than being hidden: the card may not be left in the document at
  // all.
  await expect(card(page, "Din cykel er klar")).toHaveCount(0);
});

test("an article is shared into a group, and an outlet goes at once", async ({ page, signIn }) => {
  await signIn();
  await page.getByRole("button", { name: "Forstået" }).click();
  await page.getByRole("tab", { name: "Nyheder" }).click();
  const article = card(page, "Flere danskere dyrker grøntsager");
  await page.getByRole("button", { name: "Færre fra By-TV" }).click();
  await expect(card(page, "låner man en boremaskine")).toBeHidden();
  await article.getByRole("button", { name: "Del i en gruppe" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Cykelværkstedet" }).click();
  await expect(page).toHaveURL(/\/skriv\?slug=cykelvaerkstedet/);
  const body = page.getByRole("textbox", { name: "Skriv et opslag" });
  // The keyboard types wherever the focus is, so the field must have it before the words below are
  // typed.
  await expect(body).toBeFocused();
  await expect(body).toContainText("https://");
  // What is typed on doesn't become part of the address.
  await page.keyboard.type("Se her");
  await expect(body).toHaveText("https://dagensdanmark.example/faelleshaver-i-fremgang Se her");
});
