import { useState } from "react";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { shareRemoteFile } from "./shareRemoteFile";

/** Shares files one at a time, and tells while one is on its way. */
export function useShareFile() {
  const t = useT(commonMessages);
  const toast = useToast();
  const [sharing, setSharing] = useState(false);
  const share = async (url: string | null, filename: string) => {
    if (sharing || url === null) return;
    setSharing(true);
    await shareRemoteFile(url, filename).catch(() => toast(t.checkConnection));
    setSharing(false);
  };
  return { sharing, share };
}
