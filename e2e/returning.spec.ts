import { expect, putAway, shown, test } from "./client";

test("who takes the phone up again after hours sees what is true by then", async ({ page, signIn }) => {
  await page.clock.install();
  await signIn();
  const post = page.getByRole("article").filter({ hasText: "Festsalen kan nu også lånes" });
  await expect(post.getByText("3t", { exact: true })).toBeVisible();
  await page.getByRole("tab", { name: "Begivenheder" }).click();
  const title = "Fællesspisning i gården";
  await expect(shown(page, title)).toBeVisible();

  await page.route(/\/api\/v1\/events(\?.*)?$/, async (route) => {
    const answer = await route.fetch();
    await route.fulfill({ response: answer, body: (await answer.text()).replaceAll(title, "AFLYST") });
  });
  await putAway(page, 30);
  await expect(shown(page, "AFLYST")).toBeVisible();
  await page.getByRole("tab", { name: "Feed" }).click();
  await expect(post.getByText("1d", { exact: true })).toBeVisible();
});
