import type { Api } from "@/session/api/createApi";
import { twice } from "@/session/api/twice";
import { oncePerUser } from "@/session/cache/oncePerUser";
import { queryClient } from "@/session/cache/queryClient";
import { RecordWriter } from "@/session/cache/RecordWriter";
import { myGroupsKey } from "../keys";
import { readMyGroups } from "../queries";
import type { GroupSummary } from "../records";

export type OrderChange = (groups: readonly GroupSummary[]) => GroupSummary[];

interface Order {
  groups: GroupSummary[];
}

const MINE = { queryKey: myGroupsKey, exact: true };

type OrderApi = Pick<Api, "groups" | "setGroupOrder">;

const writerOf = oncePerUser(
  (api: OrderApi) =>
    new RecordWriter<Order, Order>(
      {
        read: () => {
          const groups = queryClient.getQueryData<GroupSummary[]>(myGroupsKey);
          return groups && { groups };
        },
        patch: ({ groups = [] }) => {
          // An answer that was asked for before would bring the old order back.
          void queryClient.cancelQueries(MINE);
          queryClient.setQueryData<GroupSummary[]>(myGroupsKey, (shown) => shown && inOrderOf(groups, shown));
        },
        ask: async () => ({ groups: await twice(() => readMyGroups(api)) }),
        settled: () => void queryClient.invalidateQueries(MINE),
      },
      async ({ groups }) => {
        await api.setGroupOrder(groups.map(({ id }) => id));
        return { groups };
      },
      (order) => order,
    ),
);

/**
 * Puts the user's groups into another order. It shows at once. The server takes the order whole: the change is made of
 * the one that it has by then, which may come from another of the user's devices. Fails when the server doesn't take it.
 */
export async function saveOrder(api: OrderApi, change: OrderChange): Promise<void> {
  await writerOf(api).update(({ groups }) => ({ groups: change(groups) }));
}

/** Only the order changes: a poll may have brought news of the groups themselves. */
function inOrderOf(groups: readonly GroupSummary[], shown: readonly GroupSummary[]): GroupSummary[] {
  const ids = new Set(groups.map(({ id }) => id));
  return [
    ...groups.flatMap(({ id }) => shown.find((group) => group.id === id) ?? []),
    ...shown.filter(({ id }) => !ids.has(id)),
  ];
}
