/*
 * Follows members, applicants and moderators through a group's pages: joining and leaving,
 * documents, emojis, requests, notifications, sharing and the order of posts. Many of the tests
 * slow down or refuse one particular request and then check that the page neither shows something
 * misleading nor loses what the user did. Where the moment matters, a value is read once instead
 * of waited for, because a waiting check would also pass when the page is late. Waits for a
 * response or a file chooser are set up before the click that causes them.
 */
import type { Page } from "@playwright/test";
import { BOTH_TRIES, expect, shown, test } from "./client";

const press = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true }).click();

test("joining a public group opens it to the user, and leaving says what else they leave", async ({
  page,
  signIn,
}) => {
  await signIn("/grupper/groenne-naboer");
  await press(page, "Bliv medlem");
  await expect(page.getByRole("button", { name: "Lav et nyt opslag i gruppen" })).toBeVisible();

  await press(page, "Medlemskab");
  await press(page, "Forlad gruppen");
  const question = page.getByRole("alertdialog");
  await expect(question).toContainText("Forlad gruppen?");
  await question.getByRole("button", { name: "Forlad gruppen" }).click();
  await expect(page.getByRole("button", { name: "Bliv medlem" })).toBeVisible();
});

test("a private group's questions are answered once, also when the first try is refused", async ({
  page,
  server,
  signIn,
}) => {
  // Uses up the tries of the first sending, so that the one after the reload meets no fault.
  server.faults.add({ method: "PUT", path: /\/membership$/, status: 500, times: BOTH_TRIES });
  // The link names a tab that only members see.
  await signIn("/grupper/lastcykellauget/medlemmer");
  await expect(shown(page, "Privat gruppe")).toBeVisible();
  await press(page, "Anmod om at blive medlem");
  const send = page.getByRole("button", { name: "Send ansøgning" });
  await page.getByRole("textbox", { name: "Svar: Hvor bor du?" }).fill("På Amager");
  // One of two questions is answered so far, and that isn't enough to send.
  await expect(send).toBeDisabled();
  await page.getByRole("textbox", { name: /ladcykel/ }).fill("Til børnene");
  await send.click();
  const refusal = page.getByRole("alertdialog");
  await expect(refusal).toContainText("Anmodningen kunne ikke sendes");
  await refusal.getByRole("button").click();

  // The answers outlive their page, and the app.
  await expect.poll(() => page.evaluate(() => JSON.stringify(localStorage))).toContain("Til børnene");
  // The wait above has to come first: a reload before the answers are stored would lose them.
  await page.reload();
  await press(page, "Anmod om at blive medlem");
  // Nothing is filled in again. Playwright clicks only an enabled button, so this passes only if
  // both answers have been restored.
  await send.click();
  await expect(shown(page, /afventer godkendelse/)).toBeVisible();
  await press(page, "Anmodning sendt");
  await page.getByRole("alertdialog").getByRole("button", { name: "Træk tilbage" }).click();
  await expect(page.getByRole("button", { name: "Anmod om at blive medlem" })).toBeVisible();
});

test("of three documents for a folder the second fails: the first is there, and the third wasn't sent", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/grupper/faelleshaven/dokumenter");
  await press(page, /^Mappe Vejledninger/);
  // Listening starts before the press, since a chooser that opens earlier would be missed.
  const choosing = page.waitForEvent("filechooser");
  await press(page, "Upload til Vejledninger");
  const files = ["Komposten", "Vandslangen", "Drivhuset"].map((name) => ({
    name: `${name}.pdf`,
    mimeType: "application/pdf",
    buffer: Buffer.from(name),
  }));
  // The request is told apart by the file name in its body, and only the second is answered here
  // with 500. The others fall through to the server.
  await page.route("**/documents", (route) => {
    const isSecond = route.request().postData()?.includes("Vandslangen");
    return isSecond ? route.fulfill({ status: 500 }) : route.fallback();
  });
  await (await choosing).setFiles(files);

  await expect(shown(page, /Filen kunne ikke lægges op/)).toBeVisible();
  await expect(page.getByRole("button", { name: /^Komposten/ })).toBeVisible();
  // A file is uploaded first and made a document of the folder by a later request. Vandslangen got
  // through the first half and failed in the second, so it is listed here; Drivhuset is missing
  // because the row stopped before its upload.
  const uploaded = [...server.uploads.files.values()].map(({ upload }) => upload.filename);
  expect(uploaded).toEqual(["Komposten.pdf", "Vandslangen.pdf"]);
});

test("while a folder is slow to open, the documents outside it don't pass for its own", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/grupper/faelleshaven/dokumenter");
  const outside = page.getByRole("button", { name: /^Budget/ });
  await expect(outside).toBeVisible();
  // Added only when the outer list is there, so that the delay hits the folder's documents and not
  // the first load.
  server.faults.add({ path: /\/documents\?/, delayMs: 3000 });
  await press(page, /^Mappe Vejledninger/);
  // While the folder loads, the old rows may stay in sight but have to be dimmed. Once it has
  // opened they must be gone.
  await expect(outside.locator("xpath=ancestor::*[contains(@style, 'opacity: 0.5')]")).toBeVisible();
  await expect(outside).toBeHidden();
});

// In each case "late" is the request that brings what belongs above the rows, and "row" is
// something that could be shown without it. Holding back the first tempts the page to show the
// rows too early.
for (const { tab, late, above, row } of [
  { tab: "dokumenter", late: /documents\/folders/, above: /^Mappe Vejledninger/, row: /^Budget/ },
  { tab: "medlemmer", late: /bots=only/, above: /^Havebot/, row: /^Henrik/ },
]) {
  test(`nothing comes above the rows of the tab ${tab} once they are there`, async ({
    page,
    server,
    signIn,
  }) => {
    server.faults.add({ path: late, delayMs: 2000 });
    await signIn(`/grupper/faelleshaven/${tab}`);
    await expect(page.getByLabel(row).last()).toBeVisible();
    // Counted once, at the moment the row is seen. An expectation that waits would also pass if
    // the upper part came later and pushed the rows down.
    expect(await page.getByLabel(above).count()).toBe(1);
  });
}

test("an emoji of the group's own, under a name that is still free, stands in a post", async ({
  page,
  signIn,
}) => {
  await signIn("/grupper/faelleshaven/emojis");
  await press(page, "Tilføj emoji");
  const add = page.getByRole("button", { name: "Tilføj", exact: true });
  const choosing = page.waitForEvent("filechooser");
  await press(page, "Vælg billede");
  const dot = "R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7";
  await (
    await choosing
  ).setFiles({ name: "Tomat.gif", mimeType: "image/gif", buffer: Buffer.from(dot, "base64") });
  // No shortcode has been typed yet. The one that is refused comes with the chosen file,
  // Tomat.gif.
  await expect(page.getByText("Denne shortcode er allerede i brug i gruppen.")).toBeVisible();
  await expect(add).toBeDisabled();

  await page.getByRole("textbox", { name: "Shortcode" }).fill("Rød Tomat");
  // Capitals become small letters, and the space and the "ø" are dropped: "Rød Tomat" gives
  // "rdtomat".
  await expect(page.getByRole("textbox", { name: "Shortcode" })).toHaveValue("rdtomat");
  await add.click();
  await expect(page.getByRole("button", { name: "Slet :rdtomat:" })).toBeVisible();

  await page.getByRole("tab", { name: "Opslag" }).click();
  await press(page, "Lav et nyt opslag i gruppen");
  await press(page, "Indsæt emoji");
  await page.getByRole("textbox", { name: /^Søg emoji/ }).fill("rdtomat");
  await press(page, ":rdtomat:");
  await press(page, "Slå op");
  await expect(page.getByRole("article").getByRole("img", { name: ":rdtomat:" })).toBeVisible();

  await page.getByRole("tab", { name: "Emojis" }).click();
  await press(page, "Slet :rdtomat:");
  await page.getByRole("alertdialog").getByRole("button", { name: "Slet" }).click();
  await expect(page.getByRole("button", { name: "Slet :rdtomat:" })).toBeHidden();
});

test("a moderator answers a request above the members, and finds out when another was faster", async ({
  page,
  server,
  signIn,
}) => {
  // Installed before the page loads, so that its timers follow the clock which is moved forward
  // below.
  await page.clock.install();
  await signIn("/grupper/faelleshaven/medlemmer");
  await expect(shown(page, "Anmodninger om medlemskab (2)")).toBeVisible();
  const approve = page.getByRole("button", { name: /^Godkend / });
  await expect(approve).toHaveCount(2);
  await approve.first().click();
  await expect(approve).toHaveCount(1);
  // Sooner, it would pass for the second tap of a double tap.
  await page.clock.fastForward(1000);

  // Stands in for another moderator's answer: the request is still on this screen, but the server
  // reports a conflict.
  server.faults.add({ method: "POST", path: /\/reject$/, status: 409, times: 1 });
  await page.getByRole("button", { name: /^Afvis / }).click();
  await expect(shown(page, /allerede besvaret/)).toBeVisible();
});

test("a group is muted switch by switch, and a change that isn't saved is taken back", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/grupper/faelleshaven/om");
  await press(page, "Notifikationer");
  const toggle = (name: string) => page.getByRole("switch", { name, exact: true });
  const first = toggle("Ved alle nye opslag");
  // Hovering scrolls the switch into view. Measured before that, its place would differ from the
  // later one through scrolling alone.
  await first.hover();
  const place = await first.boundingBox();
  for (const name of ["Ved alle nye opslag", "Ved alle nye kommentarer", "Når det angår mig"]) {
    // Each change is saved before the next switch is pressed. The listener is there before the
    // click, or a quick answer could slip by.
    const saved = page.waitForResponse((answer) => answer.request().method() === "PUT");
    await toggle(name).click();
    await saved;
  }
  await expect(page.getByText("Gruppen er lydløs.")).toBeVisible();
  // What the changes have brought to the sheet's end moves no switch from under the finger.
  await expect(page.getByRole("button", { name: "Nulstil" })).toBeVisible();
  expect(await first.boundingBox()).toEqual(place);

  server.faults.add({ method: "PUT", path: /notification-preferences/, status: 403, times: 1 });
  await toggle("Ved alle nye begivenheder").click();
  const alert = page.getByRole("alertdialog");
  await expect(alert).toContainText("Indstillingen blev ikke gemt");
  await alert.getByRole("button").click();
  // The switch was off before the press, so taking the change back means off again, and the group
  // stays muted.
  await expect(toggle("Ved alle nye begivenheder")).not.toBeChecked();
  await expect(page.getByText("Gruppen er lydløs.")).toBeVisible();
});

test("a group's link is sent to somebody as a message", async ({ page, server, signIn }) => {
  await signIn("/grupper/faelleshaven/om");
  await press(page, "Del gruppen");
  await press(page, "Send som besked");
  await page.getByRole("textbox").first().fill("Jonas");
  await page.getByRole("button", { name: /Jonas Bech/ }).click();
  await press(page, "Send");
  await expect(shown(page, "Sendt til Jonas Bech")).toBeVisible();
  const sent = server.received.filter(({ path }) => /conversations/.test(path)).at(-1);
  // The whole body is searched as text, so the link may stand in any field. If no such request was
  // made there is no text, and the check fails too.
  expect(JSON.stringify(sent?.body)).toContain("/grupper/faelleshaven");
});

test("another order of the posts shows nothing until it has come, and keeps nothing of the old one", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/grupper/faelleshaven");
  const welcome = shown(page, /^Velkommen i Fælleshaven/);
  await expect(welcome).toBeVisible();
  const end = server.faults.add({ path: /sort=popular/, delayMs: 3000 });
  await press(page, "Sortér opslag: Seneste opslag");
  await press(page, "Populært");
  await expect(page.getByRole("button", { name: "Sortér opslag: Populært" })).toBeVisible();
  // The same post is part of the popular order as well. That it disappears first shows that the
  // old list isn't left standing under the new heading.
  await expect(welcome).toBeHidden();
  end();
  await expect(welcome).toBeVisible();
});
