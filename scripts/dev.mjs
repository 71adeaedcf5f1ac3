/*
 * Runs Expo's bundler and the local server side by side for development, after the packages are up
 * to date; the server gets the bundler's address as its argument, and the two end together.
 */
import { spawn } from "node:child_process";
import { installPackages } from "./install.mjs";
import { root } from "./run.mjs";

installPackages();
console.log(
  "The client is at the root here, not under /app. Its first page is built when it is opened: that takes a while.",
);

// Expo builds and watches; the local server hands its client out, beside the interface and the server's pages.
const builder = "8081";
const env = {
  ...process.env,
  EXPO_NO_TELEMETRY: "1",
  EXPO_OFFLINE: "1",
  KAVRO_BROKER_DOMAINS: "broker.localhost",
};
const children = [
  ["expo", "start", "--port", builder],
  ["tsx", "watch", "local-server/main.ts", `http://localhost:${builder}`],
].map(([tool, ...args]) =>
  spawn(`${root}node_modules/.bin/${tool}`, args, { cwd: root, env, stdio: "inherit" }),
);

function stop() {
  for (const child of children) child.kill();
}
for (const signal of ["SIGINT", "SIGTERM"]) process.on(signal, stop);
// When either child exits, the other is killed too. A child ended by a signal has a null status,
// which counts as 0.
for (const child of children) {
  child.on("exit", (status) => {
    stop();
    process.exitCode = status ?? 0;
  });
}
