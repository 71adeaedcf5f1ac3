/*
 * Tests the user's list of groups: its order, folded sub-groups, the greeting of a new user and
 * the count of new posts. Ordering is read from where the rows stand on the screen and compared
 * once they have come to rest. The helpers open the list in order mode and move rows, while the
 * server's record of requests tells whether an order was saved. Faults show what is put back and
 * what stays.
 */
import type { Page } from "@playwright/test";
import { BOTH_TRIES, expect, loseAnswers, shown, stepBack, test, type Journey } from "./client";

const press = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true }).click();
const rowOf = (page: Page, name: string) => page.getByRole("button", { name: `Flyt ${name}`, exact: true });

/** The groups from top to bottom, once that is also the order in which a screen reader hears them. */
const order = (page: Page) =>
  page.getByRole("button", { name: /^Flyt / }).evaluateAll((rows) => {
    const tops = rows.map((row) => row.getBoundingClientRect().top);
    // A row less than 50 pixels below the one before it is still moving, or stands out of order.
    // With tops at 200, 264 and 290 the last is under 264 + 50 = 314, so the result is empty and
    // the caller's poll looks again.
    const gliding = tops.some((top, index) => top < (tops[index - 1] ?? 0) + 50);
    return gliding ? [] : rows.map((row) => row.ariaLabel?.replace("Flyt ", ""));
  });

async function drag(page: Page, name: string, onto: string): Promise<void> {
  // Both places are read before the press, because the rows move once the drag has begun.
  const [from, to] = [await rowOf(page, name).boundingBox(), await rowOf(page, onto).boundingBox()];
  if (!from || !to) throw new Error("There is no such row.");
  // The handle lies to the right of the button: a row at 16 that is 300 wide is gripped at 340.
  const handle = from.x + from.width + 24;
  await page.mouse.move(handle, from.y + from.height / 2);
  await page.mouse.down();
  // Moves in eight steps, so that the page sees a drag under way and not a single jump.
  await page.mouse.move(handle, to.y + to.height / 2, { steps: 8 });
  await page.mouse.up();
}

/** Opens the user's groups while they order them. Two of these are sub-groups of the first. */
async function openInOrderMode({
  page,
  server,
  signIn,
}: Pick<Journey, "server" | "signIn"> & { page: Page }) {
  const membership = "/groups/groenne-naboer/membership";
  // Joins the group before signing in, so that the list has it from the start, with two of the
  // others below it.
  server.accounts.maja.demo.handle({ method: "PUT", path: membership, query: {}, body: {} });
  await signIn("/grupper");
  await press(page, "Ændr rækkefølgen");
  await expect
    .poll(() => order(page))
    .toEqual(["Grønne Naboer", "Fælleshaven", "Cykelværkstedet", "Planteudvalget"]);
}

test("the user orders their groups by drag, by sheet and by keyboard", async ({ page, server, signIn }) => {
  await openInOrderMode({ page, server, signIn });
  await drag(page, "Cykelværkstedet", "Fælleshaven");
  const sorted = ["Grønne Naboer", "Cykelværkstedet", "Fælleshaven", "Planteudvalget"];
  await expect.poll(() => order(page)).toEqual(sorted);

  // A sub-group stays with its parent: nothing is saved.
  await drag(page, "Fælleshaven", "Planteudvalget");
  await expect.poll(() => order(page)).toEqual(sorted);

  await rowOf(page, "Planteudvalget").click();
  await press(page, "Flyt øverst");
  await expect
    .poll(() => order(page))
    .toEqual(["Planteudvalget", "Grønne Naboer", "Cykelværkstedet", "Fælleshaven"]);

  await rowOf(page, "Planteudvalget").press("Enter");
  // One step down passes the parent together with its two sub-groups, since they move as one
  // block. That is why a single press brings back the earlier order.
  await page.getByRole("button", { name: "Flyt ned", exact: true }).press("Enter");
  await expect.poll(() => order(page)).toEqual(sorted);
  const saves = () => server.received.filter(({ path }) => path === "/me/group-order").length;
  // The first drag, the move to the top and the move down make three. The drag that would have
  // parted a sub-group from its parent adds none.
  await expect.poll(saves).toBe(3);
});

test("an order that isn't saved is put back; what is folded away stays so at the next start", async ({
  page,
  server,
  signIn,
}) => {
  await openInOrderMode({ page, server, signIn });
  // Added only when the list stands in order mode, and it hits nothing but the saving of the
  // order.
  server.faults.add({ method: "PUT", path: /group-order/, cut: true });
  await rowOf(page, "Planteudvalget").click();
  await press(page, "Flyt øverst");
  await expect(shown(page, "Rækkefølgen blev ikke gemt. Prøv igen.")).toBeVisible();
  await expect
    .poll(() => order(page))
    .toEqual(["Grønne Naboer", "Fælleshaven", "Cykelværkstedet", "Planteudvalget"]);

  await press(page, "Færdig");
  await press(page, "Fold undergrupperne i Grønne Naboer ind");
  await expect(page.getByRole("link", { name: /^Fælleshaven/ })).toBeHidden();
  await page.reload();
  // The button is named "ud" only while the group is folded, so finding it after the reload shows
  // that the folding was kept.
  await press(page, "Fold undergrupperne i Grønne Naboer ud");
  await expect(page.getByRole("link", { name: /^Fælleshaven/ })).toBeVisible();
});

test("a new user is greeted until they have a group of their own", async ({ page, server, signIn }) => {
  // Set before signing in, because the page reads it when it opens.
  server.accounts.maja.me.welcome = true;
  await signIn("/grupper");
  await expect(shown(page, "Henrik Dalsgaard inviterede dig")).toBeVisible();

  // Covers the first press only. After the refusal is closed the same button has to work again.
  server.faults.add({ method: "PUT", path: /\/membership$/, status: 500, times: BOTH_TRIES });
  const join = page.getByRole("button", { name: "Bliv medlem af Grønne Naboer" });
  await join.click();
  const refusal = page.getByRole("alertdialog");
  await expect(refusal).toContainText("Det lykkedes ikke");
  await refusal.getByRole("button").click();
  await join.click();
  await expect(shown(page, "Medlem")).toHaveCount(2);

  // This group asks its questions on its own page.
  await press(page, "Ansøg om at blive medlem af Lastcykellauget");
  await expect(page.getByRole("button", { name: "Anmod om at blive medlem" })).toBeVisible();

  // Loads the list afresh, so the greeting is gone because the user now has a group, not because
  // another page lies on top.
  await page.goto(`${server.clientUrl}/grupper`);
  await expect(page.getByRole("link", { name: /^Grønne Naboer/ })).toBeVisible();
  await expect(shown(page, "Velkommen til Kavro")).toBeHidden();
});

test("a group that was opened has nothing new any more, also when the answer is lost", async ({
  page,
  signIn,
}) => {
  await signIn("/grupper");
  // The server marks the group as seen, but the page never hears so. The count has to be gone from
  // the row all the same.
  await loseAnswers(page, /\/membership$/, BOTH_TRIES);
  await page.getByRole("link", { name: "Cykelværkstedet, 2 nye" }).click();
  await expect(page.getByRole("tab", { name: "Opslag" })).toBeVisible();
  await stepBack(page);
  // The exact name leaves no room for a remaining "2 nye".
  await expect(page.getByRole("link", { name: "Cykelværkstedet", exact: true })).toBeVisible();
});
