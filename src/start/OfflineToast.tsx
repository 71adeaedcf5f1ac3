import { useEffect, useEffectEvent } from "react";
import { useOffline } from "@/session/useAuth";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { loginMessages } from "./loginMessages";

/** Says once that the server is out of reach. Draws nothing. */
export function OfflineToast() {
  const offline = useOffline();
  const toast = useToast();
  const t = useT(loginMessages);
  const say = useEffectEvent(() => toast(t.offlineShowingKept));
  useEffect(() => {
    if (offline) say();
  }, [offline]);
  return null;
}
