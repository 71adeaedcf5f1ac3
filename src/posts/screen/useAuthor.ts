import { FIXTURES } from "@/session/config";
import type { Person } from "@/session/records";
import { useSelfId } from "@/session/useSelfId";
import { useMe } from "@/shell/useShell";

const NO_PICTURE = { small: "", medium: "", large: "" };

/** The user as the author of what they write; null when that isn't known. */
export function useAuthor(): Person | null {
  const me = useMe();
  const selfId = useSelfId();
  if (me) return { id: me.id, name: me.name, avatar: me.avatar ?? NO_PICTURE, isBot: false };
  return FIXTURES && selfId !== null
    ? { id: selfId, name: "Maja Holm", avatar: NO_PICTURE, isBot: false }
    : null;
}
