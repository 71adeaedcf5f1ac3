/*
 * Checks that somebody can keep typing right after a send, an added word or an invitation, and
 * that the fields and lists around it keep up. Much of the text goes through the page's keyboard
 * and not into a named field, so it lands wherever the focus is at that moment, and a lost focus
 * shows as missing text. Some requests are slowed or left unanswered, to hold open the moment
 * between a press and its result.
 */
import { expect, tapAway, test } from "./client";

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

test("who types on after a banned word writes the next one, and hears which was refused", async ({
  page,
  server,
  signIn,
}) => {
  // Additions are held back for a second, so that the next word is typed while the one before is
  // still under way.
  server.faults.add({ method: "POST", path: /\/banned-words$/, delayMs: 1000 });
  await signIn("/grupper/faelleshaven/admin/ordliste");
  await page.getByRole("textbox", { name: "Tilføj et ord" }).tap();
  await page.keyboard.type("casino");
  // This word is on the list already, which makes adding it below a duplicate. Seeing it also
  // proves that the list was read once, so the route that follows swallows the second reading and
  // not the first.
  await expect(page.getByRole("button", { name: "Fjern kursus" })).toBeVisible();
  // The next word needn't wait until the list has been read again.
  await page.route(/\/banned-words\?/, () => {}, { times: 1 });
  await page.keyboard.press("Enter");
  await page.keyboard.type("kursus");
  const add = page.getByRole("button", { name: "Tilføj", exact: true });
  // The first word has to be through before Enter can send the second, but the list's hanging
  // reading must not keep the button disabled.
  await expect(add).toBeEnabled();
  await page.keyboard.press("Enter");
  await page.keyboard.type("krypto");
  // The alert names the refused word, because by now the field holds another one.
  await expect(page.getByRole("alert")).toHaveText("kursus: Ordet står allerede på listen.");
  await page.keyboard.press("Enter");
  await expect(page.getByRole("button", { name: "Fjern krypto", exact: true })).toBeVisible();
});

test("who invites several writes the next one at once, and sees nobody of the last search", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/grupper/faelleshaven/admin/invitationer");
  const field = page.getByRole("textbox", { name: "Navn eller e-mailadresse" });
  await field.fill("per@kavro.example");
  server.faults.add({ method: "POST", path: /\/invites$/, delayMs: 1000 });
  await tapAway(page.getByRole("button", { name: /^Send invitation til/ }));
  await field.focus();
  await page.keyboard.type("jonas");
  // The invited address still has its button while the field already holds the next name.
  await expect(page.getByRole("button", { name: /^per@kavro\.example/ })).toBeVisible();
  await expect(field).toHaveValue("jonas");

  const jonas = page.getByRole("button", { name: /^Jonas Bech/ });
  await expect(jonas).toBeVisible();
  await field.fill("");
  await expect(jonas).toBeHidden();
  // This search never gets an answer, so a Jonas who shows up under it could only be left over
  // from the search before.
  await page.route(/\/users\?q=hen/, () => {});
  // The waiting starts before the field is filled, or a request that goes out at once would be
  // missed.
  const search = page.waitForRequest(/\/users\?q=hen/);
  await field.fill("hen");
  await search;
  await expect(jonas).toBeHidden();
});

test("a group's description is gone on with at its end", async ({ page, signIn }) => {
  await signIn("/grupper/faelleshaven/admin/indstillinger-om");
  const field = page.getByRole("textbox", { name: "Om gruppen" });
  await expect(field).toBeFocused();
  await page.keyboard.type(" Kom forbi!");
  // The keys go in at the caret, so the text ends this way only if the caret stood behind the
  // description.
  await expect(field).toHaveValue(/ Kom forbi!$/);
});

test("who goes on typing after a send writes the next comment", async ({ page, signIn }) => {
  await signIn("/opslag/3000");
  const field = page.getByRole("textbox", { name: "Skriv en kommentar" });
  await field.tap();
  await page.keyboard.type("Tak");
  await page.getByRole("button", { name: "Send kommentar" }).tap();
  await page.keyboard.type("Og hilsen herfra");
  await expect(field).toHaveValue("Og hilsen herfra");
});

test("who writes on after an answer between others sees the thread's end, and can answer again", async ({
  page,
  signIn,
}) => {
  await signIn("/opslag/3000");
  const answers = page.getByRole("button", { name: /^Svar/ });
  await answers.first().click();
  await page.getByRole("textbox", { name: "Skriv et svar" }).fill("Det gør jeg");
  await page.getByRole("button", { name: "Send svar" }).click();
  await expect(page.getByText("Sender…")).toBeHidden();
  await expect(answers).toHaveCount(5);
  const field = page.getByRole("textbox", { name: "Skriv en kommentar" });
  // The field may still have the focus, and then a click wouldn't give it the focus anew.
  await field.blur();
  await field.click();
  // A ratio of 1 asks for the whole text to be in view, not just an edge of it.
  await expect(page.getByText("Most på søndag! Jeg tager flasker og krus med.")).toBeInViewport({ ratio: 1 });
  await expect(answers).toHaveCount(5);
});
