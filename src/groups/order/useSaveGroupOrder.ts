import { useApi } from "@/session/api/ApiContext";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { groupsMessages } from "../groupsMessages";
import { GroupOrder } from "./GroupOrder";

const order = new GroupOrder();

/** Gives the save of the user's own order: it takes the ids of all groups that are listed. */
export function useSaveGroupOrder(): (ids: number[]) => Promise<void> {
  const api = useApi();
  const showToast = useToast();
  const { orderNotSaved } = useT(groupsMessages);
  return (ids) => order.save(ids, api.setGroupOrder, () => showToast(orderNotSaved));
}
