/*
 * Drives the client through the profile screens: editing one's own, changing the picture,
 * blocking, opening somebody else's, following links and inviting. The tests sign in at a start
 * address, then break, hold or delay single requests through page.route or server.faults, and
 * compare what the screen says with what really reached the server. Steps build on each other: a
 * handler stays in force until it is unrouted, and state from an earlier save or draft is what a
 * later step checks.
 */
import type { Page, Route } from "@playwright/test";
import { expect, openLink, shown, stepBack, test } from "./client";

/**
 * The end anchor matters: addresses below the account, such as /me/blocks/2 or /me/invite-links,
 * must not be caught with it.
 */
const ACCOUNT = /\/api\/v1\/me$/;
/**
 * Breaks off the saving alone. Reading has the same address and still goes through, so the profile
 * can load while it can't be saved.
 */
const refuse = (route: Route) => (route.request().method() === "PATCH" ? route.abort() : route.fallback());
/**
 * A string has to be the whole name, so "Gem" doesn't also find longer names that contain it. A
 * RegExp decides for itself how much it matches.
 */
const press = (page: Page, name: string | RegExp) =>
  page.getByRole("button", { name, exact: typeof name === "string" }).click();

// One draft is carried through a failed save, a change of tab, a reload and a save that overlaps
// with typing. No PATCH gets through before the route is lifted, so until then the values can't
// have come back from the server.
test("one's own profile is edited where it stands, and nothing typed is lost", async ({ page, signIn }) => {
  await signIn("/profil");
  await press(page, "Rediger profil");
  await page.getByLabel("Fornavn(e)").fill(" Maja Sofie ");
  await page.getByLabel("Bio").fill("Gror alt, der kan gro.");

  await press(page, "Placering, 2200 København N");
  // Labels match by part of their text unless exact is asked for, and "Søg" is short enough to be
  // part of others.
  await page.getByLabel("Søg", { exact: true }).fill("aarhuus");
  await expect(shown(page, "Ingen resultater for “aarhuus”")).toBeVisible();
  await page.getByLabel("Søg", { exact: true }).fill("aarh");
  await page.getByRole("radio", { name: /^Aarhus Kommune/ }).click();
  // The button's name carries the chosen place, so the one pressed as "Placering, 2200 København
  // N" now answers to the new name.
  await expect(page.getByRole("button", { name: "Placering, Aarhus Kommune" })).toBeVisible();

  await press(page, "+ Tilføj link");
  // A link with a title but no address stops the save, moves the focus to the empty field, and the
  // complaint goes as soon as that field is filled, before the next save.
  await page.getByLabel("Titel på link 2").fill("Min båd");
  await press(page, "Gem");
  await expect(shown(page, "Skriv adressen til linket.")).toBeVisible();
  await expect(page.getByLabel("Adresse på link 2")).toBeFocused();
  await page.getByLabel("Adresse på link 2").fill("baaden.example/havn");
  await expect(shown(page, "Skriv adressen til linket.")).toBeHidden();

  // Stays in force across the change of tab and the reload below.
  await page.route(ACCOUNT, refuse);
  await press(page, "Gem");
  await expect(shown(page, "Kunne ikke gemme profilen. Prøv igen.")).toBeVisible();
  // Another tab and back: the form waits.
  await page.getByRole("tab", { name: /^Grupper/ }).click();
  await page.getByRole("tab", { name: /^Profil/ }).click();
  await expect(page.getByLabel("Bio")).toHaveValue("Gror alt, der kan gro.");

  // So it does when the app was closed.
  await page.reload();
  // A reload closes the form but doesn't empty it: opened again, it has the text, the place and
  // the second link, none of which was saved.
  await press(page, "Rediger profil");
  await expect(page.getByLabel("Bio")).toHaveValue("Gror alt, der kan gro.");
  await expect(page.getByRole("button", { name: "Placering, Aarhus Kommune" })).toBeVisible();
  await expect(page.getByLabel("Titel på link 2")).toHaveValue("Min båd");

  // What is typed while the rest is on its way keeps the form open.
  await page.unroute(ACCOUNT);
  // The Promise constructor runs its callback at once, so answer is already the real resolve when
  // the test calls it. Until then the save hangs.
  let answer = () => {};
  const answered = new Promise<void>((resolve) => (answer = resolve));
  // Reads pass straight on and the PATCH waits. The promise stays resolved afterwards, so the
  // second save isn't held up.
  await page.route(ACCOUNT, async (route) => {
    if (route.request().method() === "PATCH") await answered;
    await route.fallback();
  });
  await press(page, "Gem");
  // The first save was pressed with the older text. If its success closed the form, this sentence
  // would be lost.
  await page.getByLabel("Bio").fill("Gror alt, også tålmodighed.");
  answer();
  await expect(shown(page, "Profilen er gemt.")).toBeVisible();
  // Can be pressed only if the form is still there after the message of success.
  await press(page, "Gem");
  await expect(shown(page, "Gror alt, også tålmodighed.")).toBeVisible();
  await expect(page.getByRole("heading", { name: "Maja Sofie Holm" }).last()).toBeInViewport();
  await expect(shown(page, "Aarhus Kommune")).toBeVisible();
  await expect(page.getByRole("link", { name: "Min båd" })).toBeVisible();
});

test("the settings lead to one's name, and who goes on while the profile is saved finds it closed", async ({
  page,
  server,
  signIn,
}) => {
  // A low window gives the check for the name field its meaning: where everything fits, a field is
  // in view without being scrolled to.
  await page.setViewportSize({ width: 360, height: 640 });
  await signIn("/profil");
  await shown(page, /^Kavro \d/).scrollIntoViewIfNeeded();
  await press(page, "Indstillinger");
  await press(page, /^Navn/);
  await expect(page.getByLabel("Fornavn(e)")).toBeInViewport();

  // The second of delay leaves time to open the choice of place before the first save is answered.
  server.faults.add({ method: "PATCH", path: /\/me$/, delayMs: 1000 });
  await page.getByLabel("Bio").fill("Gror alt.");
  const saved = shown(page, "Profilen er gemt.");
  await press(page, "Gem");
  await press(page, /^Placering/);
  await expect(saved).toBeVisible();
  await page.getByLabel("Søg", { exact: true }).fill("aarh");
  await page.getByRole("radio", { name: /^Aarhus Kommune/ }).click();
  // The first message has to be gone before the next save, or the check after it would pass on the
  // old one.
  await expect(saved).toBeHidden();
  await press(page, "Gem");
  // Leaves while the second save is still under way: the message must reach the other tab, and the
  // form must be closed on the return.
  await page.getByRole("tab", { name: /^Grupper/ }).click();
  await expect(saved).toBeVisible();
  await page.getByRole("tab", { name: /^Profil/ }).click();
  await expect(shown(page, "Aarhus Kommune")).toBeVisible();
  await expect(page.getByLabel("Bio")).toBeHidden();
});

/**
 * The picture handed to the file chooser, kept as text so that no file on disk is needed.
 */
const DOT =
  "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==";

test("a picture whose upload breaks off leaves the old one, and goes through at the next try", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/profil");
  const face = page.getByRole("button", { name: "Skift profilbillede" });
  // The address in src stands for the picture, so the old one has to be read before the first
  // upload.
  const picture = () => face.locator("img").last().getAttribute("src");
  await expect(face.locator("img").last()).toBeVisible();
  const before = await picture();

  const choose = async () => {
    await face.click();
    // Listening starts before the press and is awaited after it. The other way round, the chooser
    // could open unnoticed.
    const choosing = page.waitForEvent("filechooser");
    await press(page, "Vælg fra biblioteket");
    await (
      await choosing
    ).setFiles({ name: "a.png", mimeType: "image/png", buffer: Buffer.from(DOT, "base64") });
    await expect(page.getByRole("heading", { name: "Tilpas profilbillede" })).toBeVisible();
    await press(page, "Gem");
  };
  await page.route(/\/uploads$/, (route) => route.abort());
  await choose();
  await expect(shown(page, "Kunne ikke uploade profilbillede. Prøv igen.")).toBeVisible();
  // Polled, since the picture may change for a moment before it falls back to the old one.
  await expect.poll(picture).toBe(before);

  await page.unroute(/\/uploads$/);
  await choose();
  await expect(shown(page, "Profilbillede er opdateret.")).toBeVisible();
  await expect.poll(picture).not.toBe(before);

  // Changed on another phone, it is seen here as well.
  const body = { avatarUploadId: 0 };
  // Goes to the server past the page, so the client learns of it only by asking again when the
  // profile tab is opened.
  server.accounts.maja.demo.handle({ method: "PATCH", path: "/me", body });
  await page.getByRole("tab", { name: /^Grupper/ }).click();
  await page.getByRole("tab", { name: /^Profil/ }).click();
  await expect.poll(picture).toBe(before);
});

test("a blocked person can't be written to, and a block that fails is taken back", async ({
  page,
  signIn,
}) => {
  await signIn("/profil/2");
  const write = page.getByRole("button", { name: "Send besked" });
  // The action has the same name in the menu and in the dialog that confirms it, so the second
  // press is looked for within the dialog.
  const choose = async (action: string) => {
    await press(page, "Flere handlinger");
    await press(page, action);
    await page.getByRole("alertdialog").getByRole("button", { name: action }).click();
  };
  await expect(write).toBeVisible();
  await page.route(/\/me\/blocks\/2$/, (route) => route.abort());
  await choose("Bloker");
  await expect(shown(page, "Personen kunne ikke blokeres. Prøv igen.")).toBeVisible();
  await expect(write).toBeVisible();

  await page.unroute(/\/me\/blocks\/2$/);
  await choose("Bloker");
  await expect(shown(page, "Henrik Dalsgaard er blokeret")).toBeVisible();
  await expect(write).toBeHidden();
  await choose("Fjern blokering");
  await expect(write).toBeVisible();

  // One that is taken back while it waits for its answer isn't sent again.
  const sent: string[] = [];
  let loseAnswer = () => {};
  const lost = new Promise<void>((resolve) => (loseAnswer = resolve));
  // The first request is carried out on the server, but its answer is held and then broken off:
  // the block stands there while the client sees a failure. Requests after it pass untouched.
  await page.route(/\/me\/blocks\/2$/, async (route) => {
    sent.push(route.request().method());
    if (sent.length > 1) return route.fallback();
    await route.fetch();
    await lost;
    return route.abort();
  });
  await choose("Bloker");
  await choose("Fjern blokering");
  loseAnswer();
  // A repeated PUT would stay in the list and make it differ for good.
  await expect.poll(() => sent).toEqual(["PUT", "DELETE"]);
  await expect(write).toBeVisible();
});

test("a profile opened from a post shows at once who it is, and leads into the conversation", async ({
  page,
  signIn,
}) => {
  let answer = () => {};
  const answered = new Promise<void>((resolve) => (answer = resolve));
  // While this answer is held, the name and the picture can only come from what the client had
  // before the profile was opened.
  await page.route(/\/users\/2$/, async (route) => {
    await answered;
    await route.continue();
  });
  await signIn("/opslag/3000");
  await page.getByRole("link", { name: "Henrik Dalsgaard" }).first().click();
  await expect(page.getByRole("heading", { name: "Henrik Dalsgaard" })).toBeVisible();
  await expect(page.getByRole("img", { name: "Profilbillede af Henrik Dalsgaard" })).toBeVisible();
  answer();
  await expect(shown(page, "Verificeret med MitID")).toBeVisible();
  await expect(page.getByRole("link", { name: "Cykelværkstedet, Moderator" })).toBeVisible();
  // Either label is accepted, since it depends on how things stand between the two. Both must lead
  // into the messages.
  await press(page, /^Send besked|^Svar på anmodning/);
  await expect(page).toHaveURL(/\/beskeder\//);
});

test("one's own profile opens with what the feed knows of it", async ({ page, signIn }) => {
  const known = page.waitForResponse(/\/users\/1$/);
  await signIn();
  await known;
  // A handler that neither answers nor passes on leaves the request hanging, so the text below
  // must come from the answer that known waited for on the feed.
  await page.route(/\/users\/1$/, () => {});
  await page.getByRole("tab", { name: /^Profil/ }).click();
  await expect(shown(page, /^Altid jord under neglene/)).toBeVisible();
});

test("links to profiles are followed once, and those that lead nowhere say so", async ({ page, signIn }) => {
  await signIn("/(tabs)/(profil)/profil/abc");
  await expect(shown(page, "Profilen findes ikke")).toBeVisible();
  // The reason in the address becomes a message, then both parameters must leave the address, or
  // going back to it would tell the same again.
  await openLink(page, "https://kavro.example/profil/1?mitid=error&reason=no_cpr");
  await expect(shown(page, /^MitID returnerede ikke et CPR-nummer/)).toBeVisible();
  await expect(page).not.toHaveURL(/mitid|reason/);
  await openLink(page, "https://kavro.example/profil/1?rediger=1");
  await expect(page.getByLabel("Bio")).toBeVisible();
  await expect(page).not.toHaveURL(/rediger/);
  // On somebody else's profile the parameter opens no form but is removed all the same. The form
  // on one's own profile is still open one step back.
  await openLink(page, "https://kavro.example/profil/4?rediger=1");
  await expect(page.getByRole("heading", { name: "Jonas Bech" })).toBeVisible();
  await expect(page).not.toHaveURL(/rediger/);
  await stepBack(page);
  await expect(page.getByLabel("Bio")).toBeVisible();
});

test("an invitation is made, shared and taken back", async ({ page, context, server, signIn }) => {
  await context.grantPermissions(["clipboard-read", "clipboard-write"]);
  const copied = () => page.evaluate(() => navigator.clipboard.readText());
  await signIn("/inviter");
  const name = page.getByLabel("Navn på linket (valgfrit)");
  await press(page, "Nyt link");
  await name.fill("Naboerne");
  // Unlike the draft of a profile, a name typed here is dropped when the form is closed: the next
  // one starts empty.
  await page.keyboard.press("Escape");
  await expect(name).toBeHidden();
  await press(page, "Nyt link");
  await expect(name).toHaveValue("");
  await name.fill("Koret");
  await page.getByRole("checkbox", { name: /^Fælleshaven/ }).click();

  // The server makes the link, but its answer is lost: the list has it.
  await page.route(/\/me\/invite-links$/, async (route) => {
    if (route.request().method() !== "POST") return route.fallback();
    // Lets the server make the link before the answer is broken off.
    await route.fetch();
    await route.abort();
  });
  await press(page, "Lav link og del");
  const link = page.getByRole("button", { name: /^Koret, Fælleshaven, Ingen er kommet med endnu/ });
  // Exactly one: a client that simply sent the request again would have made a second link of the
  // same name.
  await expect(link).toHaveCount(1);
  await expect.poll(copied).toMatch(/\/invitationer\/personlig\//);

  const notice = page.getByRole("switch", { name: "Giv besked ved tilmelding · Koret" });
  await page.route(/\/me\/invite-links\/\d+$/, (route) => route.abort());
  await notice.click();
  await expect(shown(page, "Kunne ikke gemme indstillingen.")).toBeVisible();
  await expect(notice).toBeChecked();
  // Has to be lifted before the link is deactivated, because the DELETE goes to an address of the
  // same pattern.
  await page.unroute(/\/me\/invite-links\/\d+$/);

  await link.click();
  await press(page, "Deaktivér");
  // The delay keeps the link on the screen long enough to be seen disabled before it goes.
  server.faults.add({ method: "DELETE", path: /invite-links/, delayMs: 1000 });
  await page.getByRole("alertdialog").getByRole("button", { name: "Deaktivér" }).click();
  await expect(link).toBeDisabled();
  await expect(link).toBeHidden();
});
