/*
 * Checks what presses and keys lead to: where the focus goes, which way back is offered, and that
 * a double tap or Escape does no more than one thing. The tests use real mouse and key events, and
 * read the outcome from the focus, the viewport or the address.
 */
import type { Locator, Page } from "@playwright/test";
import { expect, openLink, test } from "./client";

const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
/**
 * Matches nothing when the focus has fallen back to the page itself, so a count of one means that
 * some element has it.
 */
const focused = (page: Page) => page.locator(":focus");

test("by keyboard, the focus goes to what takes the place of the pressed button", async ({
  page,
  signIn,
}) => {
  await signIn("/grupper/groenne-naboer");
  await button(page, "Bliv medlem").press("Enter");
  await expect(button(page, "Bliv medlem")).toBeHidden();
  await expect(focused(page)).toHaveAccessibleName(/Medlemskab|Notifikationer|Del|Søg/);

  await openLink(page, "https://kavro.example/grupper/faelleshaven/medlemmer");
  const approve = page.getByRole("button", { name: /^Godkend/ });
  // Both requests must be listed before the press, or the later count of one could come from a
  // list still loading.
  await expect(approve).toHaveCount(2);
  await approve.first().press("Enter");
  await expect(approve).toHaveCount(1);
  await expect(focused(page)).toHaveCount(1);
  await expect(focused(page)).toBeInViewport();
});

test("far down, a group's header has the way back; at the top there is only the page's own", async ({
  page,
  signIn,
}) => {
  await signIn("/grupper");
  await page
    .getByRole("link", { name: /^Fælleshaven/ })
    .first()
    .click();
  const back = button(page, "Tilbage");
  await expect(back).toHaveCount(1);
  await page.getByRole("heading", { name: "Fælleshaven" }).hover();
  // Far enough to take the page's own button out of view. The short way up afterwards brings in
  // the header's, which stands first in the document.
  await page.mouse.wheel(0, 1500);
  await expect(back.last()).not.toBeInViewport();
  await page.mouse.wheel(0, -200);
  await expect(back.first()).toBeInViewport();
  await back.first().click();
  await expect(page).toHaveURL(/grupper$/);
});

test("a double tap opens a sheet, and one on its last row presses nothing below it", async ({
  page,
  signIn,
}) => {
  await signIn("/grupper/faelleshaven");
  await button(page, "Del gruppen").dblclick();
  // The last row is measured when the sheet has stopped moving; a place read too early would aim
  // the taps elsewhere.
  const place = await settled(page.getByRole("dialog").getByRole("button").last());
  const before = page.url();
  // The dock's tabs lie below it.
  await page.mouse.dblclick(place.x + 80, place.y + place.height / 2);
  await expect(page.getByRole("dialog")).toBeHidden();
  expect(page.url()).toBe(before);
});

test("the back key closes what can be attached, and then the conversation", async ({ page, signIn }) => {
  await signIn("/beskeder/12");
  await button(page, "Vedhæft billeder eller filer").click();
  await expect(button(page, "Galleri")).toBeVisible();
  // The first Escape may close just the choices, the second leaves the conversation. Checking the
  // address in between tells the two apart.
  await page.keyboard.press("Escape");
  await expect(button(page, "Galleri")).toBeHidden();
  await expect(page).toHaveURL(/beskeder\/12/);
  await page.keyboard.press("Escape");
  await expect(page).not.toHaveURL(/beskeder\/12/);
});

/** Where an element stands once it has come to rest. */
async function settled(element: Locator) {
  // A trial click waits until the element is visible, still and not covered, but doesn't press it.
  await element.click({ trial: true });
  const place = await element.boundingBox();
  if (!place) throw new Error("It isn't on the screen");
  return place;
}
