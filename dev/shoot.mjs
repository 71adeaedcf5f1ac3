// Pictures of the development pages. `node dev/shoot.mjs` alone tells how it is used.
import { createReadStream, existsSync } from "node:fs";
import { createServer } from "node:http";
import path from "node:path";
import { parseArgs } from "node:util";
import { buildPage } from "./buildPage.js";
import { forEachLook, PICTURE_OPTIONS, savePicture } from "./pictures.mjs";

const USAGE = `node dev/shoot.mjs PAGE [options]
  --palette light,dark,light-contrast,dark-contrast   --size small,normal,large,larger
  --locale da,en,kl   --bold   --width 390   --height 844 (else as tall as the page)
  --out FOLDER (/tmp/kavro-dev/pictures)   --again (with what was built last time)
Several values, with commas between, give a picture of every combination.`;

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: {
    ...PICTURE_OPTIONS,
    bold: { type: "boolean", default: false },
    again: { type: "boolean", default: false },
  },
});
const [page] = positionals;
if (!page) {
  console.log(USAGE);
  process.exit(1);
}

const built = `/tmp/kavro-dev/${page}`;
// Without `--again` the page is built afresh. With it, an earlier build is used as long as its
// index.html is there, so a first run with `--again` still builds.
if (!values.again || !existsSync(path.join(built, "index.html"))) buildPage(page, built);

const TYPES = { ".html": "text/html", ".js": "text/javascript", ".css": "text/css", ".svg": "image/svg+xml" };
const server = createServer((request, response) => {
  const asked = path.join(built, decodeURIComponent(new URL(request.url, "http://dev").pathname));
  // A path without an extension, such as `/`, gets index.html, while `/main.js` is looked up as it
  // stands in the built folder.
  const file = path.extname(asked) ? asked : path.join(built, "index.html");
  // An icon that isn't there is answered with 204, because a 404 could show up as a console error,
  // which `forEachLook` prints.
  if (!existsSync(file)) return response.writeHead(request.url === "/favicon.ico" ? 204 : 404).end();
  response.writeHead(200, { "content-type": TYPES[path.extname(file)] ?? "application/octet-stream" });
  createReadStream(file).pipe(response);
}).listen(0, "127.0.0.1");

await forEachLook(values, async (tab, { palette, size, locale }) => {
  const query = new URLSearchParams({ page, palette, size, locale, bold: values.bold ? "1" : "0", bar: "0" });
  // `listen(0)` leaves the choice of a free port to the system, so it is read back from the server
  // here.
  await tab.goto(`http://127.0.0.1:${server.address().port}/?${query}`, { waitUntil: "networkidle" });
  const scroller = tab.getByTestId("dev-page");
  if (!values.height && (await scroller.count())) {
    // The page scrolls inside this element, so a screenshot would end at the viewport. With a
    // `scrollHeight` of 2300 the viewport becomes 390 by 2300, and all of it is in the picture.
    const height = await scroller.evaluate((element) => element.scrollHeight);
    await tab.setViewportSize({ width: Number(values.width), height: Math.max(height, 100) });
  }
  await tab.evaluate(() => document.fonts.ready);
  const bold = values.bold ? ["bold"] : [];
  await savePicture(tab, values.out, [page, palette, size, locale, ...bold, values.width]);
});

// A server that still listens would keep the process from ending.
server.close();
