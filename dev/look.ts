// Pictures of the client itself, signed in. `npx tsx dev/look.ts` alone tells how it is used.
import path from "node:path";
import { parseArgs } from "node:util";
import { fillSignIn } from "../e2e/fillSignIn";
import { startLocalServer } from "../local-server/startLocalServer";
import type { Me } from "../src/session/records";
import { forEachLook, PICTURE_OPTIONS, savePicture } from "./pictures.mjs";

const USAGE = `npx tsx dev/look.ts ROUTE… [options]       (a route such as /beskeder)
  --palette light,dark,light-contrast,dark-contrast   --size small,normal,large,larger
  --locale da,en,kl   --width 390   --height 844   --wait 1500   --out FOLDER (/tmp/kavro-dev/pictures)
Shows what was last built: node -e 'import("./scripts/exportClient.mjs").then((m) => m.exportBrowserClient())'`;

const { positionals: routes, values } = parseArgs({
  allowPositionals: true,
  options: { ...PICTURE_OPTIONS, wait: { type: "string", default: "1500" } },
});

async function main() {
  if (routes.length === 0) return console.log(USAGE);
  // The folder is resolved from where the command is run, so the default fits only the project's
  // root.
  const server = await startLocalServer({ client: path.resolve(process.env.CLIENT_FOLDER ?? "dist/web") });
  const { maja } = server.accounts;

  await forEachLook(values, async (tab, { palette, size, locale }) => {
    // The look belongs to the account on the server, so it is set before the tab loads and signs
    // in. All rounds share this one record, which is why each sets all four fields.
    Object.assign(maja.me, {
      theme: palette.startsWith("dark") ? "dark" : "light",
      highContrast: palette.endsWith("contrast"),
      textSize: size,
      locale,
    } as Partial<Me>);
    await tab.goto(server.clientUrl);
    await fillSignIn(tab, maja);
    // The tabs show that signing in is done; going to a route sooner could cut it short.
    await tab.getByRole("tab").first().waitFor();
    for (const route of routes) {
      await tab.goto(server.clientUrl + route);
      await tab.waitForTimeout(Number(values.wait));
      // `/grupper/faelleshaven` becomes `grupper-faelleshaven`; `/` leaves nothing, and is called
      // `start`.
      const name = route.replaceAll(/\W+/g, "-").replace(/^-/, "") || "start";
      await savePicture(tab, values.out, [name, palette, size, locale]);
    }
  });

  await server.close();
}

void main();
