import { existsSync, statSync } from "node:fs";
import { root, run } from "./run.mjs";

const timeOf = (name) => statSync(root + name).mtimeMs;

/** Installs the packages on a new machine, and again when their list or `patches/` has changed. */
export function installPackages() {
  const installed = "node_modules/.package-lock.json";
  const upToDate =
    existsSync(root + installed) &&
    timeOf(installed) >= Math.max(timeOf("package-lock.json"), timeOf("patches"));
  if (!upToDate) run("npm", ["ci"], { title: "Installing packages …" });
}
