// Screenshots of the client itself, signed in. `npx tsx dev/look.ts` alone tells how it is used.
import { mkdirSync } from "node:fs";
import path from "node:path";
import { parseArgs } from "node:util";
import { chromium } from "playwright-core";
import { startLocalServer } from "../local-server/startLocalServer";
import type { Me } from "../src/session/records";

const USAGE = `npx tsx dev/look.ts ROUTE… [options]       (a route such as /beskeder)
  --palette light,dark,light-contrast,dark-contrast   --size small,normal,large,larger
  --locale da,en,kl   --width 390   --height 844   --wait 1500   --out FOLDER (/tmp/kavro-dev/client)
Shows what was last built: node -e 'import("./scripts/exportClient.mjs").then((m) => m.exportBrowserClient())'`;

const { positionals: routes, values } = parseArgs({
  allowPositionals: true,
  options: {
    palette: { type: "string", default: "light" },
    size: { type: "string", default: "normal" },
    locale: { type: "string", default: "da" },
    width: { type: "string", default: "390" },
    height: { type: "string", default: "844" },
    wait: { type: "string", default: "1500" },
    out: { type: "string", default: "/tmp/kavro-dev/client" },
  },
});

async function main() {
  if (routes.length === 0) return console.log(USAGE);
  const client = path.resolve(process.env.CLIENT_FOLDER ?? "dist/web");
  const server = await startLocalServer({ client });
  const [account] = server.accounts.accounts;
  if (!account) throw new Error("The local server has no account");
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? "/usr/bin/chromium" });
  mkdirSync(values.out, { recursive: true });

  for (const palette of values.palette.split(","))
    for (const size of values.size.split(","))
      for (const locale of values.locale.split(",")) {
        Object.assign(account.me, {
          theme: palette.startsWith("dark") ? "dark" : "light",
          highContrast: palette.endsWith("contrast"),
          textSize: size,
          locale,
        } as Partial<Me>);
        const context = await browser.newContext({
          viewport: { width: Number(values.width), height: Number(values.height) },
          deviceScaleFactor: 2,
          hasTouch: true,
          locale: "da-DK",
        });
        const page = await context.newPage();
        page.on("pageerror", (error) => console.error(error.message));
        page.on("console", (message) => message.type() === "error" && console.error(message.text()));
        await page.goto(server.clientUrl);
        await page.getByRole("textbox", { name: "E-mail" }).fill(account.email);
        await page.getByRole("button", { name: "Log ind med adgangskode" }).click();
        await page.getByRole("textbox", { name: "Adgangskode" }).fill(account.password);
        await page.getByRole("button", { name: "Log ind", exact: true }).click();
        await page.getByRole("tab").first().waitFor();
        for (const route of routes) {
          await page.goto(server.clientUrl + route);
          await page.waitForTimeout(Number(values.wait));
          const name = [route.replaceAll(/\W+/g, "-").replace(/^-/, "") || "start", palette, size, locale];
          const file = path.join(values.out, `${name.join("-")}.png`);
          await page.screenshot({ path: file });
          console.log(file);
        }
        await context.close();
      }

  await browser.close();
  await server.close();
}

void main();
