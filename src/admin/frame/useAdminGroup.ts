import { useNavigation } from "expo-router";
import { useLayoutEffect } from "react";
import { useGroup } from "@/groups/queries";
import type { Group } from "@/groups/records";
import { refused } from "./refused";
import { useLeaveWhen } from "./useLeaveWhen";

const mayAdminister = ({ can }: Group) => can.administer;
export const mayModerate = ({ can }: Group) => can.moderate;

/**
 * The group of an administration page, while the viewer may be there. `may` says who that is: those who administer the
 * group, unless the page says otherwise. It is asked at once, of what the client knows from a list too.
 */
export function useAdminGroup(
  slugOrId: string,
  may: (group: Group) => boolean = mayAdminister,
  title?: string,
) {
  const query = useGroup(slugOrId);
  const { data, error } = query;
  const unwanted = refused(error) || (data !== undefined && !may(data));
  useLeaveWhen(unwanted);

  const navigation = useNavigation();
  useLayoutEffect(() => {
    if (title !== undefined) navigation.setOptions({ title });
  }, [navigation, title]);

  return {
    /** Undefined while it loads, and while the page is being left: `Waiting` then stands in the page's place. */
    group: unwanted ? undefined : data,
    /** How the group is called in requests, keys and further routes. */
    ref: data?.slug ?? slugOrId,
    query,
    wait: { error: error !== null && !unwanted && data === undefined, retry: () => query.refetch() },
  };
}
