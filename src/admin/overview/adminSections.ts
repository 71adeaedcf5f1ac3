/*
 * Decides which administration pages a viewer is offered, as plain data without any drawing. Every
 * possible page is written down in display order, with `false` in place of those the viewer may
 * not open; the end of the function strips these and then the sections left empty. AdminOverview
 * draws what remains.
 */
import { mayBroadcast, mayOpenSubGroupsAdmin } from "@/groups/hierarchy";
import type { Group } from "@/groups/records";
import type { IoniconName } from "@/ui/icons/Ionicons";
import type { AdminPageKey, AdminSectionKey } from "../frame/adminMessages";

interface AdminPage {
  /**
   * Also the key by which AdminOverview finds the texts and opens the page.
   */
  key: AdminPageKey;
  icon: IoniconName;
  /** How much waits there. */
  badge?: number;
}

interface AdminSection {
  key: AdminSectionKey;
  pages: AdminPage[];
}

/** The pages of a group's administration that are the viewer's to open, in the order in which they are listed. */
export function adminSections(
  group: Pick<Group, "can" | "depth" | "subGroupCount" | "pendingCounts">,
  hasBot: boolean,
): AdminSection[] {
  const { moderate, administer } = group.can;
  // Two fallbacks are needed: `{}` stands in when there are no counts at all, and the zeros when a
  // single count is undefined. Either way a badge gets 0, not undefined.
  const { requests = 0, flags = 0, spamReports = 0 } = group.pendingCounts ?? {};
  // A condition that fails leaves `false` in the list, so the literal can keep the final order
  // without pushes or branches.
  const sections: { key: AdminSectionKey; pages: (AdminPage | false)[] }[] = [
    {
      key: "medlemmer",
      pages: [
        moderate && { key: "anmodninger", icon: "time-outline", badge: requests },
        moderate && { key: "medlemmer", icon: "people-outline" },
        administer && { key: "invitationer", icon: "mail-outline" },
      ],
    },
    {
      key: "indhold",
      pages: [
        moderate && { key: "moderering", icon: "shield-outline", badge: flags },
        moderate && { key: "spam", icon: "flag-outline", badge: spamReports },
        mayBroadcast(group) && { key: "massepost", icon: "megaphone-outline" },
      ],
    },
    {
      key: "gruppen",
      pages: [
        administer && { key: "indstillinger", icon: "settings-outline" },
        administer && { key: "faner", icon: "browsers-outline" },
        mayOpenSubGroupsAdmin(group) && { key: "undergrupper", icon: "git-network-outline" },
      ],
    },
    {
      key: "vaerktoejer",
      pages: [
        administer && { key: "statistik", icon: "bar-chart-outline" },
        administer && hasBot && { key: "bot", icon: "hardware-chip-outline" },
      ],
    },
  ];
  // Pages are filtered before sections, as a section counts as empty only once its `false` entries
  // are gone. For a moderator who isn't an administrator, "vaerktoejer" goes from [false, false]
  // to [] and is dropped.
  return sections
    .map(({ key, pages }) => ({ key, pages: pages.filter((page) => page !== false) }))
    .filter(({ pages }) => pages.length > 0);
}
