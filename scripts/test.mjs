/*
 * Runs the project's checks from the quickest to set up to the browser tests, each step ending the
 * process if it fails.
 */
import { installPackages } from "./install.mjs";
import { runTogether, runTool } from "./run.mjs";

installPackages();
runTool("expo", ["customize", "tsconfig.json"], { title: "Writing the routes' types …" });
// These wait for the route types written above, and Playwright below starts only when all of them
// have passed.
await runTogether([
  ["Types", "tsc", "--noEmit"],
  ["Types of the development pages, which show an example of every text", "tsc", "--noEmit", "-p", "dev"],
  ["Lint", "oxlint", "--deny-warnings"],
  ["Imports", "tsx", "scripts/checkImports.ts"],
  ["Format", "prettier", "--check", "--log-level", "warn", "."],
  ["Unit tests", "jest", "--silent"],
]);
runTool("playwright", ["test"]);
