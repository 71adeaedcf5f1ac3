/*
 * Checks that after a comment is sent, keys pressed without touching the field again land in it,
 * without the old text before them.
 */
import { expect, test } from "./client";

test("who goes on typing after a send writes the next comment", async ({ page, signIn }) => {
  await signIn("/opslag/3000");
  const field = page.getByRole("textbox", { name: "Skriv en kommentar" });
  await field.tap();
  await page.keyboard.type("Tak");
  await page.getByRole("button", { name: "Send kommentar" }).tap();
  await page.keyboard.type("Og hilsen herfra");
  await expect(field).toHaveValue("Og hilsen herfra");
});
