import type { Page } from "@playwright/test";
import { expect, openLink, stepBack, test } from "./client";

const tab = (page: Page, name: string) => page.getByRole("tab", { name, exact: true });

test("the settings keep each page as it was left, and one step back leaves them", async ({
  page,
  signIn,
}) => {
  await signIn();
  await openLink(page, "kavro://indstillinger/udseende");
  const language = page.getByRole("radio", { name: "Kalaallisut" });
  await language.scrollIntoViewIfNeeded();

  await tab(page, "Konto").click();
  await expect(page.getByRole("button", { name: "Slet konto" })).toBeVisible();
  await expect(language).toBeHidden();
  await tab(page, "Udseende").click();
  await expect(language).toBeInViewport();
  await expect(page.getByRole("tab", { name: "Konto" })).toHaveCount(1);

  await stepBack(page);
  await expect(tab(page, "Udseende")).toBeHidden();
});
