/*
 * Brings the packages and the browser client up to date, then runs the local server, passing
 * signals on and ending with its status.
 */
import { spawn } from "node:child_process";
import { exportBrowserClient } from "./exportClient.mjs";
import { installPackages } from "./install.mjs";
import { root } from "./run.mjs";

installPackages();
exportBrowserClient();

const server = spawn(`${root}node_modules/.bin/tsx`, ["local-server/main.ts"], {
  cwd: root,
  stdio: "inherit",
});
for (const signal of ["SIGINT", "SIGTERM"]) process.on(signal, () => server.kill(signal));
server.on("exit", (status) => process.exit(status ?? 0));
