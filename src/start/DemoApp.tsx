/*
 * Draws the app's usual providers and root stack on a transport that answers from sample data. One
 * `world` feeds both the transport and the account, so that the two agree on addresses and
 * pictures.
 */
import { createDemo } from "@/demo/createDemo";
import { fixtureMe } from "@/demo/fixtureMe";
import { inlinePictures } from "@/demo/pictures/addresses";
import { BASE_PATH } from "@/platform/basePath";
import { KAVRO_URL, STORE_SHOTS, WEB_HOST } from "@/session/config";
import { ShellProvider } from "@/shell/ShellProvider";
import { FloatingHost } from "@/ui/floating/FloatingHost";
import { DEFAULT_LOCALE, isLocale, LocaleProvider } from "@/ui/text/localisation";
import { Providers } from "./Providers";
import { RootStack } from "./RootStack";

const world = {
  storeShots: STORE_SHOTS,
  picture: inlinePictures(),
  mediaFolder: `${BASE_PATH}/media/sample`,
  origin: `https://${WEB_HOST}`,
  serverUrl: KAVRO_URL,
};
/**
 * Made once as the module loads: drawing DemoApp again keeps the same transport and account.
 */
const fixtureTransport = createDemo(world).transport;
const FIXTURE_ME = fixtureMe(world);

/** The whole client on built-in sample data: no server, no session, one fixed account. */
export function DemoApp() {
  return (
    <LocaleProvider locale={demoLocale()}>
      <Providers transport={fixtureTransport} userId={null}>
        <ShellProvider me={FIXTURE_ME} token={null}>
          <FloatingHost>
            <RootStack />
          </FloatingHost>
        </ShellProvider>
      </Providers>
    </LocaleProvider>
  );
}

function demoLocale() {
  // Merely reaching for localStorage can throw where a browser blocks it, and a platform may lack
  // it altogether. Both cases, like an unknown stored value, end in the default locale.
  try {
    const stored = globalThis.localStorage?.getItem("kavro_fixture_locale");
    return isLocale(stored) ? stored : DEFAULT_LOCALE;
  } catch {
    return DEFAULT_LOCALE;
  }
}
