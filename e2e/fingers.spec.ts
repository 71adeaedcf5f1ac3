/*
 * Checks what quick taps do while the page changes beneath them. The client's clock is installed
 * before each test: `see` stops it, `runFor` moves it by a chosen time between taps, and `resume`
 * lets it go on so that the rest can finish. Taps go to points that `middle` has measured, not to
 * elements, so they hit whatever stands there by then. What counted is read from the requests that
 * the server received or, in the last test, from the changes to the checkboxes.
 */
import type { Locator, Page } from "@playwright/test";
import type { Member } from "@/admin/records";
import type { AttendanceRequest } from "@/events/records";
import { expect, test } from "./client";

const ADMIN = "/grupper/faelleshaven/admin";
/**
 * `exact` has no effect on a regular expression, so a pattern has to bring its own anchors.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });

// However busy the machine is: between two taps the client's clock goes on by as much as a test says.
test.beforeEach(({ page }) => page.clock.install());

/** Stops the clock, once people have seen what is there now. */
async function see(page: Page): Promise<void> {
  // On a busy machine the moment has passed by the time that the clock hears of it.
  await expect(async () => page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000))).toPass();
  // The clock stands by now, and time passes only through calls like this one. What was visible
  // before has then been there for at least a second of the client's time.
  await page.clock.runFor(1000);
}

/**
 * The centre in the window's coordinates: a box at x 10, y 100 that is 80 wide and 40 high gives
 * 50, 120. It holds only until the page scrolls or moves. An element without a box throws, so no
 * tap goes astray unnoticed.
 */
async function middle(element: Locator) {
  const box = await element.boundingBox();
  if (!box) throw new Error("It isn't on the screen");
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

/**
 * Unlike a locator's own tap, this neither waits for an element nor scrolls to it.
 */
const tap = (page: Page, { x, y }: { x: number; y: number }) => page.touchscreen.tap(x, y);

test("who knows the way presses the next thing at once, and it counts", async ({ page, server, signIn }) => {
  await signIn("/opslag/3000");
  const react = button(page, "Reagér").first();
  const heart = button(page, "Reagér med ❤️");
  await expect(react).toBeVisible();
  await see(page);
  await tap(page, await middle(react));
  // Time goes on in steps of 20 ms until the heart shows. With the 260 ms below, the tap comes 260
  // to 280 ms after it appeared, by the client's clock.
  while (!(await heart.isVisible())) await page.clock.runFor(20);
  await page.clock.runFor(260);
  await tap(page, await middle(heart));
  await page.clock.resume();
  const reactions = () => server.received.filter(({ path }) => path === "/posts/3000/reaction");
  await expect.poll(reactions).toHaveLength(1);
});

test("a report's button tapped twice opens the sheet, and decides nothing", async ({
  page,
  server,
  signIn,
}) => {
  await signIn(`${ADMIN}/moderering`);
  const decided = () => server.received.filter(({ method, path }) => method === "POST" && /flags/.test(path));
  // The card's button, the sheet's confirming button, and the time in milliseconds between the two
  // taps.
  for (const [name, confirm, later] of [
    ["Slet", "Slet opslag", 280],
    ["Skjul", "Skjul opslag", 330],
    ["Behold", "Behold opslag", 380],
  ] as const) {
    // The sheet is opened once just to measure where its confirming button comes to stand, and is
    // then closed without a decision.
    const first = button(page, name).first();
    await first.click();
    await see(page);
    const arrives = await middle(button(page, confirm));
    await tap(page, await middle(button(page, "Annuller")));
    await page.clock.resume();
    await expect(page.getByRole("dialog")).toBeHidden();

    // The card stands where the sheet will bring its own button.
    await first.evaluate((element, y) => {
      // Climbs to the nearest ancestor whose content is higher than itself, as that is the one
      // that can scroll.
      let scroller = element.parentElement;
      while (scroller && scroller.scrollHeight <= scroller.clientHeight) scroller = scroller.parentElement;
      // Brings the button's top to 20 px above the target. With its top at 500 and a target of 400
      // it scrolls by 120: the top lands on 380, and a button 40 px high has its middle on 400.
      scroller?.scrollBy(0, element.getBoundingClientRect().y + 20 - y);
    }, arrives.y);
    await see(page);
    const place = await middle(first);
    // Guards the test itself: if the places were further apart, the second tap could miss the
    // confirming button and prove nothing.
    expect(Math.abs(place.y - arrives.y)).toBeLessThan(12);
    await tap(page, place);
    await page.clock.runFor(later);
    await tap(page, place);
    await see(page);
    // The second tap fell where the confirming button is, yet nothing may have been sent. The
    // sheet is still open and can be cancelled.
    expect(decided()).toEqual([]);
    await tap(page, await middle(button(page, "Annuller")));
    await page.clock.resume();
    await expect(page.getByRole("dialog")).toBeHidden();
  }
});

test("a person tapped twice is invited, and no link for everybody is made", async ({
  page,
  server,
  signIn,
}) => {
  await signIn(`${ADMIN}/invitationer`);
  await expect(button(page, "Opret link")).toBeVisible();
  await page.getByRole("textbox", { name: "Navn eller e-mailadresse" }).fill("a");
  const person = button(page, /^Amina Rasmussen/);
  await expect(person).toBeVisible();
  let answer = () => {};
  const answered = new Promise<void>((resolve) => (answer = resolve));
  await page.route("**/groups/faelleshaven/invites", async (route) => {
    // Holds the invitation back until `answer()` is called, so the further taps come while it is
    // still under way. Reads of the list pass at once.
    if (route.request().method() === "POST") await answered;
    await route.fallback();
  });
  await see(page);
  const place = await middle(person);
  await tap(page, place);
  await expect(person).toBeHidden();
  // The link's button has come to stand where the person was.
  for (let later = 0; later < 3; later++) {
    // The taps fall 100, 200 and 300 ms after the first one, by the client's clock, and all on the
    // same point.
    await page.clock.runFor(100);
    await tap(page, place);
  }
  await page.clock.resume();
  answer();
  await expect(page.getByRole("alert")).toHaveText(/er allerede medlem/);
  const made = server.received.filter(({ method }) => method === "POST").map(({ path }) => path);
  // A request that makes a link would have "invite" in its path as well, and would show up here as
  // a second entry.
  expect(made.filter((path) => /invite/.test(path))).toEqual(["/groups/faelleshaven/invites"]);
});

test("a list that changes under a finger takes nobody in whom nobody has looked at", async ({
  page,
  server,
  signIn,
}) => {
  await page.route(/\/members\?.*status=pending/, async (route) => {
    const response = await route.fetch();
    const json: { data: Member[] } = await response.json();
    const [first] = json.data;
    // Somebody new asks to join while the first answer is on its way.
    if (first && json.data.length === 1) {
      // Goes in at the front, so that the list shifts and the person who is left moves to another
      // place.
      json.data.unshift({ ...first, user: { ...first.user, id: 99, name: "Nanna Ny" } });
    }
    await route.fulfill({ response, json });
  });
  await signIn(`${ADMIN}/anmodninger`);
  const line = button(page, "Godkend Line Frandsen");
  const mikkel = button(page, "Godkend Mikkel Juhl");
  const nanna = button(page, "Godkend Nanna Ny");
  await expect(line).toBeVisible();
  await see(page);
  // Measured before anything changes. These points are tapped again once the list has a new order.
  const places = [await middle(mikkel), await middle(line)];
  await tap(page, await middle(mikkel));
  // Stops within 50 ms of her appearing, so the taps below come before anybody could have read the
  // new list.
  while (!(await nanna.isVisible())) await page.clock.runFor(50);
  // One has moved under the finger, the other has come there.
  for (const place of places) await tap(page, place);
  await see(page);
  await tap(page, await middle(nanna));
  await page.clock.resume();
  const approved = () =>
    server.received.filter(({ path }) => path.endsWith("/approve")).map(({ path }) => path.split("/").at(-2));
  // Mikkel is 22 and Nanna 99. Line's 21 must be missing, although the old places of both buttons
  // were tapped again; Nanna counts only through the later tap, after `see`.
  await expect.poll(approved).toEqual(["22", "99"]);
});

test("ten presses in quick succession all count, also while a list reads on below", async ({
  page,
  signIn,
}) => {
  let first: AttendanceRequest | undefined;
  await page.route(/attendance-requests\?/, async (route) => {
    const answer = await route.fetch();
    const json = await answer.json();
    // Kept from the first answer as the pattern for every row, so the second page is built from
    // the same fields.
    first ??= json.data[0];
    // The first page holds Gæst 0 to 9 and names "10" as its cursor. The second holds 10 to 19
    // and, with null, ends the list.
    const from = route.request().url().includes("cursor=") ? 10 : 0;
    const data = Array.from({ length: 10 }, (_, n) => ({
      ...first,
      user: { ...first?.user, id: 1000 + from + n, name: `Gæst ${from + n}` },
    }));
    await route.fulfill({
      response: answer,
      json: { ...json, data, page: { nextCursor: from ? null : "10" } },
    });
  });
  await signIn("/begivenheder/508");
  await page.getByRole("link", { name: /^Anmodninger/ }).click();
  const ticks = page.getByRole("checkbox", { name: /^Vælg Gæst [01]$/ });
  await expect(ticks).toHaveCount(2);
  await see(page);
  const places = await Promise.all((await ticks.all()).map(middle));
  // Counts every change of a tick in `data-changes` on the body. The final state wouldn't do: a
  // box pressed five times ends up just like one pressed once.
  await ticks.first().evaluate((tick) => {
    const rows = tick.ownerDocument.body;
    new MutationObserver((changes) => {
      rows.dataset.changes = String(Number(rows.dataset.changes ?? 0) + changes.length);
    }).observe(rows, { subtree: true, attributeFilter: ["aria-checked"] });
  });
  // Clicked from inside the page, because a normal click may scroll to the button first and spoil
  // the places measured above.
  await button(page, "Vis flere").evaluate((more: HTMLElement) => more.click());
  for (let press = 0; press < 10; press++) {
    // Even presses go to the first box and odd ones to the second, five each. The fallback only
    // satisfies the type checker, as both places exist.
    await tap(page, places[press % places.length] ?? { x: 0, y: 0 });
    await page.clock.runFor(40);
  }
  await page.clock.resume();
  // Shows that the second page really was read and drawn in this test.
  await expect(page.getByRole("checkbox", { name: "Vælg Gæst 10" })).toBeAttached();
  await expect(page.locator("body")).toHaveAttribute("data-changes", "10");
});
