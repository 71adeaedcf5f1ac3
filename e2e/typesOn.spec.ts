import { expect, test } from "./client";

test("who types on after a post about an event writes the next one", async ({ page, signIn }) => {
  await signIn("/begivenheder/501/diskussion");
  const field = page.getByRole("textbox", { name: "Skriv noget…" });
  await field.tap();
  await page.keyboard.type("Jeg tager kage med.");
  await page.getByRole("button", { name: "Send opslag" }).tap();
  await page.keyboard.type("Og kaffe");
  await expect(page.locator("#root").getByText("Jeg tager kage med.")).toBeVisible();
  await expect(field).toHaveValue("Og kaffe");
});

test("who types on after a banned word writes the next one", async ({ page, signIn }) => {
  await signIn("/grupper/faelleshaven/admin/ordliste");
  await page.getByRole("textbox", { name: "Tilføj et ord" }).tap();
  await page.keyboard.type("casino");
  await page.keyboard.press("Enter");
  await page.keyboard.type("krypto", { delay: 50 });
  await expect(page.getByRole("button", { name: "Fjern casino" })).toBeVisible();
  await page.keyboard.press("Enter");
  await expect(page.getByRole("button", { name: "Fjern krypto", exact: true })).toBeVisible();
});

test("a group's description is gone on with at its end", async ({ page, signIn }) => {
  await signIn("/grupper/faelleshaven/admin/indstillinger-om");
  const field = page.getByRole("textbox", { name: "Om gruppen" });
  await expect(field).toBeFocused();
  await page.keyboard.type(" Kom forbi!");
  await expect(field).toHaveValue(/ Kom forbi!$/);
});
