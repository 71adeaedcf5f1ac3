/*
 * Checks what happens when the app has been out of use for a while and is taken up again: old data
 * and ages are renewed, but what the user has open stays put. Both tests install Playwright's
 * clock before signing in, so that putAway can let hours pass, and change the data behind the
 * client's back meanwhile.
 */
import { expect, putAway, scrollTo, shown, test } from "./client";

test("who takes the phone up again after hours sees what is true by then", async ({ page, signIn }) => {
  await page.clock.install();
  await signIn();
  const post = page.getByRole("article").filter({ hasText: "Festsalen kan nu også lånes" });
  await expect(post.getByText("3t", { exact: true })).toBeVisible();
  await page.getByRole("tab", { name: "Begivenheder" }).click();
  const title = "Fællesspisning i gården";
  await expect(shown(page, title)).toBeVisible();

  // Passes on the real answer with just the title replaced, as if the event had been changed
  // meanwhile.
  await page.route(/\/api\/v1\/events(\?.*)?$/, async (route) => {
    const answer = await route.fetch();
    await route.fulfill({ response: answer, body: (await answer.text()).replaceAll(title, "AFLYST") });
  });
  // Three hours and thirty more make 33, which the post shows as "1d".
  await putAway(page, 30);
  await expect(shown(page, "AFLYST")).toBeVisible();
  await page.getByRole("tab", { name: "Feed" }).click();
  await expect(post.getByText("1d", { exact: true })).toBeVisible();
});

test("what is open on a post far down stays, however much is new above it", async ({
  page,
  server,
  signIn,
}) => {
  await page.clock.install();
  await signIn("/grupper/faelleshaven");
  const post = page.getByRole("article").filter({ hasText: "Før og efter. Tre timer" });
  await scrollTo(post);
  await post.getByRole("button", { name: "Del opslaget" }).press("Enter");
  const sheet = page.getByText("Kopiér link");
  await expect(sheet).toBeVisible();

  // Borrows the client's own credentials from a request it makes, so that the posts below are
  // accepted.
  const { authorization = "" } = await (await page.waitForRequest(/\/api\/v1\//)).allHeaders();
  const posts = `${new URL(server.clientUrl).origin}/api/v1/groups/faelleshaven/posts`;
  for (let i = 1; i <= 20; i += 1) {
    // Sent beside the page, so the client isn't told of the twenty posts until it is taken up
    // again.
    await page.request.post(posts, { headers: { authorization }, data: { bodyMarkdown: `Nyt ${i}` } });
  }
  await putAway(page, 1);
  // Attached is enough: the new post stands far above what is in view.
  await expect(page.getByRole("article").filter({ hasText: "Nyt 20" })).toBeAttached();
  await expect(sheet).toBeVisible();
  await expect(post).toBeInViewport();
});
