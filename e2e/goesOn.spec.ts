import { expect, stepBack, test } from "./client";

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
  await expect(field).toHaveValue("Jeg kommer gerne");
});
