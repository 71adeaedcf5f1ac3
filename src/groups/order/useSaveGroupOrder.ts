import { useApi } from "@/session/api/ApiContext";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { groupsMessages } from "../groupsMessages";
import { saveOrder, type OrderChange } from "./saveOrder";

/** Gives the change of the order in which the user's groups are listed; what isn't saved goes back with a word. */
export function useSaveGroupOrder(): (change: OrderChange) => Promise<void> {
  const api = useApi();
  const showToast = useToast();
  const { orderNotSaved } = useT(groupsMessages);
  return (change) => saveOrder(api, change).catch(() => showToast(orderNotSaved));
}
