/*
 * Drives the form for making and editing an event, as a signed-in user in a browser, against a
 * running server. Tests reach the form by an address, a link or a button, fill it, and then look
 * both at the page and at what went over the network. Network trouble is staged with routes: an
 * aborted route keeps a request from the server, while fetching first and aborting afterwards lets
 * the server act and loses only its answer. Routes must stand before the press that sends, and be
 * lifted before the try that shall succeed. Besides saving, the tests hold the form to what it
 * keeps between tabs, restarts and failed tries.
 */
import type { Page, Route } from "@playwright/test";
import type { EventBody } from "@/events/records";
import { BOTH_TRIES, expect, loseNetworkAt, openLink, shown, stepBack, tapAway, test } from "./client";
import { fillSignIn } from "./fillSignIn";

// What is picked is the phone's own time; an event's page shows it in Danish time.
const PHONE_ZONE = "America/Nuuk";
// Holds for each test here. The picked hour is checked against the same constant, so the two can't
// drift apart.
test.use({ timezoneId: PHONE_ZONE });

const SITE = "https://kavro.example/begivenheder";
/**
 * Ends right after "events", so neither /events/502 nor a list read with a query is caught. Making
 * an event and reading the bare list share this address, which is why the method is looked at as
 * well.
 */
const EVENTS = /\/api\/v1\/events$/;
/**
 * Takes any number as the event's id, because the id of an event that is only just being made
 * isn't known when the route is set.
 */
const INVITEES = /\/events\/\d+\/invitees$/;
const DOT =
  "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==";

/**
 * "exact" counts for strings only. With a pattern it is ignored, so patterns carry their own ^ and
 * $ where the whole name matters.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const field = (page: Page, name: string) => page.getByRole("textbox", { name, exact: true });
/**
 * Without "exact" a string matches any part of the dialog's name, whatever its case, so a test may
 * give just a piece of a longer title.
 */
const told = (page: Page, name: string | RegExp) => page.getByRole("alertdialog", { name });

/** The bodies with which events are made, and the keys of their requests. */
async function sentEvents(page: Page, answer: (route: Route, nth: number) => Promise<void>) {
  // Filled while the test runs. The caller gets this very array, at first empty, and must read it
  // only after the page has shown that the request is through.
  const sent: { body: EventBody; key: string | undefined }[] = [];
  await page.route(EVENTS, async (route) => {
    const request = route.request();
    // Reads of the same address go on to the server and are not counted.
    if (request.method() !== "POST") return route.continue();
    // Noted before it is answered, so a request whose answer is then lost counts too, and "nth"
    // begins at 1 for the first.
    sent.push({ body: request.postDataJSON(), key: request.headers()["idempotency-key"] });
    await answer(route, sent.length);
  });
  return sent;
}

// Only the title and the start are demanded here. Each press of "Opret" names the first thing that
// lacks, and the picker is then worked with Enter alone.
test("the form says what is missing, and times are picked by keyboard", async ({ page, signIn }) => {
  const sent = await sentEvents(page, (route) => route.continue());
  await signIn("/begivenheder");
  await openLink(page, `${SITE}/opret?gruppe=71`);
  await button(page, "Opret").click();
  await expect(shown(page, "Skriv en titel.")).toBeVisible();
  // The next line types into whatever has the focus. Did the form not move it to the title, the
  // letters would go nowhere and the second message would never come.
  await expect(field(page, "Titel *")).toBeFocused();
  await page.keyboard.type("Havnefest");
  await button(page, "Opret").click();
  await expect(shown(page, "Vælg hvornår begivenheden starter.")).toBeVisible();

  await button(page, "Start *, Vælg").press("Enter");
  // A day in the next month lies ahead whatever day the test runs on, so the question about a
  // start in the past stays away.
  await button(page, "Næste måned").press("Enter");
  // Matches a weekday and the date "d. 15." but leaves the month open, since that depends on
  // today.
  await page.getByRole("button", { name: /^\S+ d\. 15\. / }).press("Enter");
  await button(page, "Klokken 22").press("Enter");
  await button(page, "Færdig").press("Enter");
  // No day is picked for the end, so it falls on the day of the start: 01.30 on the 15th, before
  // 22.00 on the 15th. That calls up the hint about midnight.
  await button(page, "Slut, Vælg").press("Enter");
  await button(page, "Klokken 01").press("Enter");
  await button(page, "Minut 30").press("Enter");
  await button(page, "Færdig").press("Enter");
  await expect(shown(page, /^Slut ligger før start\. Over midnat\?/)).toBeVisible();
  await button(page, "Slutter en anden dag").press("Enter");
  // The end's day has a button of its own once another day is asked for. Its name shows that the
  // end still stands on the 15th before it is moved to the 16th.
  await page.getByRole("button", { name: /^Slut, \S+ d\. 15\. .* kl\. 01\.30$/ }).press("Enter");
  await page.getByRole("button", { name: /^\S+ d\. 16\. / }).press("Enter");
  await button(page, "Færdig").press("Enter");
  await expect(shown(page, /^Slut ligger før start/)).toBeHidden();
  await button(page, "Opret").click();
  await expect(button(page, "Føj til kalender")).toBeVisible();
  // The empty defaults satisfy the types. Had nothing been sent, the start would be an invalid
  // date and the next line would fail with a plain difference.
  const [{ startsAt = "", endsAt } = {}] = sent.map(({ body }) => body);
  expect(new Date(startsAt).toLocaleTimeString("da-DK", { timeZone: PHONE_ZONE })).toBe("22.00.00");
  // From 22.00 on the 15th to 01.30 on the 16th is three and a half hours, or 12,600,000 ms. Left
  // on the 15th, the end would give minus 20.5 hours.
  expect(Date.parse(endsAt ?? "") - Date.parse(startsAt)).toBe(3.5 * 60 * 60 * 1000);
});

// The arrow must stay in one place however many weeks a month fills, or a thumb that taps on
// without looking would hit something else.
test("a year is turned through without looking where the arrow is", async ({ page, signIn }) => {
  await signIn("/begivenheder/opret?gruppe=71");
  await button(page, "Start *, Vælg").tap();
  // Its place is known once the sheet has come up.
  await button(page, "Næste måned").tap();
  // Measured once and never again, which is the point of the test. Without a box both numbers are
  // 0, the taps land in the page's corner, and the month's name doesn't change.
  const { x = 0, y = 0 } = (await button(page, "Næste måned").boundingBox()) ?? {};
  const month = page.getByRole("heading", { name: /^\S+ \d{4}$/ });
  // Twelve turns pass every month of the year, the long ones and the short ones, and one change of
  // year.
  for (let turned = 0; turned < 12; turned++) {
    // Read anew before each tap, so that every single tap has to turn the page. Comparing with the
    // first month only would let missed taps through.
    const before = await month.innerText();
    // The box gives the upper left corner; 20 pixels in and down puts the tap on the arrow itself.
    await page.touchscreen.tap(x + 20, y + 20);
    await expect(month).not.toHaveText(before);
  }
});

test("an event is made with all that the form has", async ({ page, signIn }) => {
  const sent = await sentEvents(page, (route) => route.continue());
  await signIn("/begivenheder");
  // Title, place and start come from the link. No group does, so one is chosen further down.
  await openLink(page, `${SITE}/opret?titel=Havnefest&sted=Havnen&start=2030-07-01T16:00:00Z`);
  await field(page, "Beskrivelse af begivenheden").click();
  await page.keyboard.type("Kom forbi.");
  await field(page, "Link til sted (valgfrit)").fill("havnen.example");
  // The waiting begins before the click and isn't awaited yet. Begun after it, the chooser could
  // already have opened unseen; awaited here, the click would never come.
  const chooser = page.waitForEvent("filechooser");
  await button(page, "Tilføj cover").click();
  const picture = { name: "a.png", mimeType: "image/png", buffer: Buffer.from(DOT, "base64") };
  await (await chooser).setFiles(picture);
  // This "Gem" belongs to the cover, not to the event: the event itself is made with "Opret".
  await button(page, "Gem").click();
  await expect(button(page, "Skift cover")).toBeVisible();
  await button(page, "+ Tilføj spørgsmål").click();
  await expect(field(page, "Spørgsmål 1")).toBeFocused();
  await page.keyboard.type("Må hunden komme med?");
  await field(page, "Svar på spørgsmål 1").click();
  await page.keyboard.type("Ja.");
  // Words around the number are let through: "40 stk" must arrive as the number 40 in the body
  // below.
  await field(page, "Maks. antal deltagere (valgfrit)").fill("40 stk");
  await page.getByRole("radio", { name: "Fælleshaven" }).first().click();
  await page.getByRole("switch", { name: "Åben tilmelding" }).click();
  // Ties the signup to the chosen group. In the body it shows as signupGroupId, with the same 71
  // that stands in groupIds.
  await page.getByRole("checkbox", { name: "Tilmeldte bliver også medlem af Fælleshaven" }).click();
  await button(page, "Avanceret").click();
  await page.getByRole("switch", { name: "Kun efter invitation" }).click();
  await field(page, "Inviterede e-mailadresser").fill("forkert");

  await button(page, "Opret").click();
  await expect(shown(page, "Skriv et helt link, der starter med https://")).toBeVisible();
  await expect(field(page, "Link til sted (valgfrit)")).toBeFocused();
  await field(page, "Link til sted (valgfrit)").fill("https://havnen.example");
  await button(page, "Opret").click();
  // The link is in order by now, so this second press gets as far as the addresses. The dialog has
  // a single button, which is why it needs no name.
  await told(page, "Ret eller fjern de ugyldige adresser først.").getByRole("button").click();
  // Leads into the list at the line that was refused. The typing that follows relies on the focus
  // having gone there.
  await page.getByRole("link", { name: "Gå til linje 1" }).click();
  await page.keyboard.type("Bo <bo@x.example>");
  await button(page, "Opret").click();

  await expect(shown(page, "Må hunden komme med?")).toBeVisible();
  // A list of exactly one body: the two presses that were turned down sent nothing. Other fields
  // may stand in the body beside those named here.
  expect(sent.map(({ body }) => body)).toEqual([
    expect.objectContaining({
      title: "Havnefest",
      description: "Kom forbi.",
      faq: [{ question: "Må hunden komme med?", answer: "Ja." }],
      location: "Havnen",
      locationUrl: "https://havnen.example",
      startsAt: "2030-07-01T16:00:00.000Z",
      capacity: 40,
      coverUploadId: expect.any(Number),
      openSignup: true,
      inviteOnly: true,
      groupIds: [71],
      signupGroupId: 71,
    }),
  ]);
  // One step back leads to the list of events and not into the form that has just been sent.
  await stepBack(page);
  await expect(button(page, "Opret begivenhed")).toBeVisible();
});

test("an event whose answer was lost is made once; one in the past is asked about once", async ({
  page,
  signIn,
}) => {
  // The first tries reach the server and lose their answers, up to and including number
  // BOTH_TRIES. From the next one on, answers come through.
  const sent = await sentEvents(page, async (route, nth) => {
    if (nth > BOTH_TRIES) return route.continue();
    // Fetched before it is aborted: the server has made the event by then, while the page sees
    // only a broken connection. The other way round nothing would have been made.
    await route.fetch();
    await route.abort();
  });
  await signIn("/begivenheder");
  await openLink(page, `${SITE}/opret?titel=Fest&start=2020-05-01T12:00:00Z&gruppe=71`);
  await expect(shown(page, "Starttidspunktet ligger i fortiden.")).toBeVisible();
  await button(page, "Opret").click();
  // That nothing is sent can't be waited for, so the page gets a moment in which a wrong request
  // would show itself.
  await page.waitForTimeout(300);
  expect(sent).toHaveLength(0);
  // The same button again is the answer to the question about the past; this press is the one that
  // sends.
  await button(page, "Opret").click();
  // It is there, among those that lie behind.
  await expect(page.getByRole("heading", { name: "Fest" }).last()).toBeVisible();
  expect(sent).toHaveLength(BOTH_TRIES);
  // All tries carry one key, by which the server can tell a repeat from a new event. With a fresh
  // key each, the count of "Fest" below could be more than one.
  expect(new Set(sent.map(({ key }) => key)).size).toBe(1);
  await stepBack(page);
  // The event began in 2020, so it is looked for among the past ones.
  await page.getByRole("tab", { name: "Tidligere" }).click();
  await expect(page.getByRole("button", { name: /^Fest, / })).toHaveCount(1);
});

test("an unfinished event stays while its user looks around, also when their groups can't be read", async ({
  page,
  signIn,
}) => {
  // Stands for the whole test, so that the user's own groups can't be read on the first visit nor
  // when the tab "Grupper" asks again.
  await page.route(/\/groups\?.*member=me/, (route) => route.abort());
  await signIn("/begivenheder");
  await openLink(page, `${SITE}/opret?titel=Fest&gruppe=71`);
  await field(page, "Sted").fill("Havnen");
  // It asks for the groups again.
  await page.getByRole("tab", { name: "Grupper" }).click();
  // Makes sure that the form was really left; otherwise the value below would prove nothing.
  await expect(field(page, "Sted")).toBeHidden();
  const tab = page.getByRole("tab", { name: "Begivenheder", exact: true });
  await tab.click();
  await expect(field(page, "Sted")).toHaveValue("Havnen");
  // The first press came back to the form. A second one, with the tab already open, means leaving
  // the form, and so it asks before throwing away what was written.
  await tab.click();
  await told(page, "Kassér begivenheden?").getByRole("button", { name: "Kassér" }).click();
  await expect(field(page, "Sted")).toBeHidden();
});

test("an unfinished event is there again after a restart, until it is given up", async ({ page, signIn }) => {
  await signIn("/begivenheder");
  await button(page, "Opret begivenhed").click();
  await field(page, "Titel *").fill("Havnefest");
  await field(page, "Sted").fill("Havnen");
  await button(page, "Tilføj flere grupper").click();
  await page.getByRole("checkbox", { name: "Fælleshaven" }).click();
  await page.getByRole("checkbox", { name: "Planteudvalget" }).click();
  // The draft is written some time after the last click, so the reload has to wait for it. Stored
  // values are JSON inside JSON, and \W+ passes over the signs in between, as in
  // groupIds\":[71,72. Two numbers mean that both groups are in.
  await expect.poll(() => page.evaluate(() => JSON.stringify(localStorage))).toMatch(/groupIds\W+\d+,\d+/);
  await page.reload();
  await expect(field(page, "Titel *")).toHaveValue("Havnefest");
  await expect(field(page, "Sted")).toHaveValue("Havnen");
  await expect(page.getByRole("checkbox", { checked: true })).toHaveCount(2);

  const question = told(page, "Kassér begivenheden?");
  // Going back must not drop the draft by itself. The question comes each time, first answered
  // with staying and then with giving up.
  await page.goBack();
  await question.getByRole("button", { name: "Fortsæt redigering" }).click();
  await expect(field(page, "Titel *")).toHaveValue("Havnefest");
  await page.goBack();
  await question.getByRole("button", { name: "Kassér" }).click();
  await expect(field(page, "Titel *")).toBeHidden();
  // Opened anew by a link without a title, the form must be empty. A draft that had outlived
  // "Kassér" would fill it with "Havnefest".
  await openLink(page, `${SITE}/opret`);
  await expect(field(page, "Titel *")).toHaveValue("");
});

test("an event that is begun in one tab and finished in another doesn't stand in the first any more", async ({
  page,
  signIn,
}) => {
  const sent = await sentEvents(page, (route) => route.continue());
  const list = field(page, "Inviterede e-mailadresser");
  // The address names the tab, so that this form stands under "Grupper", while the link further
  // down opens one under "Begivenheder".
  await signIn("/(tabs)/(grupper)/begivenheder/opret?gruppe=71");
  await field(page, "Titel *").fill("Havnefest");
  await button(page, "Avanceret").click();
  await page.getByRole("switch", { name: "Kun efter invitation" }).click();
  await list.fill("bo@x.example");

  await page.getByRole("tab", { name: "Begivenheder", exact: true }).click();
  await openLink(page, `${SITE}/opret?gruppe=71`);
  // Both forms work on one draft. The addresses follow too, as the app hasn't been restarted in
  // between.
  await expect(field(page, "Titel *")).toHaveValue("Havnefest");
  await expect(list).toHaveValue("bo@x.example");
  await button(page, "Start *, Vælg").click();
  await button(page, "Næste måned").click();
  await page.getByRole("button", { name: /^\S+ d\. 15\. / }).click();
  await button(page, "Klokken 12").click();
  await button(page, "Færdig").click();
  await button(page, "Opret").click();
  await expect(page.getByRole("heading", { name: "Havnefest" }).last()).toBeVisible();

  await page.getByRole("tab", { name: "Grupper" }).click();
  // Back in the first tab neither the made event nor the old form may show, or the same event
  // could be sent a second time from there.
  await expect(page.getByRole("heading", { name: "Havnefest" })).toBeHidden();
  await expect(field(page, "Titel *")).toBeHidden();
  expect(sent).toHaveLength(1);
});

test("two people edit an event, and neither undoes what the other did", async ({
  page,
  signIn,
  server,
  browser,
}) => {
  const edit = "/(tabs)/(begivenheder)/begivenheder/502/rediger";
  await signIn(edit);
  await expect(field(page, "Sted")).toHaveValue("Gården, Baggårdsvej 7");
  // A page made straight from the browser has a context of its own, with its own cookies and
  // storage, so the second person can sign in beside the first.
  const other = await browser.newPage();
  await other.goto(server.clientUrl + edit);
  await fillSignIn(other, server.accounts.maja);
  await field(other, "Sted").fill("Kælderen");
  await field(other, "Titel *").fill("Suppe");
  await button(other, "Gem").click();
  // Waits until the other's save is through. Only then does the first page hold an older state
  // than the server, which is what the test is about.
  await expect(field(other, "Sted")).toBeHidden();

  // The form keeps what stands in it while the event is read anew.
  const search = page.getByRole("textbox", { name: "Find et medlem" });
  await search.fill("Xerxes");
  await expect(shown(page, 'Ingen medlemmer hedder "Xerxes"')).toBeVisible();
  await search.fill("Henrik");
  // Editors are added at once, without "Gem", and the event is then read anew with the other's
  // title and place in it.
  await button(page, "Gør Henrik Dalsgaard til redaktør").click();
  await expect(button(page, "Fjern Henrik Dalsgaard som redaktør")).toBeVisible();
  await field(page, "Titel *").fill("Stor fællesspisning");
  // Both changed the title, and the later save wins. The place was changed by the other only, so
  // it must come out as "Kælderen" and not as the address that this form was opened with.
  await button(page, "Gem").click();
  await openLink(page, "https://kavro.example/begivenheder/502");
  await expect(page.getByRole("heading", { name: "Stor fællesspisning" }).last()).toBeVisible();
  await expect(shown(page, "Kælderen").last()).toBeVisible();
});

test("the next editor's name is typed while the last one is added", async ({ page, signIn }) => {
  const search = field(page, "Find et medlem");
  await page.route(/\/events\/502\/editors\/\d+$/, async (route) => {
    // Typed while the request is held back, before the server has heard of it. The field must have
    // been emptied at the tap: emptied with the answer it would end up blank, and not emptied at
    // all it would still hold "Henrik".
    await search.pressSequentially("Jon");
    await route.continue();
  });
  await signIn("/(tabs)/(begivenheder)/begivenheder/502/rediger");
  await search.fill("Henrik");
  await tapAway(button(page, "Gør Henrik Dalsgaard til redaktør"));
  await expect(button(page, "Fjern Henrik Dalsgaard som redaktør")).toBeVisible();
  await expect(search).toHaveValue("Jon");
});

test("what was taken back after a lost answer is taken back on the server too", async ({ page, signIn }) => {
  const lose = async (route: Route) => {
    // Reading goes on as usual; only what changes the event or its list loses its answer.
    if (!["PATCH", "PUT"].includes(route.request().method())) return route.continue();
    await route.fetch();
    await route.abort();
  };
  await signIn("/begivenheder/509");
  const title = await page.getByRole("heading", { level: 1 }).last().innerText();
  await button(page, "Rediger begivenhed").click();
  const list = field(page, "Inviterede e-mailadresser");
  // Kept to be put back later. What the form was opened with and what the server holds are about
  // to differ.
  const saved = await list.inputValue();
  await page.route(/\/events\/509(\/invitees)?$/, lose);
  await list.fill(`${saved}\nforkert@x.example`);
  await button(page, "Gem listen").click();
  await expect(shown(page, "Listen kunne ikke gemmes. Prøv igen.")).toBeVisible();
  // The list is again as it was loaded, but the server has the extra address. A form that compared
  // only with what it loaded would find nothing to save.
  await list.fill(saved);
  await field(page, "Titel *").fill("AFLYST");
  await button(page, "Gem").click();
  await told(page, "Begivenheden kunne ikke gemmes. Prøv igen.").getByRole("button").click();
  // The same for the title: "AFLYST" has been stored although the page was told of a failure, so
  // the old title has to be sent again.
  await field(page, "Titel *").fill(title);
  await field(page, "Sted").fill("Kælderen");

  await page.unroute(/\/events\/509(\/invitees)?$/);
  await button(page, "Gem listen").click();
  // One removed means that the server did have the extra address and has let go of it now.
  await expect(shown(page, /1 fjernet/)).toBeVisible();
  await button(page, "Gem").click();
  await expect(shown(page, "Kælderen").last()).toBeVisible();
  await expect(page.getByRole("heading", { name: title }).last()).toBeVisible();
  await expect(shown(page, "AFLYST")).toBeHidden();
});

test("an event is saved although its list isn't; the list goes alone, unless more has changed", async ({
  page,
  signIn,
}) => {
  // Bodies of the event's own changes, in order. The list goes to another address, so it doesn't
  // show up here.
  const patches: unknown[] = [];
  await page.route(/\/api\/v1\/events\/502$/, async (route) => {
    if (route.request().method() === "PATCH") patches.push(route.request().postDataJSON());
    await route.continue();
  });
  await page.route(INVITEES, (route) => route.abort());
  const refused = told(
    page,
    "Begivenheden er gemt, men invitationslisten blev ikke gemt. Tryk igen for at gemme listen.",
  );
  await signIn("/begivenheder/502");
  await button(page, "Rediger begivenhed").click();
  await button(page, "Avanceret").click();
  await page.getByRole("switch", { name: "Kun efter invitation" }).click();
  await field(page, "Inviterede e-mailadresser").fill("bo@x.example");
  await button(page, "Gem").click();
  // The event is stored at this point and the form stays open for the list alone.
  await refused.getByRole("button").click();
  await field(page, "Inviterede e-mailadresser").fill("bo@x.example, ida@x.example");
  // Only the list has changed since the last press, so no PATCH may go out with it.
  await button(page, "Gem").click();
  await refused.getByRole("button").click();
  await field(page, "Titel *").fill("Suppe");
  await page.unroute(INVITEES);
  await button(page, "Gem").click();
  await expect(field(page, "Titel *")).toBeHidden();
  // Three presses, two bodies: the first sends inviteOnly, the second only the list, the third the
  // title and the list. Were inviteOnly sent again, it would stand beside the title in the last
  // one.
  expect(patches).toEqual([{ inviteOnly: true }, { title: "Suppe" }]);
});

test("a list that couldn't be saved with its new event waits in the form, and goes out with the form", async ({
  page,
  signIn,
}) => {
  await page.route(INVITEES, (route) => route.abort());
  await signIn("/begivenheder");
  await openLink(page, `${SITE}/opret?titel=Fest&start=2030-07-01T16:00:00Z&gruppe=71`);
  await button(page, "Avanceret").click();
  await page.getByRole("switch", { name: "Kun efter invitation" }).click();
  const list = field(page, "Inviterede e-mailadresser");
  await list.fill("bo@x.example");
  await button(page, "Opret").click();
  // The event exists from here on. Pressing on leads to its page, not back to a form that could
  // make it twice.
  await told(page, /^Begivenheden er oprettet, men invitationslisten blev ikke gemt/)
    .getByRole("button")
    .click();
  await page.unroute(INVITEES);
  await button(page, "Rediger begivenhed").click();
  await expect(list).toHaveValue("bo@x.example");
  // Nothing was touched since the form was opened, yet leaving it asks. The list that waits counts
  // as a change not yet saved.
  await stepBack(page);
  await told(page, "Kassér dine ændringer?").getByRole("button", { name: "Fortsæt redigering" }).click();
  await button(page, "Gem").click();
  await expect(list).toBeHidden();

  await button(page, "Rediger begivenhed").click();
  await expect(list).toHaveValue("bo@x.example");
  // The list has arrived and the form is level with the server, so there is nothing to save.
  await expect(button(page, "Gem")).toBeDisabled();
  await list.fill("");
  await button(page, "Gem").click();
  await expect(list).toBeHidden();
  await button(page, "Rediger begivenhed").click();
  await expect(shown(page, "Der er ingen på listen endnu.")).toBeVisible();
});

test("an event that arrived without an answer lacks its list, and its organiser is led there", async ({
  page,
  signIn,
}) => {
  const list = field(page, "Inviterede e-mailadresser");
  const listLeft = told(page, /^Begivenheden er oprettet, men invitationslisten blev ikke gemt/);
  // Makes an event whose answer is lost, and ends with the network back and the form still open.
  // The test uses it twice: once followed by a restart, once by a changed title.
  const fill = async (title: string) => {
    await openLink(page, `${SITE}/opret?gruppe=71`);
    await field(page, "Titel *").fill(title);
    await button(page, "Start *, Vælg").click();
    await button(page, "Næste måned").click();
    await page.getByRole("button", { name: /^\S+ d\. 15\. / }).click();
    await button(page, "Klokken 12").click();
    await button(page, "Færdig").click();
    await button(page, "Avanceret").click();
    await page.getByRole("switch", { name: "Kun efter invitation" }).click();
    await list.fill("bo@x.example");
    // Has to be in place before "Opret". The function it gives back ends the outage.
    const comeBack = await loseNetworkAt(page, EVENTS);
    await button(page, "Opret").click();
    await told(page, "Begivenheden kunne ikke gemmes. Prøv igen.").getByRole("button").click();
    comeBack();
  };
  await signIn("/begivenheder");
  await fill("Fest");
  // The addresses are other people's, and are gone with the app.
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain("bo@x");
  // The restart takes the addresses out of memory. What is left of the draft is enough to find the
  // event and to say that its list was never sent.
  await page.reload();
  await listLeft.getByRole("button", { name: "Rediger begivenhed" }).click();
  await expect(field(page, "Titel *").last()).toHaveValue("Fest");
  await expect(list).toHaveValue("");

  await fill("Høstfest");
  // The event already arrived as "Høstfest". The form now says something else, so it can't simply
  // be taken for the same one.
  await field(page, "Titel *").last().fill("Stor høstfest");
  await button(page, "Opret").click();
  // Declined, so the new title isn't used: the form opened below has "Høstfest". There was no
  // restart this time, and the addresses are still there.
  await told(page, "Det første er nået frem").getByRole("button", { name: "Annuller" }).click();
  await expect(listLeft).toContainText("Høstfest");
  await listLeft.getByRole("button", { name: "Rediger begivenhed" }).click();
  await expect(field(page, "Titel *").last()).toHaveValue("Høstfest");
  await expect(list.last()).toHaveValue("bo@x.example");
});

test("an end to the invitations is asked about while people wait to be let in", async ({ page, signIn }) => {
  await signIn("/begivenheder/508");
  await button(page, "Rediger begivenhed").click();
  await page.getByRole("switch", { name: "Kun efter invitation" }).click();
  await button(page, "Gem").click();
  const question = told(page, "Slå ”Kun efter invitation” fra?");
  // The number is that of the event's waiting requests, which the other tests of this event find
  // under "Anmodninger (3)".
  await expect(question).toContainText("3 ventende anmodninger bliver godkendt");
  await question.getByRole("button", { name: "Annuller" }).click();
  // After "Annuller" nothing is saved and the switch stays turned. That leaving asks about changes
  // is the proof.
  await page.goBack();
  await told(page, "Kassér dine ændringer?").getByRole("button", { name: "Fortsæt redigering" }).click();
  await button(page, "Gem").click();
  await question.getByRole("button", { name: "Slå fra og gem" }).click();
  await expect(field(page, "Titel *")).toBeHidden();
});
