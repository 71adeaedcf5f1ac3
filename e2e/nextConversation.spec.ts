/*
 * Sends a message while the answer with the list of conversations is held back, returns to the
 * list and then lets the answer in. The row must take the new text without the rows below a finger
 * moving.
 */
import { expect, stepBack, test } from "./client";

test("who goes from one conversation to the next opens the one that they see", async ({ page, signIn }) => {
  const row = (name: string) => page.getByRole("button", { name: new RegExp(`^${name}`) });
  await signIn("/beskeder");
  await row("Jonas Bech").click();
  await page.getByRole("textbox", { name: "Skriv en besked" }).click();
  let answer = () => {};
  const hasLooked = new Promise<void>((resolve) => (answer = resolve));
  // Matches the list alone: an address that goes on after "conversations" with a slash isn't held.
  await page.route(/\/conversations(\?|$)/, async (route) => {
    await hasLooked;
    await route.fallback();
  });
  await page.keyboard.type("Hej Jonas", { delay: 100 });
  await page.getByRole("button", { name: "Send", exact: true }).click();
  await expect(page.getByText("Sender…")).toBeHidden();
  await stepBack(page);
  await expect(row("Planteudvalget")).toBeInViewport();
  const top = async () => (await row("Planteudvalget").boundingBox())?.y ?? 0;
  const before = await top();
  // Set up before answer() lets the request go, or the response could be missed.
  const isRead = page.waitForResponse(/\/conversations(\?|$)/);
  answer();
  await isRead;
  await expect(row("Jonas Bech")).toHaveAccessibleName(/Hej Jonas/);
  // A line with an emoji is a little higher.
  expect(Math.abs((await top()) - before)).toBeLessThan(10);
});
