import { useState } from "react";
import { useMe } from "@/shell/useShell";

/**
 * Whether the user proves who they are by a password, or by a code from an e-mail. It is told as it was when the page
 * opened: who chooses a first password shouldn't see the page turn into another one as it closes.
 */
export function useHasPassword(): boolean {
  const me = useMe();
  const [hasPassword] = useState(me?.hasPassword !== false);
  return hasPassword;
}
