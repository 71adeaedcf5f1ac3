/*
 * Walks through the pages on which a group is administered: requests, members, invitations, the
 * open link and banned words. Requests are made to fail by faults on the server, by answers lost
 * on the way or by routes that abort or rewrite them. The tests then check the page and, where a
 * repeated or missing request matters, also what the server has received. Several of them count on
 * the order of the pages opened before, because they step back through them.
 */
import type { Page } from "@playwright/test";
import { BOTH_TRIES, expect, loseAnswers, openLink, shown, stepBack, swipe, test } from "./client";

const HOME = "/grupper/faelleshaven";
const press = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true }).click();
/**
 * Looks only inside the dialog, as the page beneath may have a button of the same name: "Slet"
 * opens the question and "Slet" answers it.
 */
const answerDialog = (page: Page, name: string) =>
  page.getByRole("alertdialog").getByRole("button", { name, exact: true }).click();

test("requests are answered one by one, by keyboard and on a poor network", async ({
  page,
  server,
  signIn,
}) => {
  await signIn(`${HOME}/admin`);
  await press(page, /^Medlemsanmodninger, 2 venter/);
  const approve = page.getByRole("button", { name: "Godkend Line Frandsen" });
  await approve.click();

  const more = page.getByRole("button", { name: "Flere handlinger for Mikkel Juhl" });
  await page.getByRole("link", { name: /^Mikkel Juhl, anmodet for 1 dag siden/ }).focus();
  // Three stops lead from the person's link to this button. Another focusable element between them
  // breaks the count.
  for (let key = 0; key < 3; key++) await page.keyboard.press("Tab");
  await expect(more).toBeFocused();
  await page.keyboard.press("Space");
  await expect(page.getByRole("alertdialog", { name: "Udeluk Mikkel Juhl?" })).toBeVisible();
  await loseAnswers(page, /\/ban$/, 1);
  await answerDialog(page, "Udeluk");
  await expect(shown(page, "Ingen ventende anmodninger")).toBeVisible();

  await stepBack(page);
  await expect(page.getByRole("button", { name: /^Medlemsanmodninger, Godkend/ })).toBeVisible();
  // "/members/22/ban" becomes "22 ban", and the set drops repeats. A ban sent twice because of the
  // lost answer is therefore fine, while another person or another action isn't.
  const answers = server.received.filter(({ path }) => /\/members\/\d+\//.test(path));
  const given = new Set(answers.map(({ path }) => path.split("/").slice(-2).join(" ")));
  expect([...given]).toEqual(["21 approve", "22 ban"]);
});

test("who loses the right is led back once, when they come back to the page", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/grupper/groenne-naboer");
  await expect(page.getByRole("heading", { name: "Grønne Naboer" })).toBeVisible();
  // The administrators' page is opened first and the members' page on top of it, so that stepping
  // back later returns to a page the viewer has lost the right to.
  await openLink(page, `https://kavro.example${HOME}/admin/anmodninger`);
  await expect(page.getByRole("button", { name: "Godkend Line Frandsen" })).toBeVisible();
  await openLink(page, `https://kavro.example${HOME}/medlemmer`);
  // The page beneath can still have a button of the same name in the document; the last one
  // belongs to the page on top.
  const approve = page.getByRole("button", { name: "Godkend Line Frandsen" }).last();
  // Only reads are refused, of the group and of its members. The approval itself still gets
  // through, and the loss of the right shows in the reads that follow it.
  server.faults.add({ method: "GET", path: /\/groups\/faelleshaven(\?|$|\/members)/, status: 403 });
  await approve.click();
  await expect(approve).toBeHidden();
  // The viewer isn't moved while on this page; that happens on the way back.
  await expect(page).toHaveURL(/faelleshaven\/medlemmer$/);

  // The group and its list are both refused by now, and each of them takes the viewer away.
  await stepBack(page);
  // Exactly one page further back. Were both refusals acted on, the viewer would land beyond this
  // group.
  await expect(page).toHaveURL(/\/grupper\/groenne-naboer$/);
  await expect(page.getByRole("heading", { name: "Grønne Naboer" }).last()).toBeVisible();
});

test("a member's page opens without a network, with what the list knows of them", async ({
  page,
  signIn,
}) => {
  await signIn(`${HOME}/admin/medlemmer`);
  const member = page.getByRole("button", { name: "Henrik Dalsgaard, Moderator" });
  await expect(member).toBeVisible();
  // Only the read of this one person fails. The list is loaded by now, so the role on the page has
  // to come from it.
  await page.route(/\/members\/2$/, (route) => route.abort());
  await member.click();
  await expect(page.getByRole("radio", { name: "Moderator" })).toBeChecked();
});

test("a list whose second page is refused leads back; without a page beneath, to the group", async ({
  page,
  signIn,
}) => {
  await page.route(/\/members\?.*status=pending/, async (route) => {
    if (route.request().url().includes("cursor=")) return route.fulfill({ status: 404 });
    const response = await route.fetch();
    // The server's first page gets a cursor added, so that "Vis flere" is offered; the request
    // with that cursor then gets the 404 above.
    await route.fulfill({ response, json: { ...(await response.json()), page: { nextCursor: "more" } } });
  });
  await signIn(`/(tabs)/(grupper)${HOME}/admin/anmodninger`);
  await press(page, "Vis flere");
  await expect(page).toHaveURL(/\/grupper\/faelleshaven$/);
  await expect(page.getByRole("heading", { name: "Fælleshaven" }).last()).toBeVisible();
});

test("a page that only the server has shows in its place", async ({ page, signIn }) => {
  await signIn(`${HOME}/admin`);
  await press(page, /^Statistik/);
  await expect(page.getByRole("heading", { name: "Statistik" })).toBeVisible();
  // The page is shown in a frame whose address ends in the same path.
  await expect(page.locator("iframe")).toHaveAttribute("src", /\/grupper\/faelleshaven\/admin\/statistik$/);
  await stepBack(page);
  await expect(page.getByRole("button", { name: /^Statistik/ })).toBeVisible();
});

test("an invitation whose answer is lost is sent again as the same one", async ({ page, server, signIn }) => {
  await signIn(`${HOME}/admin/invitationer`);
  const field = page.getByRole("textbox", { name: "Navn eller e-mailadresse" });
  await field.fill("Findes Ikke");
  await expect(shown(page, "Ingen personer fundet")).toBeVisible();

  await loseAnswers(page, "**/groups/faelleshaven/invites", BOTH_TRIES);
  await field.fill(" Ny.Nabo@Kavro.Example ");
  const send = page.getByRole("button", { name: "Send invitation til ny.nabo@kavro.example" });
  await send.click();
  await expect(shown(page, "Noget gik galt. Prøv igen.")).toBeVisible();
  await send.click();
  await expect(shown(page, "Invitation sendt.")).toBeVisible();
  await expect(field).toHaveValue("");
  const sent = server.received.filter(({ method, path }) => method === "POST" && path.endsWith("/invites"));
  // Both presses must carry the same key, so that the repeated request can be recognised as the
  // same invitation.
  expect(new Set(sent.map(({ headers }) => headers["idempotency-key"])).size).toBe(1);

  // However far it is pulled, a row of this list does nothing by itself.
  server.faults.add({ method: "POST", path: /\/resend$/, status: 429, times: 1 });
  await swipe(page, page.getByRole("button", { name: /^ny\.nabo@kavro\.example/ }));
  await expect(shown(page, /^Gensend$/)).toBeVisible();
  // Checked before "Gensend" is pressed: the swipe may only bring the button out.
  expect(server.received.some(({ path }) => path.endsWith("/resend"))).toBe(false);
  await shown(page, /^Gensend$/).click();
  // The 429 from the fault above answers this first press and has a message of its own.
  await expect(shown(page, "Vent lidt før du gensender igen.")).toBeVisible();
  await press(page, "Flere handlinger: ny.nabo@kavro.example");
  await press(page, "Slet");
  await answerDialog(page, "Slet");
  await expect(page.getByRole("button", { name: /^ny\.nabo@kavro\.example/ })).toBeHidden();
});

test("the open link is offered anew only when there is none, then copied and deleted", async ({
  page,
  server,
  signIn,
  context,
}) => {
  await context.grantPermissions(["clipboard-read", "clipboard-write"]);
  // While it isn't known whether there is a link, none may be offered for creation. The fault
  // lasts until `unreachable()` is called.
  const unreachable = server.faults.add({ method: "GET", path: /\/invite-link$/, status: 500 });
  await signIn(`${HOME}/admin/invitationer`);
  await expect(shown(page, "Kunne ikke hente linket.")).toBeVisible();
  await expect(page.getByRole("button", { name: "Opret link" })).toBeHidden();
  unreachable();
  await press(page, "Prøv igen");
  await press(page, "Opret link");
  await expect(shown(page, /3 personer er kommet ind via linket\./)).toBeVisible();
  await press(page, "Kopiér");
  await expect(shown(page, "Kopieret!")).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/^https?:/);

  server.faults.add({ method: "DELETE", path: /\/invite-links\//, status: 404, times: 1 });
  // Another administrator has replaced it meanwhile: theirs is still open.
  const reads = () =>
    server.received.filter(({ method, path }) => method === "GET" && path.endsWith("/invite-link"));
  // The list of requests only grows, so a higher count after the 404 proves that the link was read
  // again.
  const before = reads().length;
  await press(page, "Slet link");
  await answerDialog(page, "Slet");
  await expect.poll(() => reads().length).toBeGreaterThan(before);
  // The single 404 is used up, so this second deletion reaches the server's own link.
  await press(page, "Slet link");
  await answerDialog(page, "Slet");
  await expect(page.getByRole("button", { name: "Opret link" })).toBeVisible();
  // The earlier 404 must not have left an error behind.
  await expect(shown(page, "Kunne ikke slette linket. Prøv igen.")).toBeHidden();
});

test("a banned word stands once, and comes back when it can't be removed", async ({
  page,
  server,
  signIn,
}) => {
  // Installed before the page loads, so that the second needed further down can be skipped instead
  // of waited for.
  await page.clock.install();
  await signIn(`/(tabs)/(grupper)${HOME}/admin/ordliste`);
  const field = page.getByRole("textbox", { name: "Tilføj et ord" });
  // The spaces around the word must not make it a new one.
  await field.fill(" kursus ");
  await page.keyboard.press("Enter");
  await expect(shown(page, "Ordet står allerede på listen.")).toBeVisible();
  await field.fill("Casino");
  await loseAnswers(page, /\/banned-words$/, BOTH_TRIES);
  await press(page, "Tilføj");
  await expect(shown(page, "Kunne ikke tilføje ordet. Prøv igen.")).toBeVisible();
  await expect(page.getByRole("button", { name: "Fjern Casino" })).toBeVisible();
  // It is there all the same, and whoever adds it once more is told so.
  await press(page, "Tilføj");
  await expect(shown(page, "Ordet står allerede på listen.")).toBeVisible();
  const remove = page.getByRole("button", { name: "Fjern Casino" });
  // Two attempts to add the word, but only one entry in the list.
  await expect(remove).toHaveCount(1);

  // Enough failures for the first press to give up. The word has to return to the list, and the
  // next press can remove it.
  server.faults.add({ method: "DELETE", path: /banned-words/, status: 500, times: BOTH_TRIES });
  await remove.click();
  await expect(shown(page, "Ordet kunne ikke fjernes. Prøv igen.")).toBeVisible();
  // Sooner, it would pass for the second tap of a double tap.
  await page.clock.fastForward(1000);
  await remove.click();
  await expect(remove).toBeHidden();
});
