import { expect, openLink, stepBack, test } from "./client";

// A trace would itself keep what has gone.
test.use({ trace: "off" });

test("a browser left open for long keeps no screens that were closed", async ({ page, context, signIn }) => {
  await signIn("/grupper");
  const devTools = await context.newCDPSession(page);
  const visitGroups = async (times: number) => {
    for (let visit = 0; visit < times; visit += 1) {
      // Another address each time, or it counts as a double tap.
      await openLink(page, `https://kavro.example/grupper/faelleshaven?visit=${visit}`);
      await expect(page.getByRole("article").first()).toBeVisible();
      await stepBack(page);
      await expect(page.getByRole("article")).toHaveCount(0);
    }
  };
  const nodes = async () => {
    await devTools.send("HeapProfiler.collectGarbage");
    return (await devTools.send("Memory.getDOMCounters")).nodes;
  };
  await visitGroups(2);
  const before = await nodes();
  await visitGroups(4);
  // The last one may still be held.
  await expect.poll(nodes).toBeLessThan(before + 2000);
});
