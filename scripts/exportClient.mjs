import { existsSync, readdirSync, statSync, utimesSync } from "node:fs";
import { join, resolve } from "node:path";
import { root, runTool } from "./run.mjs";

const SOURCES = [
  "index.ts",
  "src",
  "assets",
  "public",
  "app.config.ts",
  "metro.config.js",
  "babel.config.js",
  "package-lock.json",
];

function newest(path) {
  const stats = statSync(path, { throwIfNoEntry: false });
  if (!stats || path.includes(".test.")) return 0;
  if (!stats.isDirectory()) return stats.mtimeMs;
  return Math.max(stats.mtimeMs, ...readdirSync(path).map((name) => newest(join(path, name))));
}

/** Where the browser client is built; several people or tests can each have their own. */
const clientFolder = process.env.CLIENT_FOLDER ?? "dist/web";

/**
 * Exports the browser client, unless it is newer than everything it is made of. It talks to the
 * server that sends it, under whose path `/app` it lives.
 */
export function exportBrowserClient() {
  const start = resolve(root, clientFolder, "index.html");
  const made = existsSync(start) ? statSync(start).mtimeMs : 0;
  if (made > Math.max(...SOURCES.map((source) => newest(root + source)))) return;
  const begun = new Date();
  runTool("expo", ["export", "--platform", "web", "--output-dir", clientFolder], {
    title: "Building the client …",
    extraEnv: {
      KAVRO_BASE_PATH: "/app",
      // The local server has a stand-in for the identity broker under this name.
      KAVRO_BROKER_DOMAINS: "broker.localhost",
    },
  });
  // What was changed while it was built isn't in it.
  utimesSync(start, begun, begun);
}

/** The journeys run it before they begin. */
export default exportBrowserClient;
