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
  const [account] = server.accounts.accounts;
  console.log(`
    Kavro:         ${server.clientUrl}
    E-mail:        ${account?.email}
    Adgangskode:   ${account?.password}
  `);
  openAddress(server.clientUrl);
}

void main();
