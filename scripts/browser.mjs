import { spawnSync } from "node:child_process";
import { accessSync, constants } from "node:fs";
import { delimiter, join } from "node:path";

const NAMES = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];

function onPath() {
  for (const folder of (process.env.PATH ?? "").split(delimiter)) {
    for (const name of NAMES) {
      try {
        accessSync(join(folder, name), constants.X_OK);
        return join(folder, name);
      } catch {
        // Not here; the next place may have it.
      }
    }
  }
  return null;
}

/** Where Chromium is on this machine, or null. The variable CHROMIUM names one that isn't on the path. */
export function findBrowser() {
  return process.env.CHROMIUM || onPath();
}

/** Finds Chromium, has the system's packages install it where they can, or says what to do and ends. */
export function needBrowser() {
  const found = findBrowser();
  if (found) return found;
  if (process.getuid?.() === 0) {
    console.log("Chromium is missing: installing it with apt-get.");
    spawnSync("apt-get", ["update", "-qq"], { stdio: "inherit" });
    spawnSync("apt-get", ["install", "-y", "-qq", "chromium", "fonts-noto-color-emoji"], {
      stdio: "inherit",
    });
    const installed = onPath();
    if (installed) return installed;
  }
  console.error(
    "The browser tests need Chromium: install it (Debian: apt-get install chromium), or set CHROMIUM to its path.",
  );
  process.exit(1);
}
