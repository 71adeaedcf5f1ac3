// Screenshots of the development pages. `node dev/shoot.mjs` alone tells how it is used.
import { execFileSync } from "node:child_process";
import { createReadStream, existsSync, mkdirSync } from "node:fs";
import { createServer } from "node:http";
import path from "node:path";
import { parseArgs } from "node:util";
import { chromium } from "playwright-core";

const USAGE = `node dev/shoot.mjs PAGE [options]
  --palette light,dark,light-contrast,dark-contrast   --size small,normal,large,larger
  --locale da,en,kl   --bold   --width 390   --height 844 (else as tall as the page)
  --out FOLDER (/tmp/kavro-dev/shots)   --again (with what was built last time)
Several values, with commas between, give a picture of every combination.`;

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: {
    palette: { type: "string", default: "light" },
    size: { type: "string", default: "normal" },
    locale: { type: "string", default: "da" },
    bold: { type: "boolean", default: false },
    width: { type: "string", default: "390" },
    height: { type: "string" },
    out: { type: "string", default: "/tmp/kavro-dev/shots" },
    again: { type: "boolean", default: false },
  },
});
const [page] = positionals;
if (!page) {
  console.log(USAGE);
  process.exit(1);
}

const built = `/tmp/kavro-dev/${page}`;
if (!values.again || !existsSync(path.join(built, "index.html"))) {
  const dev = import.meta.dirname;
  const env = { ...process.env, DEV_PAGE: page, CI: "1", EXPO_OFFLINE: "1", EXPO_NO_TELEMETRY: "1" };
  const command = ["expo", "export", "--platform", "web", "--max-workers", "2", "--output-dir", built];
  execFileSync("npx", command, { cwd: dev, env, stdio: ["ignore", "ignore", "inherit"] });
}

const TYPES = { ".html": "text/html", ".js": "text/javascript", ".css": "text/css", ".svg": "image/svg+xml" };
const server = createServer((request, response) => {
  const asked = path.join(built, decodeURIComponent(new URL(request.url, "http://dev").pathname));
  const file = path.extname(asked) ? asked : path.join(built, "index.html");
  if (!existsSync(file)) return response.writeHead(request.url === "/favicon.ico" ? 204 : 404).end();
  response.writeHead(200, { "content-type": TYPES[path.extname(file)] ?? "application/octet-stream" });
  createReadStream(file).pipe(response);
}).listen(0, "127.0.0.1");

const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? "/usr/bin/chromium" });
mkdirSync(values.out, { recursive: true });
const bold = values.bold ? "1" : "0";
const width = Number(values.width);

for (const palette of values.palette.split(","))
  for (const size of values.size.split(","))
    for (const locale of values.locale.split(",")) {
      const viewport = { width, height: Number(values.height ?? 844) };
      const tab = await browser.newPage({ viewport, deviceScaleFactor: 2 });
      tab.on("pageerror", (error) => console.error(error.message));
      tab.on("console", (message) => message.type() === "error" && console.error(message.text()));
      const query = new URLSearchParams({ page, palette, size, locale, bold, bar: "0" });
      await tab.goto(`http://127.0.0.1:${server.address().port}/?${query}`, { waitUntil: "networkidle" });
      const scroller = tab.getByTestId("dev-page");
      if (!values.height && (await scroller.count())) {
        const height = await scroller.evaluate((element) => element.scrollHeight);
        await tab.setViewportSize({ width, height: Math.max(height, 100) });
      }
      await tab.evaluate(() => document.fonts.ready);
      const name = [page, palette, size, locale, ...(values.bold ? ["bold"] : []), width].join("-");
      const file = path.join(values.out, `${name}.png`);
      await tab.screenshot({ path: file });
      await tab.close();
      console.log(file);
    }

await browser.close();
server.close();
