import { useEffect, useRef } from "react";
import { useQueryClient } from "@tanstack/react-query";
import { useOffline } from "@/session/useAuth";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { loginMessages } from "./loginMessages";

/** Says once that the server is out of reach, and loads everything anew when it is back. Draws nothing. */
export function OfflineToast() {
  const offline = useOffline();
  const toast = useToast();
  const t = useT(loginMessages);
  const queryClient = useQueryClient();
  const wasOffline = useRef(false);

  useEffect(() => {
    if (offline && !wasOffline.current) toast(t.offlineShowingKept);
    if (!offline && wasOffline.current) void queryClient.invalidateQueries();
    wasOffline.current = offline;
  }, [offline, toast, t, queryClient]);
  return null;
}
