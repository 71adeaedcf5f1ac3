import { mkdirSync } from "node:fs";
import path from "node:path";
import { chromium } from "playwright-core";
import { findBrowser } from "../scripts/browser.mjs";

/** The options of `parseArgs` that say which pictures to take. */
export const PICTURE_OPTIONS = /** @type {const} */ ({
  palette: { type: "string", default: "light" },
  size: { type: "string", default: "normal" },
  locale: { type: "string", default: "da" },
  width: { type: "string", default: "390" },
  height: { type: "string" },
  out: { type: "string", default: "/tmp/kavro-dev/pictures" },
});

/**
 * Opens a browser tab for every combination of the chosen palettes, text sizes and languages.
 *
 * @param {{ palette: string; size: string; locale: string; width: string; height?: string }} chosen
 * @param {(tab: import("playwright-core").Page, look: { palette: string; size: string; locale: string }) => Promise<void>} take
 */
export async function forEachLook(chosen, take) {
  const browser = await chromium.launch({ executablePath: findBrowser() ?? undefined });
  for (const palette of chosen.palette.split(","))
    for (const size of chosen.size.split(","))
      for (const locale of chosen.locale.split(",")) {
        const tab = await browser.newPage({
          viewport: { width: Number(chosen.width), height: Number(chosen.height ?? 844) },
          deviceScaleFactor: 2,
          hasTouch: true,
          locale: "da-DK",
        });
        tab.on("pageerror", (error) => console.error(error.message));
        tab.on("console", (message) => message.type() === "error" && console.error(message.text()));
        await take(tab, { palette, size, locale });
        await tab.close();
      }
  await browser.close();
}

/**
 * Saves what a tab shows under a name that is made of `parts`, and prints where.
 *
 * @param {import("playwright-core").Page} tab
 * @param {string} folder
 * @param {string[]} parts
 */
export async function savePicture(tab, folder, parts) {
  mkdirSync(folder, { recursive: true });
  const file = path.join(folder, `${parts.join("-")}.png`);
  await tab.screenshot({ path: file });
  console.log(file);
}
