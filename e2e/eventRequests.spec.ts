/*
 * Tests how organisers deal with people who ask to come to an event: approving many at once,
 * declining with a note, letting in after all, and taking somebody off. The test with many people
 * puts made-up requests and decisions between page and server, and both routes work on one list,
 * so that whoever is approved is gone at the next read. The others let the server decide, apart
 * from one request that is cut off.
 */
import type { Page } from "@playwright/test";
import type { AttendanceRequest } from "@/events/records";
import { expect, shown, test } from "./client";

/**
 * The question mark ends the pattern for reading, so the address for decisions, which goes on with
 * a slash, never falls under it.
 */
const REQUESTS = /\/events\/508\/attendance-requests\?/;
const DECISIONS = /\/events\/508\/attendance-requests\/decisions$/;
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });

/** Has many more people ask to come than the sample has, and tells who was decided on in each request. */
async function manyAsk(page: Page, count: number): Promise<number[][]> {
  const decided: number[][] = [];
  // Shared by both routes below and empty until the first read, since a real request is needed as
  // the model.
  let waiting: AttendanceRequest[] | null = null;
  await page.route(REQUESTS, async (route) => {
    const answer = await route.fetch();
    const json = await answer.json();
    const [first] = json.data;
    // Built once only. Built again on each read, the list would bring back those who have been
    // approved.
    waiting ??= Array.from({ length: count }, (_, n) => ({
      ...first,
      user: { ...first.user, id: 1000 + n, name: `Gæst ${n}` },
    }));
    // Everyone comes in one answer, whatever page was asked for; what else the server sent beside
    // the data is kept.
    await route.fulfill({ response: answer, json: { ...json, data: waiting } });
  });
  await page.route(DECISIONS, async (route) => {
    const { userIds }: { userIds: number[] } = route.request().postDataJSON();
    decided.push(userIds);
    // The second request meets a full event, and nobody in it leaves the list. It is noted all the
    // same, and a third goes through.
    if (decided.length === 2) {
      const error = { code: "eventAtCapacity", message: "Fuldt" };
      return route.fulfill({ status: 409, json: { error } });
    }
    waiting = (waiting ?? []).filter(({ user }) => !userIds.includes(user.id));
    const data = {
      approved: userIds.length,
      declined: 0,
      rsvpSummary: { goingCount: userIds.length, interestedCount: 0, notGoingCount: 0 },
      pendingRequestCount: waiting.length,
    };
    await route.fulfill({ json: { data, meta: {} } });
  });
  return decided;
}

test("everybody is approved at once until there is no room; who was let in has gone from the list", async ({
  page,
  signIn,
}) => {
  const decided = await manyAsk(page, 260);
  await signIn("/begivenheder/508");
  // The count on the event's page is still the server's own 3; only the list behind it is
  // replaced.
  await page.getByRole("link", { name: "Anmodninger (3)" }).click();
  await page.getByRole("checkbox", { name: "Vælg alle" }).click();
  await button(page, "Godkend valgte (260)").click();
  await expect(page.getByRole("alert")).toHaveText("Der er ikke pladser nok. Hæv antallet af pladser først.");
  // 260 people go out as 200 and then 60. The first part holds although the second is refused.
  expect(decided.map(({ length }) => length)).toEqual([200, 60]);
  // Those who are left are still chosen.
  await expect(button(page, "Godkend valgte (60)")).toBeEnabled();
  // Counted from 0, guests 0 to 199 were let in, so number 200 is the first who still waits.
  await expect(page.getByRole("link", { name: /^Gæst 200, Anmodede / })).toBeVisible();

  await button(page, "Godkend valgte (60)").click();
  await expect(shown(page, "60 godkendt.")).toBeVisible();
  await expect(shown(page, "Ingen ventende anmodninger.")).toBeVisible();
});

test("somebody is declined with a few words, and let in after all", async ({ page, signIn }) => {
  // Must come before the page is opened, so that the app runs on this clock and time can be moved
  // on later.
  await page.clock.install();
  await signIn("/begivenheder/508");
  await page.getByRole("link", { name: "Anmodninger (3)" }).click();
  // Chosen but not acted on: declining Kirstine by her own button must leave Jonas waiting, hence
  // one declined and two left.
  await page.getByRole("checkbox", { name: "Vælg Jonas Bech" }).click();
  await button(page, "Afvis Kirstine Møller").click();
  await page.getByRole("textbox", { name: "Besked (valgfri)" }).fill("Næste gang!");
  await page.route(DECISIONS, (route) => route.abort());
  await button(page, "Afvis").last().click();
  await expect(page.getByRole("alert")).toHaveText("Det lykkedes ikke. Prøv igen.");
  await page.unroute(DECISIONS);
  // The note isn't typed again. That it shows among the declined proves that it outlived the
  // failed try.
  await button(page, "Afvis").last().click();
  await expect(shown(page, "1 afvist.")).toBeVisible();
  await expect(page.getByRole("heading", { name: "Anmodninger (2)" })).toBeVisible();

  await page.getByRole("tab", { name: "Afviste" }).click();
  await expect(shown(page, "Jeres svar: Næste gang!")).toBeVisible();
  await expect(page.getByRole("checkbox")).toHaveCount(0);
  // Sooner, it would pass for the second tap of a double tap.
  await page.clock.fastForward(1000);
  await button(page, "Godkend Kirstine Møller alligevel").click();
  await expect(shown(page, "1 godkendt.")).toBeVisible();
  await expect(page.getByRole("link", { name: /^Kirstine/ })).toBeHidden();
});

test("somebody who comes is taken off the list, and stands among the declined", async ({ page, signIn }) => {
  await signIn("/begivenheder/508");
  await button(page, /^Fjern Henrik .* fra deltagerne$/).click();
  await button(page, "Fjern").click();
  await expect(page.getByRole("link", { name: /^Henrik / })).toBeHidden();
  // Still 3: who is taken off goes straight to the declined and not back among those who wait.
  await page.getByRole("link", { name: "Anmodninger (3)" }).click();
  await page.getByRole("tab", { name: "Afviste" }).click();
  await expect(page.getByRole("link", { name: /^Henrik / })).toBeVisible();
});
