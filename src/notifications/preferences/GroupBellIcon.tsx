/*
 * Draws a bell for a group, crossed out when the user's choices for it, laid over the account's
 * defaults, add up to the silent summary.
 */
import type { GroupReference } from "@/groups/records";
import { Feather } from "@/ui/icons/Feather";
import { useTheme } from "@/ui/theme";
import { accountDefaults, draftFrom, summaryOf } from "./groupOverride";
import { useNotificationPrefs } from "./preferences";
import { overrideOf } from "./prefsWrites";

/** A bell, crossed out when the user hears nothing from the group. */
export function GroupBellIcon({ group }: { group: Pick<GroupReference, "id" | "slug"> }) {
  const { text } = useTheme();
  const { data: account } = useNotificationPrefs();
  // Without loaded preferences this is undefined, so the plain bell shows until they are there.
  const isMuted =
    account && summaryOf(draftFrom(overrideOf(account, group)), accountDefaults(account)) === "lydloes";
  return <Feather name={isMuted ? "bell-off" : "bell"} size={18} color={text} />;
}
