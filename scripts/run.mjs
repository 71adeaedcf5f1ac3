import { spawn, spawnSync } from "node:child_process";
import { fileURLToPath } from "node:url";

export const root = fileURLToPath(new URL("..", import.meta.url));

// Expo's commands work without a network, and ask nothing.
const env = { ...process.env, EXPO_NO_TELEMETRY: "1", EXPO_OFFLINE: "1", CI: "1" };

/** Runs a command in the project's folder and ends this process when it fails. */
export function run(command, args, extraEnv = {}, cwd = root) {
  const { status, error } = spawnSync(command, args, { cwd, stdio: "inherit", env: { ...env, ...extraEnv } });
  if (error) console.error(error.message);
  if (status !== 0) process.exit(status ?? 1);
}

/** Runs a program of the project's packages. */
export function runTool(name, args, extraEnv) {
  run(`${root}node_modules/.bin/${name}`, args, extraEnv);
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
