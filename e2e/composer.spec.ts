/*
 * Follows what is written in the composer and in a conversation until the server has it. The first
 * test puts a post through a failed upload, a lost network and a reload; the second sends while a
 * large picture is still being made ready. Both read `server.received` at the end, since only that
 * tells whether something went out twice or without its files.
 */
import type { Page } from "@playwright/test";
import { ARTICLE_URL } from "@/demo/outsideLinks";
import { expect, openLink, shown, stepBack, test } from "./client";

const COMPOSER = "/skriv?slug=faelleshaven";
const body = (page: Page) => page.getByRole("textbox", { name: "Skriv et opslag" });
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name });

test("what was written outlives a failed upload, a lost network and the app's end, and goes out once", async ({
  page,
  server,
  signIn,
}) => {
  const files = (...names: string[]) =>
    names.map((name) => ({ name, mimeType: "application/pdf", buffer: Buffer.from(name) }));
  const attach = async (...names: string[]) => {
    // The wait has to begin before the press, or the chooser could open unheard.
    const chooser = page.waitForEvent("filechooser");
    await button(page, "Vedhæft fil").press("Enter");
    await (await chooser).setFiles(files(...names));
  };
  const publish = button(page, "Slå op");

  await signIn(COMPOSER);
  await body(page).focus();
  await page.keyboard.type("Hej @hen");
  await button(page, "Nævn Henrik Dalsgaard").press("Enter");
  // Only `juni` is typed with a dash. The editor carries the list on to `juli`, and the empty line
  // ends it, as the body that is expected below shows.
  await page.keyboard.type("referaterne er her:\n- juni\njuli\n\nSe også ");
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await page.evaluate((link) => navigator.clipboard.writeText(link), ARTICLE_URL);
  await page.keyboard.press("Control+V");
  await expect(button(page, "Fjern forhåndsvisning")).toBeVisible();

  // One fault for three files: one upload fails and the other two go through, so there is a single
  // button to try again.
  server.faults.add({ method: "POST", path: /\/uploads/, times: 1, status: 500 });
  await attach("juni.pdf", "juli.pdf", "august.pdf");
  const failed = button(page, /Kunne ikke uploades$/);
  await expect(failed).toBeVisible();
  // A post can't go out while one of its files is missing.
  await expect(publish).toBeDisabled();
  await failed.press("Enter");
  await expect(failed).toBeHidden();

  await page.context().setOffline(true);
  await publish.press("Enter");
  await expect(page.getByRole("alert").getByText("Opslaget kunne ikke oprettes. Prøv igen.")).toBeVisible();
  await page.context().setOffline(false);
  // The reload drops all that the page held in memory, so text that is there afterwards was
  // stored.
  await page.reload();
  await expect(shown(page, /referaterne er her/)).toBeVisible();
  await publish.press("Enter");
  await expect(page).toHaveURL(/\/grupper\/faelleshaven$/);

  // The attempt without a network never reached the server, so exactly one post may be listed,
  // with the mention as `@[2]` and all three files.
  const posts = server.received.filter(({ method, path }) => method === "POST" && path.endsWith("/posts"));
  expect(posts.map((post) => post.body)).toMatchObject([
    {
      bodyMarkdown: `Hej @[2] referaterne er her:\n- juni\n- juli\n\nSe også ${ARTICLE_URL}`,
      attachments: [{}, {}, {}],
    },
  ]);
});

/** A black picture of 48 megapixels, which takes a while to be read and made smaller. */
function largePicture() {
  // One bit for each pixel makes 8000 / 8 = 1000 bytes a row, which a BMP needs no padding for,
  // and 6,000,000 bytes in all.
  const [width, height] = [8000, 6000];
  const pixels = Buffer.alloc((width / 8) * height);
  // 14 bytes of file header, 40 of picture header and two colours of 4 bytes. The colours stay
  // zero, so both are black.
  const head = Buffer.alloc(62);
  head.write("BM");
  head.writeUInt32LE(head.length + pixels.length, 2);
  head.writeUInt32LE(head.length, 10);
  head.writeUInt32LE(40, 14);
  head.writeInt32LE(width, 18);
  head.writeInt32LE(height, 22);
  head.writeUInt16LE(1, 26);
  head.writeUInt16LE(1, 28);
  return { name: "haven.bmp", mimeType: "image/bmp", buffer: Buffer.concat([head, pixels]) };
}

test("a picture goes out with its text, however quickly that is sent", async ({ page, server, signIn }) => {
  const choose = async (control: string) => {
    const chooser = page.waitForEvent("filechooser");
    await button(page, control).click();
    await (await chooser).setFiles(largePicture());
  };
  const sent = (path: RegExp) =>
    server.received.filter((request) => request.method === "POST" && path.test(request.path));

  await signIn(COMPOSER);
  await body(page).focus();
  await page.keyboard.type("Sådan ser haven ud");
  await choose("Billeder og videoer");
  // Typed without a new click into the field: choosing a picture must not take the focus away or
  // stop the writing.
  await page.keyboard.type(" i dag");
  // The button may have either label by now, and may be disabled. `force` clicks without waiting
  // for it to be ready, as a hasty user does.
  await button(page, /^(Slå op|Uploader…)$/).click({ force: true });
  // The picture still stands in the composer, so the early click didn't send the text without it.
  await expect(page.getByRole("img", { name: /^Billede 1/ })).toBeVisible();
  await button(page, "Slå op").click();
  await expect(page).toHaveURL(/\/grupper\/faelleshaven$/);
  expect(sent(/\/posts$/).map((post) => post.body)).toMatchObject([
    { bodyMarkdown: "Sådan ser haven ud i dag", attachments: [{}] },
  ]);

  await page.goto(`${server.clientUrl}/beskeder/12`);
  const field = page.getByRole("textbox", { name: "Skriv en besked" });
  await field.fill("Og sådan her");
  await button(page, "Vedhæft billeder eller filer").click();
  await choose("Galleri");
  const send = page.getByRole("button", { name: "Send", exact: true });
  // The same haste in a conversation: the message has to stay in its field until the picture can
  // go along.
  await send.click({ force: true });
  await expect(page.getByRole("img", { name: /^haven\.bmp/ })).toBeVisible();
  await expect(field).toHaveValue("Og sådan her");
  // It belongs to the conversation, and not to the screen.
  await stepBack(page);
  await openLink(page, "https://kavro.example/beskeder/12");
  await send.click();
  await expect(field).toHaveValue("");
  // An empty field doesn't yet prove that the server has the message, so its list is read until it
  // does.
  await expect
    .poll(() => sent(/\/messages$/).map((message) => message.body))
    .toMatchObject([{ bodyMarkdown: "Og sådan her", attachments: [{}] }]);
});
