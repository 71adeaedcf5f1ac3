import { resolve } from "node:path";
import { openAddress } from "./openAddress";
import { startLocalServer } from "./startLocalServer";

async function main() {
  const [client = process.env.CLIENT_FOLDER ?? "dist/web", port = process.env.PORT ?? "4300"] =
    process.argv.slice(2);

  const server = await startLocalServer({
    client: client.startsWith("http:") ? client : resolve(client),
    port: Number(port),
    deliver: ({ to, code, link }) =>
      console.log(`\n  Til ${to}: koden er ${code}, login-linket er ${server.clientUrl}/adgang/${link}`),
  });
  const { email, password } = server.accounts.maja;
  console.log(`
    Kavro:         ${server.clientUrl}
    E-mail:        ${email}
    Adgangskode:   ${password}
  `);
  openAddress(server.clientUrl);

  // What was uploaded goes with the server.
  for (const signal of ["SIGINT", "SIGTERM"] as const) {
    process.once(signal, () => void server.close().finally(() => process.exit()));
  }
}

void main();
