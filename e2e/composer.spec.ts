import type { Page } from "@playwright/test";
import { ARTICLE_URL } from "@/demo/outsideLinks";
import { expect, shown, test } from "./client";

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
    const chooser = page.waitForEvent("filechooser");
    await button(page, "Vedhæft fil").press("Enter");
    await (await chooser).setFiles(files(...names));
  };
  const publish = button(page, "Slå op");

  await signIn(COMPOSER);
  await body(page).focus();
  await page.keyboard.type("Hej @hen");
  await button(page, "Nævn Henrik Dalsgaard").press("Enter");
  await page.keyboard.type("referaterne er her:\n- juni\njuli\n\nSe også ");
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await page.evaluate((link) => navigator.clipboard.writeText(link), ARTICLE_URL);
  await page.keyboard.press("Control+V");
  await expect(button(page, "Fjern forhåndsvisning")).toBeVisible();

  server.faults.add({ method: "POST", path: /\/uploads/, times: 1, status: 500 });
  await attach("juni.pdf", "juli.pdf", "august.pdf");
  const failed = button(page, /Kunne ikke uploades$/);
  await expect(failed).toBeVisible();
  await expect(publish).toBeDisabled();
  await failed.press("Enter");
  await expect(failed).toBeHidden();

  await page.context().setOffline(true);
  await publish.press("Enter");
  await expect(page.getByRole("alert").getByText("Opslaget kunne ikke oprettes. Prøv igen.")).toBeVisible();
  await page.context().setOffline(false);
  await page.reload();
  await expect(shown(page, /referaterne er her/)).toBeVisible();
  await attach("juni.pdf");
  await publish.press("Enter");
  await expect(page).toHaveURL(/\/grupper\/faelleshaven$/);

  const posts = server.received.filter(({ method, path }) => method === "POST" && path.endsWith("/posts"));
  expect(posts.map((post) => post.body)).toMatchObject([
    {
      bodyMarkdown: `Hej @[2] referaterne er her:\n- juni\n- juli\n\nSe også ${ARTICLE_URL}`,
      attachments: [{}],
    },
  ]);
});
