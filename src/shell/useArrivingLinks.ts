import { useEffect, useEffectEvent } from "react";
import { loginMessages } from "@/start/loginMessages";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { forgetLoginLink, heldLink, holdLink, incomingLink, onHeldLink, takeLoginLinks } from "./links";

/** Opens the links that reach the app: the one that waited for the sign-in, and those that come from now on. */
export function useArrivingLinks(openPath: (path: string) => void, welcome: boolean): void {
  const toast = useToast();
  const t = useT(loginMessages);

  // A new account sees the welcome page first, and nothing on top of it.
  const takeHeld = useEffectEvent(() => {
    const { path } = heldLink;
    if (path === null) return;
    holdLink(null);
    if (!welcome) openPath(path);
  });
  useEffect(() => {
    takeHeld();
    return onHeldLink(() => takeHeld());
  }, []);

  const refuseLogin = useEffectEvent((token: string) => {
    toast(t.alreadySignedIn);
    // The link is still good for the next sign-in.
    forgetLoginLink(token);
  });
  useEffect(() => takeLoginLinks((token) => refuseLogin(token)), []);

  useEffect(() => {
    incomingLink.open = openPath;
    return () => {
      incomingLink.open = null;
    };
  }, [openPath]);
}
