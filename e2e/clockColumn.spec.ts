/*
 * Picks a day and an hour for a new event, then drags the minute column by touch until 30 stands
 * level with the chosen hour, and checks that 18.30 is what the form takes.
 */
import { expect, test } from "./client";

test("the time that stands by the colon is the one that is taken", async ({ page, signIn }) => {
  const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
  await signIn("/begivenheder/opret?gruppe=71");
  await button("Start *, Vælg").click();
  await button("Næste måned").click();
  await button(/^\S+ d\. 15\. /).click();
  await button("Klokken 18").click();

  // Slowly, and held at the end: nothing runs on after the finger.
  const finger = await page.context().newCDPSession(page);
  const middle = async (name: string) => {
    const { x, y, height } = (await button(name).boundingBox()) ?? { x: 0, y: 0, height: 0 };
    return { x: x + 40, y: y + height / 2 };
  };
  const colon = await middle("Klokken 18");
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", ...points: { x: number; y: number }[]) =>
    finger.send("Input.dispatchTouchEvent", { type, touchPoints: points });
  await expect(async () => {
    const { x, y } = await middle("Minut 30");
    // With the colon at 400 and the minute at 460, `way` is -60: the finger goes down at 430 and
    // moves from 415 to 355. A longer way is cut to 100 and finished by the next round of
    // `toPass`.
    const way = Math.max(-100, Math.min(100, colon.y - y));
    if (Math.abs(way) <= 8) return;
    const start = colon.y - way / 2;
    await touch("touchStart", { x, y: start });
    // A finger has to move a little before it scrolls.
    for (let step = 0; step <= 20; step++) {
      await touch("touchMove", { x, y: start + Math.sign(way) * 15 + (way * step) / 20 });
    }
    await page.waitForTimeout(200);
    await touch("touchEnd");
    // Throws while the minute is more than 8 pixels off, which starts another round.
    expect(Math.abs((await middle("Minut 30")).y - colon.y)).toBeLessThanOrEqual(8);
  }).toPass();
  await button("Færdig").click();
  await expect(button(/^Start \*, .* kl\. 18\.30$/)).toBeVisible({ timeout: 3000 });
});
