/*
 * Sends the first message of a new conversation and presses the back button while the screens
 * change, to see that the press leads to the list and isn't lost or overtaken by the conversation
 * that opens.
 */
import { expect, test } from "./client";

test("who goes back after a first message does so, also while its conversation opens", async ({
  page,
  signIn,
}) => {
  await signIn("/beskeder/ny?til-id=3");
  const field = page.getByRole("textbox", { name: "Skriv en besked" });
  await field.tap();
  await page.keyboard.type("Hej Amina", { delay: 100 });
  await page.getByRole("button", { name: "Send", exact: true }).tap();
  // Its own header has just given way to that of the conversation: the button is where it was.
  await page.evaluate(async () => {
    // Asks once a frame what lies on top at that point, so a button that is covered doesn't count.
    const there = () => document.elementFromPoint(20, 28)?.closest("[aria-label=Tilbage]");
    while (!there()) await new Promise(requestAnimationFrame);
    await new Promise((resolve) => setTimeout(resolve, 100));
    const at = { bubbles: true, cancelable: true, clientX: 20, clientY: 28, detail: 1 };
    const button = there();
    // The events are sent by hand because Playwright's own tap would first wait for the button to
    // hold still.
    button?.dispatchEvent(new PointerEvent("pointerdown", { ...at, pointerType: "touch" }));
    button?.dispatchEvent(new PointerEvent("pointerup", { ...at, pointerType: "touch" }));
    button?.dispatchEvent(new MouseEvent("click", at));
  });
  await expect(page).toHaveURL(/\/beskeder$/, { timeout: 3000 });
});
