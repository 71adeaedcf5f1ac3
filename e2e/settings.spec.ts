/*
 * Takes the settings through their changes: password, address, deletion, look, privacy, data
 * export and identity check. Many steps lose the answer to a request that the server may already
 * have carried out, then expect the next try to end well instead of contradicting it. Tests
 * therefore read server.accounts or server.received besides the screen, and wait for one state to
 * show before they cause the next.
 */
import type { Page } from "@playwright/test";
import { BOTH_TRIES, expect, loseAnswers, openLink, shown, stepBack, test } from "./client";
import { fillSignIn } from "./fillSignIn";

/**
 * Exact names are needed here, because many contain each other: "Skift" and "Skift adgangskode",
 * "Kode" and "Kode fra mailen".
 */
const tab = (page: Page, name: string) => page.getByRole("tab", { name, exact: true });
const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const field = (page: Page, name: string) => page.getByRole("textbox", { name, exact: true });
const choice = (page: Page, name: string) => page.getByRole("radio", { name, exact: true });

/** Answers a dialog of the system's with its only button. */
async function acknowledge(page: Page, title: string): Promise<void> {
  // Playwright refuses to click when a locator finds several elements, so a dialog with a second
  // button fails here.
  await page.getByRole("alertdialog", { name: title }).getByRole("button").click();
}

test("the settings keep each page as it was left, and one step back leaves them", async ({
  page,
  signIn,
}) => {
  await signIn();
  await openLink(page, "kavro://indstillinger/udseende");
  const language = choice(page, "Kalaallisut");
  await language.scrollIntoViewIfNeeded();

  await tab(page, "Konto").click();
  await expect(button(page, "Slet konto")).toBeVisible();
  await expect(language).toBeHidden();
  await tab(page, "Udseende").click();
  // Nothing scrolls in between, so the page must have kept its place while the other tab was open.
  await expect(language).toBeInViewport();

  // Two changes of tab were made, yet a single step back must leave the settings altogether.
  await stepBack(page);
  await expect(tab(page, "Udseende")).toBeHidden();
});

test("a password is changed once, also when the answer is lost", async ({ page, server, signIn }) => {
  const { maja } = server.accounts;
  await signIn("/indstillinger");
  await button(page, "Skift adgangskode").click();
  const change = button(page, "Skift");
  await field(page, "Nuværende adgangskode").fill("forkert");
  await field(page, "Ny adgangskode").fill("ny solsikke");
  // The button stays disabled while the two new passwords differ, so the wrong current one is
  // first noticed after this is mended.
  await field(page, "Bekræft ny adgangskode").fill("ny");
  await expect(shown(page, "Adgangskoderne matcher ikke.")).toBeVisible();
  await expect(change).toBeDisabled();
  await field(page, "Bekræft ny adgangskode").fill("ny solsikke");
  await change.click();
  await expect(shown(page, "Adgangskoden er forkert.")).toBeVisible();

  await field(page, "Nuværende adgangskode").fill("solsikke");
  // So many answers are lost that the client gives up and reports a failure, although the server
  // has changed the password.
  await loseAnswers(page, "**/api/v1/me/password", BOTH_TRIES);
  await change.click();
  await expect(shown(page, "Kunne ikke ændre adgangskode. Prøv igen.")).toBeVisible();
  expect(maja.password).toBe("ny solsikke");
  // Sends the form again as it stands. The current password in it is no longer the account's, yet
  // the user must hear that the change was made.
  await change.click();
  await acknowledge(page, "Adgangskoden er ændret.");
  await expect(button(page, "Slet konto")).toBeVisible();
});

test("who has no password proves who they are by a code: for a first one, and for a new address", async ({
  page,
  server,
  signIn,
  mails,
}) => {
  const { maja } = server.accounts;
  await signIn("/indstillinger");
  await expect(button(page, "Skift adgangskode")).toBeVisible();
  // Changed on the server after the page has shown the old state, so the reload is what brings it
  // in.
  maja.me.hasPassword = false;
  await page.reload();
  await expect(button(page, "Vælg en adgangskode")).toBeVisible();

  await page.getByRole("button", { name: /^Email/ }).click();
  // Proves the present address and then sends a code to the new one. The newest mail is read only
  // after the screen says it was sent, or an earlier code would be taken.
  const proveAndSend = async () => {
    await button(page, "Send kode til min nuværende adresse").click();
    await expect(shown(page, `Vi har sendt en kode til ${maja.email}.`)).toBeVisible();
    await field(page, "Kode fra mailen").fill(mails.at(-1)?.code ?? "");
    await button(page, "Send kode").click();
  };
  await field(page, "Ny e-mailadresse").fill("maja.hlom@kavro.example");
  await proveAndSend();
  await expect(shown(page, "Vi har sendt en kode til maja.hlom@kavro.example.")).toBeVisible();
  // A slip is mended one step back.
  await stepBack(page);
  // The first code is spent: a corrected address needs a new proof, which is why proveAndSend runs
  // again.
  await expect(button(page, "Send kode")).toBeDisabled();
  await field(page, "Ny e-mailadresse").fill(" maja.holm@kavro.example ");
  await proveAndSend();
  await expect(shown(page, "Vi har sendt en kode til maja.holm@kavro.example.")).toBeVisible();
  await field(page, "Kode").fill("000");
  await button(page, "Skift").click();
  await expect(shown(page, "Koden passer ikke.")).toBeVisible();
  // The newest mail is by now the one to the new address, no longer the proof sent to the old one.
  await field(page, "Kode").fill(mails.at(-1)?.code ?? "");
  await button(page, "Skift").click();
  await acknowledge(page, "Din e-mailadresse er skiftet.");
  await expect(page.getByRole("button", { name: /maja\.holm@kavro\.example/ })).toBeVisible();

  await button(page, "Vælg en adgangskode").click();
  // No text announces this mail, so the count is what tells that it has come. Without the wait,
  // the code from the change of address would be typed.
  const before = mails.length;
  await button(page, "Send kode").click();
  await expect.poll(() => mails.length).toBeGreaterThan(before);
  await field(page, "Kode fra mailen").fill(mails.at(-1)?.code ?? "");
  await field(page, "Ny adgangskode").fill("ny solsikke");
  await field(page, "Bekræft ny adgangskode").fill("ny solsikke");
  await button(page, "Vælg").click();
  await acknowledge(page, "Din adgangskode er valgt.");
  await expect(button(page, "Skift adgangskode")).toBeVisible();
});

test("a deleted account leaves nothing on the phone, even when the answer is lost", async ({
  page,
  server,
  signIn,
}) => {
  const { maja, neighbour } = server.accounts;
  await signIn("/indstillinger");
  await button(page, "Slet konto").click();
  await expect(shown(page, "Du kan ikke slette din konto endnu.")).toBeVisible();
  // Leads from the refusal to the group that stands in the way. Stepping back from there must ask
  // again whether the account can be deleted.
  await button(page, "Fælleshaven").click();
  // No group is left without an administrator, so deletion is open. The 3 posts and 12 messages
  // come back in the text below.
  const preview = {
    posts: 3,
    messages: 12,
    documents: 0,
    events: 1,
    soleAdminGroups: [],
    lastSiteAdmin: false,
  };
  server.faults.add({ path: /deletion-preview/, status: 200, body: { data: preview } });
  await stepBack(page);

  await expect(shown(page, /• Dine 3 opslag og kommentarer og 12 beskeder bliver erstattet/)).toBeVisible();
  const remove = button(page, "Slet min konto");
  await expect(remove).toBeDisabled();
  await field(page, "Bekræft med din adgangskode").fill("forkert");
  await remove.click();
  await expect(shown(page, "Adgangskoden er forkert.")).toBeVisible();
  await field(page, "Bekræft med din adgangskode").fill("solsikke");
  // Nobody leaves before it is told how it went.
  let refuse = () => {};
  const left = new Promise<void>((resolve) => (refuse = resolve));
  await page.route("**/api/v1/me", async (route) => {
    if (route.request().method() !== "DELETE") return route.fallback();
    // Holds the deletion until the test has tried to step back, then lets it fail. Other methods
    // have passed on above.
    await left;
    await route.fulfill({ status: 503 });
  });
  await remove.click();
  // Must not leave the screen: the failure is reported there, and the same button is pressed
  // again.
  await stepBack(page);
  refuse();
  await expect(shown(page, "Kunne ikke slette kontoen. Prøv igen.")).toBeVisible();
  await page.unroute("**/api/v1/me");
  // Now the answer to a deletion is lost. The client must still end with the account gone and its
  // address cleared from the phone.
  await loseAnswers(page, "**/api/v1/me", 1);
  await remove.click();
  await expect(shown(page, "Din konto er slettet.")).toBeVisible();
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain(maja.email);
  await fillSignIn(page, neighbour);
  await expect(page.getByRole("tab", { name: /^Feed/ })).toBeVisible();
});

test("the look changes at once, goes back when it can't be saved, and ends as it was last chosen", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/indstillinger/udseende");
  const sample = shown(page, /^Vi mødes i fælleshaven/);
  // Read once and compared without waiting, so the new size must be there as soon as the click is
  // done.
  const size = () => sample.evaluate((text) => getComputedStyle(text).fontSize);
  await expect(sample).toBeVisible();
  expect(await size()).toBe("16px");

  // Half a second passes before the change breaks off, enough to see 20.8px, which is 16 times
  // 1.3, before it falls back to 16px.
  const online = server.faults.add({ path: /\/api\/v1\/me$/, method: "PATCH", delayMs: 500, cut: true });
  await choice(page, "Større").click();
  expect(await size()).toBe("20.8px");
  await expect(shown(page, "Ændringen blev ikke gemt")).toBeVisible();
  expect(await size()).toBe("16px");
  await expect(choice(page, "Normal")).toBeChecked();
  online();

  // While the first is on its way, the account still tells of the size before.
  server.faults.add({ path: /\/api\/v1\/me$/, delayMs: 400 });
  await choice(page, "Lille").click();
  await choice(page, "Stor").click();
  await choice(page, "Større").click();
  const seen = new Set<string>();
  // Every try notes the size, 50 ms apart, until the server has the last choice. A jump back to
  // another size would leave a second entry in the set.
  await expect(async () => {
    seen.add(await size());
    expect(server.accounts.maja.me.textSize).toBe("larger");
  }).toPass({ intervals: [50] });
  // Answers delayed by 400 ms may still come in after the save, so the size is looked at once
  // more.
  await page.waitForTimeout(1000);
  seen.add(await size());
  expect([...seen]).toEqual(["20.8px"]);

  await choice(page, "English").click();
  await expect(tab(page, "Appearance")).toBeVisible();
});

test("of two quick choices the last one stands, though the first takes longer", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/indstillinger/privatliv");
  const [everyone, known] = [choice(page, "Alle"), choice(page, "Kun folk jeg deler en gruppe med")];
  await expect(everyone).toBeChecked();
  // Slows the first change alone. Were the second sent beside it, the first would land last and
  // win.
  server.faults.add({ path: /\/api\/v1\/me$/, method: "PATCH", delayMs: 1500, times: 1 });
  await known.click();
  await everyone.click();
  const changes = () =>
    server.received
      .filter(({ method, path }) => method === "PATCH" && path === "/me")
      .map(({ body }) => body);
  // Both changes must be sent, in the order they were chosen.
  await expect.poll(changes).toEqual([{ dmSharedGroupsOnly: true }, { dmSharedGroupsOnly: false }]);
  await expect.poll(() => server.accounts.maja.me.dmSharedGroupsOnly).toBe(false);
  await page.reload();
  await expect(everyone).toBeChecked();
});

test("a copy of the user's data is ordered, awaited and fetched", async ({ page, server, signIn }) => {
  await signIn("/indstillinger/privatliv");
  const fetchCopy = button(page, "Hent zip-fil");
  // Waiting starts before the click, since the download may begin at once.
  const download = page.waitForEvent("download");
  await fetchCopy.click();
  expect((await download).suggestedFilename()).toBe("kavro-eksport-2.zip");

  // The order reaches the server but its answer doesn't. The screen must show the export under way
  // and not claim that it failed.
  await loseAnswers(page, "**/api/v1/me/data-exports", 1);
  await button(page, "Bestil ny").click();
  await expect(shown(page, /^Vi samler dine data/)).toBeVisible();
  await expect(shown(page, /kunne ikke bestilles/)).toBeHidden();
  await expect(fetchCopy).toBeVisible();
  await expect(shown(page, /^Din eksport er klar \(49 MB\)/)).toBeVisible();
  await expect(shown(page, /kunne ikke bestilles/)).toBeHidden();

  // Makes the new copy, number 3, gone at the moment it is fetched. The one before it was number
  // 2.
  server.faults.add({ path: /\/3\/download$/, status: 410, times: 1 });
  await fetchCopy.click();
  await expect(shown(page, "Eksporten er ikke længere tilgængelig. Bestil en ny.")).toBeVisible();
});

test("an identity check is left, refused, passed and taken back", async ({ page, signIn }) => {
  await signIn("/indstillinger/verificering");
  const broker = page.frameLocator("dialog iframe");
  const check = async (answer: string) => {
    await button(page, "Verificér med MitID").click();
    const frame = page.locator("dialog iframe");
    await expect(frame).toBeVisible();
    // Chromium drops what is pressed in a foreign frame that has only just come.
    await expect(async () => {
      if (await frame.isVisible()) await broker.getByRole("button", { name: answer }).click();
      await expect(frame).toBeHidden({ timeout: 1000 });
    }).toPass();
  };
  await check("Afbryd");
  await expect(button(page, "Verificér med MitID")).toBeEnabled();
  // Leaving the check oneself is no failure, so no dialog may report one, unlike after "Afvis".
  await expect(page.getByRole("alertdialog")).toBeHidden();
  await check("Afvis");
  await acknowledge(page, "Verificering mislykkedes");
  await check("Godkend");
  await expect(shown(page, "Din identitet er verificeret")).toBeVisible();

  const remove = async () => {
    await button(page, "Fjern verificering").click();
    await page.getByRole("alertdialog").getByRole("button", { name: "Fjern verificering" }).click();
  };
  const proof = "**/api/v1/me/identity-verification";
  const failed = shown(page, "Verificeringen kunne ikke fjernes. Prøv igen.");
  // Breaks off just as many requests as the client makes before it gives up, then lets the next
  // ones through by itself.
  await page.route(proof, (route) => route.abort(), { times: BOTH_TRIES });
  await remove();
  await expect(failed).toBeVisible();
  // The message must have gone before the next try, so that its absence at the end speaks for that
  // try.
  await expect(failed).toBeHidden();
  // Here the server has already removed the proof when the answer is lost, and the client must
  // arrive at the same state without an error.
  await loseAnswers(page, proof, 1);
  await remove();
  await expect(shown(page, "Ikke verificeret endnu")).toBeVisible();
  await expect(failed).toBeHidden();
});
