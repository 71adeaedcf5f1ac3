import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { GestureDetector } from "react-native-gesture-handler";
import { CARD_INSET } from "@/ui/layout";
import { ActionSheet, type SheetAction } from "@/ui/sheets/ActionSheet";
import { useT } from "@/ui/text/localisation";
import { useLatest } from "@/ui/useLatest";
import { groupsMessages } from "../groupsMessages";
import type { GroupSummary } from "../records";
import { moveInTree, movableGroups, type GroupTreeRow } from "./groupTree";
import { HANDLE_W, ReorderRow } from "./ReorderRow";
import { STEP } from "./rowSlots";
import type { DrawnRows } from "./useDrawnRows";
import { useRowDrag } from "./useRowDrag";

interface Props {
  rows: readonly GroupTreeRow[];
  /** The rows are the whole tree then, and the user changes their order. */
  reordering: boolean;
  drawn: DrawnRows;
  /** With `scan`, the group goes on until it has passed another. False when the order stays as it is. */
  onMove: (from: number, to: number, scan: boolean) => boolean;
  onOpen: (group: GroupSummary) => void;
  onAdmin: (group: GroupSummary) => void;
}

/**
 * The rows stand in one box, each moved to its place. So the list needn't be laid out anew while one is dragged, and
 * their number costs a drag next to nothing.
 */
export function ReorderList({ rows, reordering, drawn, onMove, onOpen, onAdmin }: Props) {
  const ids = rows.map(({ group }) => group.id);
  const [menu, setMenu] = useState<GroupSummary | null>(null);
  /** The last group whose menu was open. Its row has the keyboard's focus, and may have moved far away. */
  const [chosen, setChosen] = useState<number | null>(null);
  const openMenu = useLatest((group: GroupSummary) => {
    setMenu(group);
    setChosen(group.id);
  });
  const { drag, places } = useRowDrag(ids, (id, slot) => {
    // The list may have changed under the finger.
    const from = ids.indexOf(id);
    return from >= 0 && from !== slot && onMove(from, slot, false);
  });
  const movable = reordering ? movableGroups(rows.map(({ group }) => group)) : null;
  const shown = rows.filter(
    ({ group }, index) => (index >= drawn.from && index < drawn.to) || group.id === chosen,
  );
  return (
    <View style={[styles.list, { height: rows.length * STEP }]}>
      {shown.map(({ group, level, childIds, collapsed }) => {
        const place = places[group.id];
        return (
          place && (
            <ReorderRow
              key={group.id}
              group={group}
              level={level}
              collapsed={childIds.length > 0 ? collapsed : null}
              movable={movable && movable.has(group.id)}
              place={place}
              onOpen={onOpen}
              onAdmin={onAdmin}
              onMenu={openMenu}
            />
          )
        );
      })}
      {reordering && (
        <GestureDetector gesture={drag} touchAction="none">
          <View aria-hidden collapsable={false} style={styles.handles} />
        </GestureDetector>
      )}
      <MoveSheet group={menu} rows={rows} onMove={onMove} onClose={() => setMenu(null)} />
    </View>
  );
}

const TARGETS = [
  { label: "moveTop", icon: "arrow-up-circle-outline", target: () => 0 },
  { label: "moveUp", icon: "arrow-up-outline", target: (from: number) => from - 1 },
  { label: "moveDown", icon: "arrow-down-outline", target: (from: number) => from + 1 },
  { label: "moveBottom", icon: "arrow-down-circle-outline", target: (_: number, last: number) => last },
] as const;

interface MoveSheetProps extends Pick<Props, "rows" | "onMove"> {
  group: GroupSummary | null;
  onClose: () => void;
}

/** The ways in which a group can move, for those who can't drag it, or not that far. */
function MoveSheet({ group, rows, onMove, onClose }: MoveSheetProps) {
  const t = useT(groupsMessages);
  const order = rows.map((row) => row.group);
  const last = order.length - 1;
  const move = useLatest((id: number, target: (from: number, last: number) => number) => {
    const from = order.findIndex((row) => row.id === id);
    if (from >= 0) onMove(from, target(from, last), true);
  });
  const from = order.findIndex((row) => row.id === group?.id);
  const actions: SheetAction[] = TARGETS.filter(({ target }) =>
    moveInTree(order, from, target(from, last), true),
  ).map(({ label, icon, target }) => ({
    label: t[label],
    icon,
    onPress: () => group && move(group.id, target),
  }));
  return <ActionSheet open={group !== null} onClose={onClose} title={group?.name} actions={actions} />;
}

const styles = StyleSheet.create({
  list: { marginHorizontal: CARD_INSET },
  handles: { position: "absolute", top: 0, bottom: 0, right: 0, width: HANDLE_W, zIndex: 2 },
});
