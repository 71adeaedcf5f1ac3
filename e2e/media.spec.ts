/*
 * Drives a group's pictures in a real browser. The first test opens a picture in the viewer,
 * enlarges it, swipes on and checks that the list behind has not moved; the second checks that the
 * gallery loads at least ten pictures without scrolling.
 */
import { expect, scrollTo, test } from "./client";

test("a post's pictures open full screen, and its list stays where it was", async ({ page, signIn }) => {
  await signIn("/grupper/faelleshaven");
  const third = page.getByRole("button", { name: "Vis billede 3 af 6" });
  await scrollTo(third);
  const place = await third.boundingBox();
  await third.click();

  const viewer = page.getByRole("dialog");
  const middle = { x: 200, y: 400 };
  await expect(viewer.getByText("3 / 6")).toBeVisible();
  await page.mouse.dblclick(middle.x, middle.y);
  // The viewer may hold several pictures at once, so the widest one tells whether anything is
  // enlarged.
  const widest = () =>
    viewer
      .locator("img")
      .evaluateAll((pictures) => Math.max(...pictures.map((one) => one.getBoundingClientRect().width)));
  await expect.poll(widest).toBeGreaterThan(900);
  // Enlarged, it can't be swiped on from.
  await page.mouse.wheel(300, 0);
  await expect(viewer.getByText("3 / 6")).toBeVisible();
  await page.mouse.dblclick(middle.x, middle.y);
  // A swipe that comes before the picture has shrunk back may do nothing, so swipe and check are
  // repeated together until one takes.
  await expect(async () => {
    await page.mouse.wheel(300, 0);
    await expect(viewer.getByText("4 / 6")).toBeVisible({ timeout: 1000 });
  }).toPass();

  await page.keyboard.press("Escape");
  await expect(viewer).toHaveCount(0);
  expect(await third.boundingBox()).toEqual(place);
});

test("a group's gallery reads on until the screen is full", async ({ page, signIn }) => {
  await signIn("/grupper/faelleshaven/medier");
  await expect(page.getByRole("button", { name: /^Billede 10 af / })).toBeVisible();
});
