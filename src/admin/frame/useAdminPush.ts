import { groupAddress } from "@/groups/groupAddress";
import { useTabPush } from "@/shell/useTabPush";

/** Opens another administration page of the group, such as "medlem/7/suspender". */
export function useAdminPush(slug: string): (page: string) => void {
  const push = useTabPush();
  return (page) => push(groupAddress(slug, `admin/${page}`));
}
