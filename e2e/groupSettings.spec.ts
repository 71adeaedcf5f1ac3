/*
 * Checks the administration pages of a group in a browser: what they show, and what they send,
 * when the server is slow, refuses or gives no answer. The tests sign in at or go on to a settings
 * page, put faults on the local server or cut the page's network, act as an administrator, and
 * compare the screen with the requests the server has recorded. A fault has to be in place before
 * the press whose request should meet it. Controls are found by their Danish labels, so a changed
 * label breaks a test as surely as changed behaviour.
 */
import type { Page } from "@playwright/test";
import type { LocalServer } from "../local-server/startLocalServer";
import { BOTH_TRIES, expect, loseAnswers, loseNetworkAt, openLink, shown, stepBack, test } from "./client";

/**
 * A string has to match the whole name, so "Skift" can't hit "Skift og fjern 2". With a pattern
 * Playwright ignores exact, and the pattern's own anchors decide. The click fails if two buttons
 * match.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true }).click();
const toggle = (page: Page, name: string) => page.getByRole("switch", { name, exact: true });
/**
 * Unlike the two above, this matches a part of the name. A choice's name goes on into its
 * explanation, as in "Medlemmer af Grønne Naboer De kan finde gruppen, læse".
 */
const choice = (page: Page, name: string) => page.getByRole("radio", { name });
/** What the server was sent for a path, oldest first. */
const sent = (server: LocalServer, method: string, path: string) =>
  server.received.filter((one) => one.method === method && one.path === path).map(({ body }) => body);

test("three tabs are hidden within a second, and only the one that is refused comes back", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/grupper/klimagruppen/admin/faner");
  await expect(toggle(page, "Galleri")).toBeChecked();
  const change = { method: "PATCH", path: /\/groups\/klimagruppen$/, times: 1 };
  server.faults.add({ ...change, delayMs: 3000 });
  // Each fault serves one request: the first change is held for three seconds, the second is
  // refused. Galleri is second in the list below, so its change is the one to be lost.
  server.faults.add({ ...change, status: 422 });
  const hidden = ["Begivenheder", "Galleri", "Dokumenter"];
  for (const tab of hidden) await toggle(page, tab).click();
  // isChecked reads once without waiting, so the switches must be off while the first answer is
  // still held back.
  for (const tab of hidden) expect(await toggle(page, tab).isChecked()).toBe(false);

  await expect(shown(page, "Ændringen blev ikke gemt")).toBeVisible();
  await expect(toggle(page, "Galleri")).toBeChecked();
  await expect(toggle(page, "Begivenheder")).not.toBeChecked();
  await expect(toggle(page, "Dokumenter")).not.toBeChecked();
  // A change carries the whole list of hidden tabs. The last one has to leave out the refused tab
  // and still hold the one that was hidden after it.
  expect(sent(server, "PATCH", "/groups/klimagruppen").at(-1)).toEqual({
    hiddenTabs: ["begivenheder", "dokumenter"],
  });
});

test("a cover whose change gets no answer is told of, and stands at the second try", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/grupper/klimagruppen/admin/indstillinger");
  // While one picture takes the other's place, both are there.
  const covers = () =>
    page
      .getByRole("img", { name: "Gruppens coverbillede" })
      .evaluateAll((all) => all.map((one) => one.getAttribute("src")));
  await expect.poll(covers).toHaveLength(1);
  const [before] = await covers();
  const picture = await page.screenshot();
  const chooseCover = async () => {
    const choosing = page.waitForEvent("filechooser");
    await press(page, "Skift cover");
    await (await choosing).setFiles({ name: "Gaden.png", mimeType: "image/png", buffer: picture });
    await press(page, "Gem");
  };
  // Without a count the fault stands until the returned function is called, so a retry by the
  // client fails as well.
  const offline = server.faults.add({ method: "PATCH", path: /\/groups\/klimagruppen$/, cut: true });
  await chooseCover();
  await expect(shown(page, "Kunne ikke uploade coverbillede. Prøv igen.")).toBeVisible();
  await expect.poll(covers).toEqual([before]);

  offline();
  await chooseCover();
  await expect(shown(page, "Coverbillede er opdateret.")).toBeVisible();
  // The new address isn't known here, so the test only asks that the old one goes.
  await expect.poll(covers).not.toContain(before);
});

test("nobody is removed from a sub-group before the administrator has seen who", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/grupper/faelleshaven/admin/indstillinger");
  const everyone = choice(page, "Alle på Kavro Alle");
  const members = choice(page, "Medlemmer af Grønne Naboer De kan finde gruppen, læse");
  await expect(everyone).toBeChecked();

  server.faults.add({ path: /audience-preview/, delayMs: 1500, times: 1 });
  await members.click();
  await expect(members).toHaveAttribute("aria-busy", "true");
  await expect(shown(page, "Freja Winther")).toBeVisible();
  await stepBack(page);
  await expect(everyone).toBeChecked();
  expect(sent(server, "PATCH", "/groups/faelleshaven")).toEqual([]);

  // A preview that says nobody would be removed. Given in place of the server's own, it puts the
  // client in the position of having asked before these members came.
  const nobody = { removed: [], removedCount: 0, withdrawnInviteCount: 0, descendantRemovedCount: 0 };
  const body = { data: { ...nobody, actorRemoved: false }, meta: {} };
  await test.step("also when they have come after the server was asked", async () => {
    server.faults.add({ path: /audience-preview/, status: 200, body, times: 1 });
    await members.click();
    await expect(shown(page, "Freja Winther")).toBeVisible();
    // Trusting the empty preview, the client sent the change without confirmRemovals. The names
    // come up all the same, so consent is still asked for after that one request.
    expect(sent(server, "PATCH", "/groups/faelleshaven")).toEqual([{ audience: "members_only" }]);
  });

  await test.step("or while the page stood open", async () => {
    const outdated = shown(page, "Noget har ændret sig. Læs det igennem, og prøv igen.");
    server.faults.add({ path: /audience-preview/, status: 200, body, times: 1 });
    // The screen names two people, but the preview fetched on this press says none. The page has
    // to tell of the difference, and its button turns from "Skift og fjern 2" into plain "Skift".
    await press(page, "Skift og fjern 2");
    await expect(outdated).toBeVisible();
    await press(page, "Skift");
    await expect(shown(page, "Freja Winther")).toBeVisible();
    await expect(outdated).toBeVisible();
    // This is still the one change from the step before; neither press has sent another.
    expect(sent(server, "PATCH", "/groups/faelleshaven")).toHaveLength(1);
  });

  await press(page, "Skift og fjern 2");
  await expect(shown(page, "Gemt: Medlemmer af Grønne Naboer.")).toBeVisible();
  await expect(members).toBeChecked();
  expect(sent(server, "PATCH", "/groups/faelleshaven").at(-1)).toEqual({
    audience: "members_only",
    confirmRemovals: true,
  });
});

test("a sub-group is made, goes out on its own, and back under the other", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/grupper/klimagruppen/admin/undergrupper");
  await press(page, "Opret undergruppe");
  await page.getByRole("textbox", { name: "Navn" }).fill("Træplanterne");
  await press(page, "Opret");
  await expect(page.getByRole("button", { name: /^Træplanterne/ })).toBeVisible();

  await test.step("also when the answer is lost and the user gives up", async () => {
    await press(page, "Opret undergruppe");
    await page.getByRole("textbox", { name: "Navn" }).fill("Frøbiblioteket");
    // The form can only report a failure, as the answer doesn't get through. Yet the group was
    // made, and the list has to show it even after the form is discarded.
    const comeBack = await loseNetworkAt(page, /\/groups$/);
    await press(page, "Opret");
    await expect(shown(page, "Kunne ikke oprette undergruppe. Prøv igen.")).toBeVisible();
    comeBack();
    await stepBack(page);
    await page.getByRole("alertdialog").getByRole("button", { name: "Kassér" }).click();
    await expect(page.getByRole("button", { name: /^Frøbiblioteket/ })).toBeVisible();
  });
  await openLink(page, "https://kavro.example/grupper/træplanterne-7400/admin/indstillinger");

  // A locator is looked up anew at each use. At first it finds one button; once the form is open
  // it finds the confirming one too, which last() picks.
  const detach = page.getByRole("button", { name: "Gør til selvstændig gruppe" });
  await detach.click();
  await choice(page, "Privat").click();
  await expect(shown(page, /1 medlemskab i en undergruppe fjernes/)).toBeVisible();
  server.faults.add({ method: "POST", path: /\/move$/, status: 500, times: BOTH_TRIES });
  await detach.last().click();
  await expect(shown(page, "Kunne ikke flytte gruppen. Prøv igen.")).toBeVisible();
  await detach.last().click();
  await expect(shown(page, "Gruppen er nu selvstændig.")).toBeVisible();
  await expect(choice(page, "Privat")).toBeChecked();

  await press(page, "Flyt under en anden gruppe");
  await choice(page, "Klimagruppen Vesterbro").click();
  await expect(shown(page, "Gruppen forbliver åben for alle.")).toBeVisible();
  await press(page, "Flyt under Klimagruppen Vesterbro");
  await expect(shown(page, "Gruppen er flyttet.")).toBeVisible();
  await expect(choice(page, "Alle på Kavro, efter godkendelse")).toBeChecked();
});

test("three rules are moved within a second; the refused move alone goes back", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/grupper/klimagruppen/admin/indstillinger");
  await press(page, /^Grupperegler/);
  await press(page, "Rediger");
  const rules = () => page.getByRole("button", { name: /^\d\. / }).allInnerTexts();
  expect(await rules()).toEqual(["1. Vær venlig", "2. Ingen salg", "3. Hold det relevant"]);
  const move = { method: "PATCH", path: /\/rules\/\d+$/, times: 1 };
  server.faults.add({ ...move, delayMs: 3000 });
  server.faults.add({ ...move, status: 422 });
  const down = page.getByRole("button", { name: "Flyt ned" });
  // Call the rules A, B and C. The presses give B A C, then B C A, then C B A; a press goes by the
  // place in the list, so the second one moves A from the middle to the end.
  await down.nth(0).click();
  await down.nth(1).click();
  await down.nth(0).click();
  expect(await rules()).toEqual(["1. Hold det relevant", "2. Ingen salg", "3. Vær venlig"]);

  await expect(shown(page, "Ændringen kunne ikke gemmes. Prøv igen.")).toBeVisible();
  // Taking back the second move alone leaves the first and the third: A B C becomes B A C, and
  // moving B down gives A B C. It equals the starting order, though two of the moves were kept.
  await expect.poll(rules).toEqual(["1. Vær venlig", "2. Ingen salg", "3. Hold det relevant"]);
});

test("a rule whose answer is lost stands there once", async ({ page, signIn }) => {
  await signIn("/grupper/klimagruppen/admin/indstillinger");
  await press(page, /^Grupperegler/);
  await press(page, "Tilføj regel");
  await page.getByRole("textbox", { name: "Titel" }).fill("Luk lågen");
  await loseAnswers(page, /\/rules$/, BOTH_TRIES);
  await press(page, "Tilføj");
  // Three rules stood there before, so a retry that made the rule again would show 5/15.
  await expect(shown(page, "Regler 4/15")).toBeVisible();
  await expect(page.getByRole("button", { name: "4. Luk lågen" })).toBeVisible();
});

test("a question is deleted while a refused move goes back, and no other one is lost", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/grupper/klimagruppen/admin/indstillinger");
  await press(page, /^Ansøgningsspørgsmål/);
  await press(page, "Tilføj spørgsmål");
  await page.getByRole("textbox", { name: "Nyt spørgsmål" }).fill("Har du en trillebør?");
  await press(page, "Gem");
  await press(page, "Rediger");
  server.faults.add({
    method: "PATCH",
    path: /\/groups\/klimagruppen$/,
    times: 1,
    delayMs: 3000,
    status: 422,
  });
  // It stands first until the move is refused, and second from then on.
  await page.getByRole("button", { name: "Flyt op" }).nth(1).click();
  // The press comes while the move is still waiting. If the deletion went by place, the refusal
  // would put the question about Vesterbro first again and that one would be lost instead.
  await press(page, "Slet: Hvad har du lyst til at hjælpe med?");
  await expect(shown(page, "Ændringen blev ikke gemt")).toBeVisible();
  await press(page, "Færdig");
  const questions = page.getByRole("button", { name: /\?$/ });
  await expect(questions).toHaveText(["Hvor på Vesterbro bor du?", "Har du en trillebør?"]);
  await expect
    .poll(() => sent(server, "PATCH", "/groups/klimagruppen").at(-1))
    .toEqual({ applicationQuestions: ["Hvor på Vesterbro bor du?", "Har du en trillebør?"] });
});

test("a group is deleted by who types its name, and no screen of it is left", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/grupper/faelleshaven");
  // The group's own page is opened first, so that a screen of it lies below the settings when the
  // group goes.
  await expect(page.getByRole("tab", { name: "Opslag" })).toBeVisible();
  await openLink(page, "https://kavro.example/grupper/faelleshaven/admin/indstillinger");
  await press(page, "Slet gruppe");
  const remove = page.getByRole("button", { name: "Slet gruppe" }).last();
  const name = page.getByRole("textbox", { name: "Skriv gruppens navn for at bekræfte:" });
  // Case counts, but spaces around the name don't: "fælleshaven" leaves the button disabled, while
  // " Fælleshaven " enables it, or the click below would wait in vain.
  await name.fill("fælleshaven");
  await expect(remove).toBeDisabled();
  await name.fill(" Fælleshaven ");

  const requests = () => server.received.filter(({ path }) => path.startsWith("/groups/faelleshaven")).length;
  await remove.click();
  await expect(shown(page, "Gruppen er slettet")).toBeVisible();
  // Counted once the deletion has been told. A screen of the group that lived on and asked for its
  // data again would raise the number and fail the last check.
  const asked = requests();
  await expect(page.getByRole("heading", { name: "Slet gruppe" })).toHaveCount(0);
  await press(page, "Forstået");
  await page.getByRole("tab", { name: "Grupper" }).last().click();
  // Waits for the list to be filled; in an empty one the absence of Fælleshaven would prove
  // nothing.
  await expect(page.getByRole("link", { name: /^Cykelværkstedet/ })).toBeVisible();
  await expect(page.getByRole("link", { name: /^Fælleshaven/ })).toHaveCount(0);
  expect(requests()).toBe(asked);
});
