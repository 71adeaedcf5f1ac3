/*
 * Checks what happens to a page when an action started on it ends after the user has moved on, the
 * page was reloaded or the right to it is lost. The tests hold back or refuse an answer, open
 * something else in the meantime, and then look at which page is in front and what lies below it.
 * Stepping back is the usual way to see that a finished page is really gone and not just covered.
 */
import type { Page } from "@playwright/test";
import { BOTH_TRIES, expect, openLink, stepBack, test } from "./client";

/**
 * Takes the last match, as a page below can hold a button of the same name. Pressing "Slet gruppe"
 * twice thus first opens the form and then confirms it.
 */
const press = (page: Page, name: string | RegExp) =>
  page.getByRole("button", { name, exact: true }).last().click();
const heading = (page: Page, name: string) => page.getByRole("heading", { name, exact: true });
const EVENT = /\/events\/502$/;

test("an event that is being deleted takes only its own page away", async ({ page, server, signIn }) => {
  await signIn("/begivenheder");
  await page.getByRole("button", { name: /^Fællesspisning i gården, / }).click();
  const deletion = page.waitForResponse((answer) => answer.request().method() === "DELETE");
  // The delay leaves time to open the discussion and write in it before the event is gone.
  server.faults.add({ method: "DELETE", path: EVENT, delayMs: 1500 });
  await press(page, "Slet");
  await press(page, "Slet begivenheden");
  await page.getByRole("link", { name: /^Diskussion/ }).click();
  const field = page.getByRole("textbox", { name: "Skriv noget…" });
  await field.fill("Hvem kommer?");
  await deletion;
  await expect(heading(page, "Fællesspisning i gården")).toHaveCount(0);
  await expect(field).toHaveValue("Hvem kommer?");
  // The event's page has been taken out from below the discussion, so one step leads straight to
  // the list.
  await stepBack(page);
  await expect(page.getByRole("button", { name: /^Arbejdsdag i haven, / })).toBeVisible();
  await expect(page.getByRole("button", { name: /^Fællesspisning i gården, / })).toHaveCount(0);
});

test("a form that is saved closes below what was opened meanwhile", async ({ page, server, signIn }) => {
  await signIn("/begivenheder");
  await page.getByRole("button", { name: /^Fællesspisning i gården, / }).click();
  await press(page, "Rediger begivenhed");
  const title = page.getByRole("textbox", { name: "Titel *" });
  await title.fill("Suppe");
  const save = page.waitForResponse((answer) => answer.request().method() === "PATCH");
  server.faults.add({ method: "PATCH", path: EVENT, delayMs: 1500 });
  await press(page, "Gem");
  await openLink(page, "https://kavro.example/begivenheder/501");
  await expect(heading(page, "Arbejdsdag i haven")).toBeVisible();
  await save;
  // The form lies below the other event when its answer comes. It has to close there without
  // taking the page in front along, and the step back then finds the event under its new title.
  await expect(title).toHaveCount(0);
  await expect(heading(page, "Arbejdsdag i haven")).toBeVisible();
  await stepBack(page);
  await expect(heading(page, "Suppe")).toBeVisible();
});

test("a form whose page was reloaded gives way to its group's settings once it is saved", async ({
  page,
  signIn,
}) => {
  await signIn("/(tabs)/(grupper)/grupper/faelleshaven/admin/indstillinger-navn");
  const name = page.getByRole("textbox", { name: "Navn" });
  // Waits for the saved name, so that the reload hits a form that has finished loading.
  await expect(name).toHaveValue("Fælleshaven");
  await page.reload();
  await name.fill("Baghaven");
  await press(page, "Gem");
  await expect(name).toHaveCount(0);
  await expect(page.getByRole("button", { name: /Baghaven/ })).toBeVisible();
});

test("whoever is in another tab hears that an invitation wasn't sent, and can send it from there", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/(tabs)/(grupper)/grupper/faelleshaven/admin/invitationer");
  await page.getByRole("textbox", { name: "Navn eller e-mailadresse" }).fill("bo@kavro.example");
  // The delay gives time to change tabs before the failure arrives. The faults are spent on the
  // first press, so "Prøv igen" in the other tab succeeds.
  server.faults.add({ method: "POST", path: /\/invites$/, delayMs: 1000, status: 500, times: BOTH_TRIES });
  await press(page, "Send invitation til bo@kavro.example");
  await page.getByRole("tab", { name: "Begivenheder" }).click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Prøv igen" }).click();
  await page.getByRole("tab", { name: "Grupper" }).click();
  await expect(page.getByText("Invitation sendt.")).toBeVisible();
});

test("who loses a right with a press can read why once the page has gone", async ({
  page,
  server,
  signIn,
}) => {
  const message = "Du er ikke længere administrator.";
  const refusal = { status: 403, body: { error: { code: "forbidden", message } } };
  await signIn("/grupper/faelleshaven");
  await expect(page.getByRole("tab", { name: "Opslag" })).toBeVisible();
  await openLink(page, "https://kavro.example/grupper/faelleshaven/admin/medlemmer");
  await press(page, "Vis flere");
  await press(page, "Jonas Bech, Medlem");
  await press(page, "Bortvis");
  await page.getByRole("textbox", { name: "Begrundelse" }).fill("Uro");
  // Without a method or a count, this refuses whatever is asked about the group from here on. It
  // is added last because the administration page has to load first. The page then gives way, but
  // the server's message must outlive it.
  server.faults.add({ path: /\/groups\/faelleshaven/, ...refusal });
  await press(page, "Bortvis");
  await expect(page.getByRole("tab", { name: "Opslag" })).toBeVisible();
  await page.getByRole("alertdialog", { name: message }).getByRole("button").click();
  await expect(page.getByRole("alertdialog")).toHaveCount(0);
});

test("a group isn't said to be deleted when the server refuses after a lost answer", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/(tabs)/(grupper)/grupper/faelleshaven/admin/indstillinger");
  await press(page, "Slet gruppe");
  await page.getByRole("textbox", { name: "Skriv gruppens navn for at bekræfte:" }).fill("Fælleshaven");
  const deletion = { method: "DELETE", path: /\/groups\/faelleshaven$/, times: 1 };
  server.faults.add({ ...deletion, cut: true });
  // Two faults for a single press: the first try gets no answer, the next gets 403. After a lost
  // answer it is tempting to read a refusal as proof that the group is already gone; the form has
  // to stay and report the failure instead.
  server.faults.add({ ...deletion, status: 403 });
  await press(page, "Slet gruppe");
  await expect(page.getByRole("alert")).toHaveText("Kunne ikke slette gruppen. Prøv igen.");
  await expect(page.getByRole("heading", { name: "Slet gruppe" })).toBeVisible();
});
