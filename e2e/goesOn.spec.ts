/*
 * Leaves a text half written, comes back to it and types on without touching the field. The
 * keyboard writes where the caret stands, so the final value shows both that the draft was kept
 * and that the caret is at its end.
 */
import { expect, openLink, stepBack, test } from "./client";

test("a comment that was begun is gone on with at its end", async ({ page, signIn }) => {
  await signIn("/grupper/faelleshaven");
  const field = page.getByRole("textbox", { name: "Skriv en kommentar" });
  await expect(page.getByText("Velkommen i Fælleshaven!").first()).toBeVisible();
  const comment = page.getByRole("button", { name: "Kommenter", exact: true }).first();
  await comment.click();
  await expect(field).toBeFocused();
  await page.keyboard.type("Jeg kommer");
  await stepBack(page);
  await comment.click();
  await expect(field).toBeFocused();
  await page.keyboard.type(" gerne");
  // With the caret at the start, this would read " gerneJeg kommer".
  await expect(field).toHaveValue("Jeg kommer gerne");
});

test("a first message that was begun is gone on with at its end, and so is one about a post", async ({
  page,
  signIn,
}) => {
  const field = page.getByRole("textbox", { name: "Skriv en besked" });
  await signIn("/beskeder/ny");
  await page.getByRole("textbox", { name: "Skriv et navn" }).fill("Amina");
  await page.getByRole("button", { name: /^Amina/ }).click();
  await field.fill("Har du");
  await stepBack(page);
  await page.getByRole("button", { name: "Ny besked" }).click();
  await expect(field).toBeFocused();
  await page.keyboard.type(" tid?");
  await expect(field).toHaveValue("Har du tid?");
  await openLink(page, "kavro://beskeder/ny?opslag=3000");
  // The link has put the post into the field. Typing has to wait for that, or the words would go
  // into the earlier draft.
  await expect(field).toHaveValue(/3000/);
  await expect(field).toBeFocused();
  await page.keyboard.type("Kommer I?");
  // The test types no space before "Kommer", so the one after 3000 has to come with the prepared
  // text.
  await expect(field).toHaveValue(/3000 Kommer I\?$/);
});
