/*
 * Tells one long story in a single page: each step starts from the sign-in, the saved data and the
 * open pages that the step before it left, so the steps can't be reordered or run alone. Trouble
 * is made in two ways, by faults on the server's API paths and by writing into localStorage. The
 * checks then look at what the page shows, what is still stored and which requests the server has
 * received. The last step hands the same browser from one account to the other.
 */
import { expect, openLink, shown, stepBack, test } from "./client";
import { fillSignIn } from "./fillSignIn";

/**
 * A prefix, because the tab's name changes: during the outage below it reads "Profil, offline".
 */
const PROFILE = { name: /^Profil/ };

test("a bad day: a hotel's network, a lost connection, odd links and a change of user", async ({
  page,
  server,
  signIn,
}) => {
  test.slow();
  const { maja, neighbour } = server.accounts;
  const profile = page.getByRole("tab", PROFILE);

  await test.step("an invitation from before the sign-in opens signed in", async () => {
    await signIn("/invitationer/abc");
    await expect(page.locator('iframe[src$="/invitationer/abc"]')).toBeVisible();
    expect(await page.evaluate(() => document.cookie)).toContain("_t=");
    await page.keyboard.press("Escape");
    await expect(page.getByRole("article").first()).toBeVisible();
  });

  await test.step("a group with an emoji in its address doesn't take the client down", async () => {
    await openLink(page, "https://kavro.example/grupper/%F0%9F%98%80");
    await expect(page).toHaveURL(/\/grupper\/%F0%9F%98%80$/);
    await page.keyboard.press("Escape");
    await expect(page.getByRole("article").first()).toBeVisible();
  });

  await test.step("a hotel that wants its guests to sign in signs nobody out, and the feed stays", async () => {
    // The fault holds until `online()` is called, so it covers both reloads. The article after the
    // second one can't have come from the API and must have been saved before.
    const online = server.faults.add({ path: /^\/api\//, status: 403, body: "<h1>Velkommen</h1>" });
    await page.reload();
    await expect(page.getByRole("tab", { name: "Profil, offline" })).toBeVisible();
    // Long enough for what failed to be saved.
    await page.waitForTimeout(1500);
    await page.reload();
    await expect(page.getByRole("article").first()).toBeVisible();
    online();
  });

  await test.step("a saved feed that can't be drawn leaves the other tabs alone, and is read anew", async () => {
    // After broken starts, nothing saved is shown. This one has to count as one that went well.
    const broken = () => page.evaluate(() => localStorage.getItem("cache-file:kavro-broken-starts.json"));
    await expect.poll(broken).toBeNull();
    await page.evaluate(() => {
      const file = "cache-file:kavro-query-cache.json";
      // With nothing saved this gives null, and the loop below throws: the step fails instead of
      // passing on a feed that was never spoiled.
      const saved = JSON.parse(localStorage.getItem(file) ?? "null");
      // Only the feed's entries are spoiled. What was saved under other keys stays as it was.
      for (const { key, data } of saved.state) if (key[0] === "feed") data.pages = [null];
      // The client may save once more when its page goes.
      for (const going of ["pagehide", "visibilitychange"])
        window.addEventListener(going, () => localStorage.setItem(file, JSON.stringify(saved)));
    });
    await page.reload();
    const again = page.getByRole("button", { name: "Prøv igen" });
    await again.click();
    await expect(profile).toBeVisible();
    // After the first press only the tabs have to be there; the article is expected after this
    // one.
    await again.click();
    await expect(page.getByRole("article").first()).toBeVisible();
  });

  await test.step("a sign-out without a network reaches the server later, and nothing the next user", async () => {
    await page.reload();
    await openLink(page, "https://kavro.example/om");
    await expect(page.getByRole("heading", { name: "Om Kavro" })).toBeVisible();
    // Planted by hand as something that the first user leaves behind. It has to be gone once the
    // next user has opened the same page.
    await page.evaluate(() => localStorage.setItem("page-draft", "Majas"));
    await stepBack(page);
    await openLink(page, "https://kavro.example/indstillinger/log-ud");
    const signOut = page.frameLocator("iframe >> visible=true").getByRole("button", { name: "Log ud" });
    await expect(signOut).toBeVisible();
    const ended = () =>
      server.received.filter(({ method, path }) => method === "DELETE" && path === "/sessions/current");
    // Cut only now that the sign-out page has loaded, since that page needs the network itself.
    const online = server.faults.add({ path: /^\/api\//, cut: true });
    await signOut.click();
    await expect(shown(page, "Velkommen tilbage")).toBeVisible();
    // The sign-out already shows as done, though the server has heard nothing of it. The request
    // has to come after the reload, with the network back.
    expect(ended()).toEqual([]);
    online();

    await page.reload();
    await expect.poll(() => ended().length).toBe(1);
    await fillSignIn(page, neighbour);
    await expect(profile).toBeVisible();
    await openLink(page, "https://kavro.example/om");
    await expect(page.getByRole("heading", { name: "Om Kavro" })).toBeVisible();
    await expect.poll(() => page.evaluate(() => localStorage.getItem("page-draft"))).toBeNull();
    // The whole storage is searched as one string, so the address is found under whatever key it
    // was left.
    expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain(maja.email);
  });
});
