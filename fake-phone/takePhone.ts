import { resolve } from "node:path";
import { getConfig } from "expo/config";
import { startLocalServer } from "../local-server/startLocalServer";
import { Bundle } from "./Bundle";
import { Phone } from "./Phone";

/**
 * A phone whose app is signed in to a local server of its own. The app comes from the folder of an export, and
 * `report` hears of everything that goes wrong.
 */
export async function takePhone(folder: string, report: (fault: string) => void) {
  const root = resolve(__dirname, "..");
  const server = await startLocalServer({ client: "dist/web" });
  process.env.KAVRO_URL = server.url;
  const { exp: config } = getConfig(root, { isPublicConfig: true });
  // Expo writes `null` as an empty object, which the app takes for a value.
  for (const [name, value] of Object.entries(config.extra ?? {})) {
    if (JSON.stringify(value) === "{}")
      report(`The setting ${name} in app.config.ts reaches the phone as {}`);
  }
  const phone = new Phone({ root, bundle: new Bundle(folder), config, report });

  phone.start();
  const { email, password } = server.accounts.maja;
  await phone.type("E-mail", email);
  await phone.press("Log ind med adgangskode");
  await phone.type("Adgangskode", password);
  await phone.press("Log ind");
  await phone.press("Forstået");
  return { phone, server };
}
