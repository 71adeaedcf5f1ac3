/*
 * Covers the moment when a first message turns into a conversation with an address of its own.
 * Each test starts on the page for a new message to person 3 and then types, sends or goes back
 * before that change has settled. The first test holds the server's answer back to stretch the
 * moment; the others take it at the speed at which it comes.
 */
import type { Message } from "@/messages/records";
import { expect, test } from "./client";

test("what is sent while a first message is on its way follows it, and nothing is written on to it", async ({
  page,
  server,
  signIn,
}) => {
  let answer = () => {};
  const hasPressed = new Promise<void>((resolve) => (answer = resolve));
  await page.route(/\/conversations$/, async (route) => {
    // Only the POST that opens the conversation waits, until `answer()` is called. Both messages
    // are thus sent off before it exists.
    if (route.request().method() === "POST") await hasPressed;
    await route.fallback();
  });
  await signIn("/beskeder/ny?til-id=3");
  const field = page.getByRole("textbox", { name: "Skriv en besked" });
  await field.tap();
  for (const text of ["Hej Amina", "Er du hjemme?"]) {
    await page.keyboard.type(text, { delay: 100 });
    // People press whether or not it is ready.
    await page.getByRole("button", { name: "Send", exact: true }).tap({ force: true });
  }
  await page.keyboard.type("Jeg har", { delay: 100 });
  // Released in the middle of a sentence: the half typed before and the half typed after must end
  // up in the same field.
  answer();
  await page.keyboard.type(" bagt kage", { delay: 100 });
  await expect(page).toHaveURL(/\/beskeder\/\d+/);
  await expect(field).toHaveValue("Jeg har bagt kage");
  await expect(page.getByRole("group", { name: /^Dig, Er du hjemme/ })).toHaveCount(1);
  // Keeps just the digits of the address, so "/beskeder/12" gives "/conversations/12/messages".
  const path = `/conversations/${new URL(page.url()).pathname.replace(/\D/g, "")}/messages`;
  // Asks the account's data directly instead of the page, which may show messages that were never
  // stored.
  const { body } = server.accounts.maja.demo.handle({ method: "GET", path, query: {} });
  const texts = (body as { data: Message[] }).data.map(({ bodyMarkdown }) => bodyMarkdown);
  // Compares order and number alike: a message that was lost, doubled or joined to another one
  // fails here.
  expect(texts).toEqual(["Hej Amina", "Er du hjemme?"]);
});

test("who writes a second message has its send counted, however quickly it follows", async ({
  page,
  signIn,
}) => {
  await signIn("/beskeder/ny?til-id=3");
  const field = page.getByRole("textbox", { name: "Skriv en besked" });
  await field.tap();
  for (const text of ["Hej", "Kom"]) {
    await page.keyboard.type(text, { delay: 50 });
    await page.getByRole("button", { name: "Send", exact: true }).tap();
    // An empty field shows that the send was taken. Typing sooner would add the next text to this
    // one.
    await expect(field).toHaveValue("");
  }
  for (const text of ["Hej", "Kom"]) {
    await expect(page.getByRole("group", { name: new RegExp(`^Dig, ${text}`) })).toHaveCount(1);
  }
});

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
    // Looks at whatever is on top at that point, as a finger would, and not for a button anywhere
    // in the document.
    const there = () => document.elementFromPoint(20, 28)?.closest("[aria-label=Tilbage]");
    while (!there()) await new Promise(requestAnimationFrame);
    await new Promise((resolve) => setTimeout(resolve, 100));
    const at = { bubbles: true, cancelable: true, clientX: 20, clientY: 28, detail: 1 };
    // Looked up again after the pause, since the header may have been exchanged in the meantime.
    const button = there();
    button?.dispatchEvent(new PointerEvent("pointerdown", { ...at, pointerType: "touch" }));
    button?.dispatchEvent(new PointerEvent("pointerup", { ...at, pointerType: "touch" }));
    button?.dispatchEvent(new MouseEvent("click", at));
  });
  // The short limit is part of the check: the step back has to take effect soon, and not be undone
  // by the conversation that opens.
  await expect(page).toHaveURL(/\/beskeder$/, { timeout: 3000 });
});
