import { expect, test } from "./client";

test("the feedback bulb explains itself once and stands in nobody's way", async ({ page, signIn }) => {
  await page.clock.install();
  await signIn();
  const bulb = page.getByRole("button", { name: "Giv feedback" });
  const understood = page.getByRole("button", { name: "Forstået" });
  await expect(understood).toBeVisible();

  // The tabs below it can be pressed, and walked with the arrow keys. The feed has one of the same name.
  await page.getByRole("tab", { name: "Grupper" }).last().click();
  await expect(bulb).toBeHidden();
  await page.keyboard.press("ArrowLeft");
  await page.keyboard.press("Enter");
  await understood.click();
  await expect(bulb).toBeFocused();

  await page.reload();
  await expect(bulb).toBeVisible();
  await page.clock.runFor(1000);
  await expect(understood).toBeHidden();
  await bulb.click();
  await expect(page).toHaveURL(/\/feedback$/);
});
