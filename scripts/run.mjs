import { spawn, spawnSync } from "node:child_process";
import { fileURLToPath } from "node:url";

export const root = fileURLToPath(new URL("..", import.meta.url));

// Expo's commands work without a network, and ask nothing.
const env = { ...process.env, EXPO_NO_TELEMETRY: "1", EXPO_OFFLINE: "1", CI: "1" };

/**
 * Runs a command in the project's folder and ends this process when it fails. With `title`, that is all it says unless
 * it fails.
 */
export function run(command, args, { title, extraEnv = {}, cwd = root } = {}) {
  if (title) console.log(title);
  const { status, error, stdout, stderr } = spawnSync(command, args, {
    cwd,
    stdio: title ? "pipe" : "inherit",
    encoding: "utf8",
    maxBuffer: 64 * 1024 * 1024,
    env: { ...env, ...extraEnv },
  });
  if (status === 0) return;
  console.error(stdout ?? "", stderr ?? "", error?.message ?? "");
  process.exit(status ?? 1);
}

/** Runs a program of the project's packages. */
export function runTool(name, args, options) {
  run(`${root}node_modules/.bin/${name}`, args, options);
}

/** Runs commands side by side. Each one's output comes in one piece; one failure ends this process at the end. */
export async function runTogether(commands) {
  const results = await Promise.all(
    commands.map(
      ([title, command, ...args]) =>
        new Promise((ended) => {
          const started = Date.now();
          const child = spawn(`${root}node_modules/.bin/${command}`, args, { cwd: root, env });
          let output = "";
          child.stdout.on("data", (text) => (output += text));
          child.stderr.on("data", (text) => (output += text));
          child.on("error", (error) => (output += error.message));
          child.on("close", (status) => {
            const seconds = ((Date.now() - started) / 1000).toFixed(1);
            console.log(`\n${status === 0 ? "✓" : "✗"} ${title} (${seconds} s)`);
            if (status !== 0 || /\d+ passed/.test(output)) console.log(output.trim());
            ended(status === 0);
          });
        }),
    ),
  );
  if (results.includes(false)) process.exit(1);
}
