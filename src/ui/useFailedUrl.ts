import { useState } from "react";
import { useAskAgain } from "@/platform/pictures/failedPictures";

type Address = string | null | undefined;

/**
 * Leaves out a picture that didn't load, until it may: gives the address to show, or null, and takes the one that has
 * failed.
 */
export function useFailedUrl(): [shown: (url: Address) => string | null, markFailed: (url: Address) => void] {
  const [failed, setFailed] = useState<Address>(null);
  useAskAgain(failed != null, () => setFailed(null));
  return [(url) => (url && url !== failed ? url : null), setFailed];
}
