import {
  createElement,
  Fragment,
  isValidElement,
  useState,
  type ComponentType,
  type ReactElement,
  type ReactNode,
} from "react";
import { FlatList, StyleSheet, View, type FlatListProps, type LayoutChangeEvent } from "react-native";
import { useShell } from "@/shell/useShell";
import { useHidingScroll } from "@/ui/headers/HidingHeader";
import { TabListHost, type TabListDescription } from "@/ui/lists/TabList";
import { VIEWABILITY } from "@/ui/lists/useVisibleCards";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { GuardedCell } from "@/ui/lists/GuardedCell";

/** The row of tabs at the end of the page's top. */
const TAB_ROW = 44;

interface Props {
  /** Stands above every tab's list and scrolls with it. */
  top: ReactElement;
  /** The tab's body, which hands over its list. */
  children: ReactNode;
}

/**
 * One scrolling list for the page and whichever tab it shows. What the tab hands over lies in here, so that it draws
 * neither the page nor the tab anew.
 */
export function TabbedList({ top, children }: Props) {
  const [list, receive] = useState<TabListDescription | null>(null);
  return (
    <>
      <TabListHost value={receive}>{children}</TabListHost>
      {list && <PageList list={list} top={top} />}
    </>
  );
}

function PageList({ list, top }: { list: TabListDescription; top: ReactElement }) {
  const { ground } = useTheme();
  const { dockSpace } = useShell();
  const { top: _top, ref, ...scroll } = useHidingScroll();
  // A list refuses another function than the one it began with.
  const onViewableItemsChanged = useLatest((info: Parameters<NonNullable<Viewable>>[0]) =>
    list.onViewableItemsChanged?.(info),
  );
  const { data, keyExtractor, renderItem } = inRows(list);
  // However little a tab holds, the user can scroll until its name is at the top: another tab then doesn't jump.
  const [height, measureList] = useHeight();
  const [topHeight, measureTop] = useHeight();
  const minHeight = height + Math.max(0, topHeight - TAB_ROW);
  return (
    <FlatList
      {...scroll}
      ref={ref}
      data={data}
      keyExtractor={keyExtractor}
      renderItem={renderItem}
      CellRendererComponent={GuardedCell}
      // What a poll puts above the row that somebody reads mustn't push it away.
      maintainVisibleContentPosition={{ minIndexForVisible: 0 }}
      // Rows may depend on more of the tab than their items.
      extraData={list}
      ListHeaderComponent={
        <>
          <View onLayout={measureTop}>{top}</View>
          {elementOf(list.ListHeaderComponent)}
        </>
      }
      ListFooterComponent={list.ListFooterComponent}
      ListEmptyComponent={list.ListEmptyComponent}
      ItemSeparatorComponent={list.ItemSeparatorComponent}
      onEndReached={list.onEndReached}
      onEndReachedThreshold={list.onEndReachedThreshold}
      refreshControl={list.refreshControl}
      onViewableItemsChanged={onViewableItemsChanged}
      viewabilityConfig={VIEWABILITY}
      // Posts are tall and full of pictures: the usual ten screens each way take long to draw.
      windowSize={11}
      initialNumToRender={list.initialNumToRender}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode={list.keyboardDismissMode}
      style={[styles.list, { backgroundColor: ground }]}
      onLayout={measureList}
      contentContainerStyle={{ minHeight, paddingBottom: dockSpace }}
    />
  );
}

function useHeight(): [number, (event: LayoutChangeEvent) => void] {
  const [height, setHeight] = useState(0);
  return [height, ({ nativeEvent }) => setHeight(nativeEvent.layout.height)];
}

type Viewable = TabListDescription["onViewableItemsChanged"];

function elementOf(part: ComponentType<object> | ReactElement | null | undefined): ReactElement | null {
  if (!part || isValidElement(part)) return part ?? null;
  return createElement(part);
}

/** The tab's items as the page's list draws them: a grid's come in rows, as a list can't change its columns. */
function inRows(
  list: TabListDescription,
): Pick<FlatListProps<unknown>, "data" | "keyExtractor" | "renderItem"> {
  const { data, numColumns = 1, columnWrapperStyle, renderItem, keyExtractor = byIndex } = list;
  if (numColumns === 1) return { data, keyExtractor, renderItem };
  const items = Array.from(data ?? []);
  const rows = Array.from({ length: Math.ceil(items.length / numColumns) }, (_, row) =>
    items.slice(row * numColumns, (row + 1) * numColumns),
  );
  return {
    data: rows,
    keyExtractor: (_, row) => `row-${row}`,
    renderItem: ({ index: row, separators }) => (
      <View style={[styles.row, columnWrapperStyle]}>
        {rows[row]?.map((item, column) => {
          const index = row * numColumns + column;
          return (
            <Fragment key={keyExtractor(item, index)}>{renderItem?.({ item, index, separators })}</Fragment>
          );
        })}
      </View>
    ),
  };
}

function byIndex(_: unknown, index: number): string {
  return String(index);
}

const styles = StyleSheet.create({ list: { flex: 1 }, row: { flexDirection: "row" } });
