/*
 * Drives the app in a browser while requests to the local server fail, stall or lose the network,
 * and checks what the screen then tells the user. A test signs in on the route it needs, puts an
 * obstacle in the way of a request, acts, and then looks for the text. Faults are matched on the
 * server by method and path, and the add call returns the function that lifts them. The obstacle
 * has to stand before the press that triggers the request.
 */
import type { Page } from "@playwright/test";
import { expect, loseNetworkAt, shown, stepBack, test } from "./client";

const POST = "/grupper/faelleshaven/opslag/3000";
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });

test("a failure stays on screen while the inbox asks again", async ({ page, server, signIn }) => {
  const end = server.faults.add({ method: "GET", path: /\/conversations\?/, status: 500 });
  // Installed before the sign-in, so that the timers the app sets are already ones that runFor can
  // push forward.
  await page.clock.install();
  await signIn("/beskeder");
  const failed = shown(page, "Kunne ikke hente beskeder");
  // How long the client goes on trying before it admits the failure isn't fixed here: each round
  // moves the clock by a second, looks for 200 ms, and starts again if the text isn't there.
  await expect(async () => {
    await page.clock.runFor(1000);
    await expect(failed).toBeVisible({ timeout: 200 });
  }).toPass();

  let asked = 0;
  let answer = () => {};
  // The executor runs at once, so answer is the real resolver before any request can reach the
  // route below.
  const answered = new Promise<void>((resolve) => (answer = resolve));
  await page.route(/\/conversations\?/, async (route) => {
    // Counted before the wait, so asked tells that a request is open, not that it was answered.
    asked += 1;
    await answered;
    await route.continue();
  });
  await expect(async () => {
    await page.clock.runFor(2000);
    expect(asked).toBeGreaterThan(0);
  }).toPass();
  // The new request is still held here. A screen that cleared the failure as soon as it asked
  // again would be caught by this half second.
  await page.clock.runFor(500);
  await expect(failed).toBeVisible();
  // The fault goes first: a request let through while it still stood would get the 500 once more.
  end();
  answer();
  await expect(button(page, /Henrik Dalsgaard/)).toBeVisible();
});

test("what wasn't sent is told after its window was closed", async ({ page, server, signIn }) => {
  await signIn("/beskeder");
  await button(page, /Henrik Dalsgaard/).click();
  // The delay leaves time to step back before the refusal comes. The fault has no times and is
  // never lifted, so it also stands during the second half of the test.
  server.faults.add({ method: "POST", path: /\/conversations/, status: 503, delayMs: 1000 });
  await page.getByRole("textbox", { name: "Skriv en besked" }).fill("Når ikke frem");
  await button(page, "Send").click();
  await stepBack(page);
  await expect(button(page, /Henrik Dalsgaard.*Ikke sendt/)).toBeVisible();

  await page.goto(server.clientUrl + POST);
  await button(page, "Del opslaget").last().click();
  await button(page, "Send som besked").click();
  const sheet = page.getByRole("dialog");
  await sheet.getByRole("textbox").first().fill("Jonas");
  await button(page, /Jonas Bech/).click();
  await sheet.getByRole("textbox", { name: "Tilføj en besked (valgfrit)" }).fill("Se lige her");
  await sheet.getByRole("button", { name: "Send", exact: true }).click();
  await page.keyboard.press("Escape");
  const alert = page.getByRole("alertdialog");
  await expect(alert).toContainText("Se lige her");
  await alert.getByRole("button", { name: "Luk" }).click();
  await button(page, "Del opslaget").last().click();
  await button(page, "Send som besked").click();
  await expect(sheet.getByRole("textbox", { name: "Tilføj en besked (valgfrit)" })).toHaveValue(
    "Se lige her",
  );
});

test("an unfinished answer comes back as one", async ({ page, server, signIn }) => {
  await signIn(POST);
  await button(page, /^Svar/).first().click();
  const answer = page.getByRole("textbox", { name: "Skriv et svar" });
  await answer.fill("Det vil jeg gerne");
  // Loading the page anew drops whatever is held in memory alone, so the typed text gets a moment
  // to be kept before that.
  await page.waitForTimeout(600);
  await page.goto(server.clientUrl + POST);
  await expect(answer).toHaveValue("Det vil jeg gerne");
});

test("a file that was added to the documents without an answer isn't told as failed", async ({
  page,
  signIn,
}) => {
  await signIn("/opslag/3011");
  await button(page, "Handlinger for dette opslag").click();
  await page.getByText("Føj til Dokumenter").click();
  const beside = page.getByText("Direkte i Dokumenter");
  await expect(beside).toBeVisible();
  const comeBack = await loseNetworkAt(page, /\/documents$/);
  await beside.click();
  await expect(shown(page, "Tilføjer filen…")).toBeVisible();
  comeBack();
  await expect(shown(page, "Filen ligger nu i gruppens dokumenter.")).toBeVisible();
});
