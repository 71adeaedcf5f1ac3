/*
 * Starts the server, prints how to sign in, opens the address and closes the server on a signal.
 * Client and port come from the arguments, then the environment, then the defaults.
 */
import { spawnSync } from "node:child_process";
import { resolve } from "node:path";
import { openAddress } from "./openAddress";
import { startLocalServer } from "./startLocalServer";

async function main() {
  const [client = process.env.CLIENT_FOLDER ?? "dist/web", port = process.env.PORT ?? "4300"] =
    process.argv.slice(2);

  const server = await startLocalServer({
    client: client.startsWith("http:") ? client : resolve(client),
    port: Number(port),
    // Reads server when it is called, which works only after startLocalServer has resolved.
    deliver: ({ to, code, link }) =>
      console.log(`\n  Til ${to}: koden er ${code}, login-linket er ${server.clientUrl}/adgang/${link}`),
  });
  const { maja } = server.accounts;
  console.log(`
    Kavro:         ${server.clientUrl}
    E-mail:        ${maja.email}
    Adgangskode:   ${maja.password}
    Eller link:    ${server.clientUrl}/adgang/${server.accounts.newLoginLink(maja)}
  `);
  if (!hasEmojis()) {
    console.log("    Emojis:        tomme felter uden en skrifttype som fonts-noto-color-emoji\n");
  }
  openAddress(server.clientUrl);

  // What was uploaded goes with the server.
  for (const signal of ["SIGINT", "SIGTERM"] as const) {
    // With once, a second signal of the same kind ends the process directly, should closing take
    // too long.
    process.once(signal, () => void server.close().finally(() => process.exit()));
  }
}

/** Whether a font here holds newer emojis; where nobody can tell, there is nothing to say. */
function hasEmojis(): boolean {
  // Without fc-list the status is null, which isn't 0, so the hint stays away.
  const { status, stdout } = spawnSync("fc-list", [":charset=1fab4"], { encoding: "utf8" });
  return status !== 0 || stdout !== "";
}

void main();
