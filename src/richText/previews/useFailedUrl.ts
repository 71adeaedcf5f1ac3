import { useState } from "react";

type Address = string | null | undefined;

/** Leaves out a picture that didn't load: gives the address to show, or null, and takes the one that has failed. */
export function useFailedUrl(): [shown: (url: Address) => string | null, markFailed: (url: Address) => void] {
  const [failed, setFailed] = useState<Address>(null);
  return [(url) => (url && url !== failed ? url : null), setFailed];
}
