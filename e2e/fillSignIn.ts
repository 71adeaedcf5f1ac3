/*
 * Signs an account in through the form, where the e-mail and the choice of a password come before
 * the password itself.
 */
import type { Page } from "@playwright/test";
import type { Account } from "../local-server/Accounts";

export async function fillSignIn(page: Page, { email, password }: Account): Promise<void> {
  await page.getByRole("textbox", { name: "E-mail" }).fill(email);
  await page.getByRole("button", { name: "Log ind med adgangskode" }).click();
  await page.getByRole("textbox", { name: "Adgangskode" }).fill(password);
  // `exact` is needed, as "Log ind med adgangskode" contains this name too.
  await page.getByRole("button", { name: "Log ind", exact: true }).click();
}
