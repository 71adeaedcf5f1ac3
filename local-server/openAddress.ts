import { spawn } from "node:child_process";

const OPENERS: Partial<Record<NodeJS.Platform, string[]>> = {
  darwin: ["open"],
  linux: ["xdg-open"],
  win32: ["cmd", "/c", "start", ""],
};

/** Shows an address in the user's browser, where somebody sits at a screen. */
export function openAddress(address: string): void {
  const { CI, DISPLAY, WAYLAND_DISPLAY } = process.env;
  const hasScreen = process.platform !== "linux" || Boolean(DISPLAY || WAYLAND_DISPLAY);
  const [command, ...args] = OPENERS[process.platform] ?? [];
  if (CI || !process.stdout.isTTY || !hasScreen || !command) return;
  const opener = spawn(command, [...args, address], { stdio: "ignore", detached: true });
  // The address is on the screen too.
  opener.on("error", () => {});
  opener.unref();
}
