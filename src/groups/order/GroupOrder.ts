import { queryClient } from "@/session/cache/queryClient";
import { WriteChain } from "@/session/cache/WriteChain";
import { myGroupsKey } from "../keys";
import type { GroupSummary } from "../records";

const MINE = { queryKey: myGroupsKey, exact: true };

/** Saves the order that the user gives their groups. It shows at once; the saves of all screens go one after another. */
export class GroupOrder {
  private readonly saves = new WriteChain();
  /** Since the list was last read, a save has failed. */
  private failed = false;

  /** Done when the server has answered and the list shows what it holds. Without a list there is nothing to order. */
  async save(ids: number[], send: (ids: number[]) => Promise<unknown>, sayFailed: () => void): Promise<void> {
    const groups = queryClient.getQueryData<GroupSummary[]>(myGroupsKey);
    if (!groups) return;
    // An answer that was asked for before would bring the old order back.
    void queryClient.cancelQueries(MINE);
    const ordered = ids.flatMap((id) => groups.find((group) => group.id === id) ?? []);
    const shown = queryClient.setQueryData(myGroupsKey, ordered);

    const { answer, isNewest } = this.saves.add(() => send(ids));
    const saved = await answer.then(
      () => true,
      () => false,
    );
    if (!saved) {
      this.failed = true;
      sayFailed();
    }
    // A later save shows its own order, and settles for all of them.
    if (!isNewest()) return;
    // Read while the save was on its way, the list may still have the order from before.
    const readMeanwhile = queryClient.getQueryData(myGroupsKey) !== shown || queryClient.isFetching(MINE) > 0;
    const unsure = this.failed || readMeanwhile;
    this.failed = false;
    if (unsure) await queryClient.invalidateQueries(MINE);
  }
}
