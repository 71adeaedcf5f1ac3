/*
 * Builds the layers around a signed-in account: language, server access, shell, floating host and,
 * innermost, the routes with two helpers that draw nothing. Alongside, effects carry the account's
 * theme and look over to the app.
 */
import { useEffect, useState } from "react";
import { accountIsBehind } from "@/account/appearance/accountBehind";
import { findLostPictures } from "@/compose/attachments/lostPictures";
import type { Me } from "@/session/records";
import { createSessionTransport } from "@/session/sessionTransport";
import { useAuth } from "@/session/useAuth";
import { ShellProvider } from "@/shell/ShellProvider";
import { adoptAccountTheme } from "@/ui/appearance";
import { FloatingHost } from "@/ui/floating/FloatingHost";
import { adoptAccountLook } from "@/ui/look";
import { DEFAULT_LOCALE, isLocale, LocaleProvider } from "@/ui/text/localisation";
import { OfflineToast } from "./OfflineToast";
import { Providers } from "./Providers";
import { ReadAgain } from "./ReadAgain";
import { RootStack } from "./RootStack";

/** Everything that belongs to one signed-in account. Its key is the token: a new sign-in builds it anew. */
export function SignedIn({ me, token }: { me: Me; token: string }) {
  const { expired } = useAuth();
  // The initializer runs once per mount, so token and expired are those of the first drawing. A
  // changed token takes effect by way of a new mount.
  const [transport] = useState(() => createSessionTransport(token, expired));
  useEffect(() => void findLostPictures(), []);
  const { theme, textSize, boldText, highContrast } = me;

  // accountIsBehind is asked when the effect runs and is no dependency: a change in its answer
  // alone adopts nothing.
  useEffect(() => {
    if (!accountIsBehind()) adoptAccountTheme(theme);
  }, [theme]);
  // Kept apart from the theme, so that a new text size doesn't adopt the theme again.
  useEffect(() => {
    if (!accountIsBehind()) adoptAccountLook({ textSize, boldText, highContrast });
  }, [textSize, boldText, highContrast]);

  // Order matters: OfflineToast needs the toasts, and ReadAgain the query client, that Providers
  // supplies.
  return (
    <LocaleProvider locale={isLocale(me.locale) ? me.locale : DEFAULT_LOCALE}>
      <Providers transport={transport} userId={me.id}>
        <ShellProvider me={me} token={token}>
          <FloatingHost>
            <RootStack />
            <OfflineToast />
            <ReadAgain />
          </FloatingHost>
        </ShellProvider>
      </Providers>
    </LocaleProvider>
  );
}
