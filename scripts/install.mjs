import { existsSync, statSync } from "node:fs";
import { root, run } from "./run.mjs";

/** Installs the packages on a new machine, and again when the list of packages has changed. */
export function installPackages() {
  const installed = `${root}node_modules/.package-lock.json`;
  const upToDate =
    existsSync(installed) && statSync(installed).mtimeMs >= statSync(`${root}package-lock.json`).mtimeMs;
  if (!upToDate) run("npm", ["ci"], { title: "Installing packages …" });
}
