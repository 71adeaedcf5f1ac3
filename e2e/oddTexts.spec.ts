/*
 * Gives the client content that is hard to draw, open or keep, and checks that the rest of the app
 * still stands, both at once and after a new start. Answers are changed or made up through routes,
 * and a reload stands for the next start.
 */
import type { Page } from "@playwright/test";
import { expect, openLink, shown, test } from "./client";

const articles = (page: Page) => page.getByRole("article");

test("a post of endless quotes leaves the feed standing, also at the next start", async ({
  page,
  signIn,
}) => {
  let quotes: unknown = { type: "paragraph", content: [{ type: "text", text: "Helt inderst" }] };
  // Wraps the paragraph once a turn, so the text ends up under 600 quotes.
  for (let level = 0; level < 600; level++) quotes = { type: "blockquote", blocks: [quotes] };
  await page.route(/\/api\/v1\/feed/, async (route) => {
    const response = await route.fetch();
    const answer = await response.json();
    // Changes the first post that isn't about an event and leaves the others, which is how the
    // last check can ask for a second article.
    const written = answer.data?.find(({ post }: { post: { event?: unknown } }) => !post.event);
    if (written) Object.assign(written.post, { bodyBlocks: [quotes], title: null });
    await route.fulfill({ response, json: answer });
  });
  await signIn();
  await expect(shown(page, "Helt inderst").first()).toBeVisible();

  // Long enough for it to be saved.
  await page.waitForTimeout(1500);
  // The changed answer is taken away and every request to the API cut, so after the reload the
  // feed can come from nothing but what the client saved.
  await page.unroute(/\/api\/v1\/feed/);
  await page.route(/\/api\//, (route) => route.abort());
  await page.reload();
  await expect(shown(page, "Helt inderst").first()).toBeVisible();
  await expect(articles(page).nth(1)).toBeVisible();
});

test("an uploaded file that poses as a page opens outside the app, also when it starts the app", async ({
  page,
  server,
  signIn,
}) => {
  const body = "<script>top.document.title = localStorage.length</script><h1>Log ind igen</h1>";
  const isFile = ({ pathname }: URL) => /^\/(?!app\/).*\/side\.html$/.test(pathname);
  await page.context().route(isFile, (route) => route.fulfill({ contentType: "text/html", body }));
  await signIn();
  await expect(articles(page).first()).toBeVisible();
  // Three spellings of one folder: %6D is an "m", and "..%2F" leads out of /om once it is decoded.
  // Comparing the plain start of the path would catch the first alone.
  for (const path of ["/media", "/%6Dedia", "/om/..%2Fmedia"]) {
    const opened = page.waitForEvent("popup");
    await openLink(page, `https://kavro.example${path}/side.html`);
    await (await opened).close();
    await expect(articles(page).first()).toBeVisible();
  }

  await page.goto(`${server.clientUrl}/%6Dedia/side.html`);
  await expect(page.getByRole("tab", { name: /^Profil/ })).toBeVisible();
  await expect(page.locator('iframe[src*="side.html"]')).toHaveCount(0);
});

test("a row of stars in a draft is text, and opens with the composer again", async ({ page, signIn }) => {
  // Goes in with insertText as a single input, not as 8000 key presses.
  const stars = "*".repeat(8000);
  const body = page.getByRole("textbox", { name: "Skriv et opslag" });
  await signIn("/skriv?slug=faelleshaven");
  await body.click();
  await page.keyboard.insertText(stars);
  await expect(body).toContainText(stars);
  // Long enough for the draft to be kept.
  await page.waitForTimeout(1500);
  await page.reload();
  await expect(body).toContainText(stars);
  await body.click();
  await page.keyboard.press("End");
  await page.keyboard.type(" slut");
  await expect(body).toContainText("slut");
});
