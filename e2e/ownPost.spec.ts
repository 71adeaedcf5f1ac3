/*
 * Writes a post in a group and checks that it shows there, and then in the feed without waiting
 * for the next round of news. One locator serves both places, so the address is checked in
 * between.
 */
import { expect, test } from "./client";

test("who has written a post finds it in the feed at once", async ({ page, signIn }) => {
  await signIn();
  await page.getByRole("button", { name: "Forstået" }).click();
  // Takes the last match, as another row of tabs above may have a tab of the same name.
  await page.getByRole("tab", { name: "Grupper" }).last().click();
  await page.getByRole("link", { name: /^Fælleshaven/ }).click();
  await page.getByRole("button", { name: "Lav et nyt opslag i gruppen" }).click();
  await expect(page.getByRole("textbox", { name: "Skriv et opslag" })).toBeFocused();
  await page.keyboard.type("Hvem har en stige?", { delay: 100 });
  await page.getByRole("button", { name: "Slå op" }).click();
  const own = page.getByRole("article").filter({ hasText: "Hvem har en stige?" });
  await expect(own).toBeVisible();
  await page.getByRole("tab", { name: "Feed" }).click();
  await expect(page).toHaveURL(/\/feed$/);
  // Sooner than the feed asks for news by itself.
  await expect(own).toBeVisible({ timeout: 4000 });
});
