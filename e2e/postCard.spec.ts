/*
 * Works on posts as cards in a group's feed: reacting, unfolding comments, deleting and sharing. A
 * card is found by a text in it and scrolled to before use, and its buttons are looked up within
 * the card, while those of menus and sheets are looked up on the whole page. Two tests make the
 * server refuse, to see that the card or the sheet returns to a state from which one can go on.
 */
import type { Page } from "@playwright/test";
import { BOTH_TRIES, expect, scrollTo, stepBack, test } from "./client";

const card = (page: Page, text: string | RegExp) => page.getByRole("article").filter({ hasText: text });
const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();

test("a reaction shows at once, and goes back when the server doesn't take it", async ({ page, signIn }) => {
  await signIn("/grupper/faelleshaven");
  const post = card(page, "Tak for hjælpen med æblerne");
  await scrollTo(post);
  // The count is part of the name, so finding the button is also the check of its number: 6, then
  // 7 after the press, 6 after the second, and 7 again once that is refused.
  const thumbs = (count: number) => post.getByRole("button", { name: `👍 ${count}`, exact: true });
  await thumbs(6).click();
  await expect(thumbs(7)).toHaveAttribute("aria-pressed", "true");

  // The answer is held back, so that the count on screen is the client's own.
  let refuse = () => {};
  const refused = new Promise<void>((go) => (refuse = go));
  const asked = new Promise<void>((resolve) => {
    // Each try gets the 500, since refused stays resolved once refuse was called. The first try
    // also resolves asked.
    void page.route("**/reaction?**", async (route) => {
      resolve();
      await refused;
      await route.fulfill({ status: 500 });
    });
  });
  await thumbs(7).click();
  await expect(thumbs(6)).toBeVisible();
  // Without this, the refusal could be given before any request was made, and the 6 would not be
  // tied to an open one.
  await asked;
  refuse();
  await expect(thumbs(7)).toBeVisible();
});

test("folded comments open from the whole thread, and a deleted post is gone", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/grupper/faelleshaven");
  const post = card(page, "Der kommer cykelsti");
  await scrollTo(post);
  await post.getByRole("button", { name: "Vis svar (3)" }).click();
  await expect(post.getByText("Hvem skal flytte de parkerede")).toBeVisible();
  await post.getByLabel(/Hvem skal flytte de parkerede/).press("Enter");
  await expect(page).toHaveURL(/\/opslag\/\d+/);
  await stepBack(page);

  // The fault lasts for one press and its automatic second try. After the failure is shown, the
  // next press gets through.
  server.faults.add({ method: "DELETE", path: /\/posts\/\d+$/, status: 503, times: BOTH_TRIES });
  await post.getByRole("button", { name: "Handlinger for dette opslag" }).click();
  // The first "Slet" is the menu's and opens the sheet; the ones after it are the sheet's own and
  // really ask for the deletion.
  await press(page, "Slet");
  const sheet = page.getByRole("dialog");
  await expect(sheet).toContainText("Forfatteren får besked om afgørelsen.");
  await press(page, "Slet");
  await expect(sheet).toContainText("Opslaget kunne ikke slettes. Prøv igen.");
  await press(page, "Slet");
  await expect(post).toHaveCount(0);
});

test("a post is shared into another group, whose composer has the link", async ({ page, signIn }) => {
  await signIn("/grupper/faelleshaven");
  const post = card(page, "Tak for hjælpen med æblerne");
  await scrollTo(post);
  await post.getByRole("button", { name: "Del opslaget" }).click();
  await press(page, "Del i en gruppe");
  await press(page, "Cykelværkstedet");
  await expect(page).toHaveURL(/\/skriv\?slug=cykelvaerkstedet/);
  await expect(page.getByRole("textbox", { name: /opslag|skriv/i }).first()).toContainText("/opslag/3000");
});
