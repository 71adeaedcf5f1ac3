import { createContext, useContext, useLayoutEffect, type Ref } from "react";
import { FlatList, type FlatListProps, type ListRenderItemInfo, type ViewToken } from "react-native";

/** What a list says about its rows. Written as methods, so that a description fits rows of any type. */
interface RowRules {
  renderItem(
    info: ListRenderItemInfo<unknown>,
  ): ReturnType<NonNullable<FlatListProps<unknown>["renderItem"]>>;
  keyExtractor(item: unknown, index: number): string;
  onViewableItemsChanged(info: { viewableItems: ViewToken<unknown>[]; changed: ViewToken<unknown>[] }): void;
}

type PlainProps =
  | "data"
  | "ListHeaderComponent"
  | "ListHeaderComponentStyle"
  | "ListFooterComponent"
  | "ListFooterComponentStyle"
  | "ListEmptyComponent"
  | "ItemSeparatorComponent"
  | "onEndReached"
  | "onEndReachedThreshold"
  | "refreshControl"
  | "initialNumToRender"
  | "numColumns"
  | "columnWrapperStyle"
  | "extraData"
  | "keyboardShouldPersistTaps"
  | "keyboardDismissMode";

/** A tab's list, as the page that draws it gets it. The page gives the row rules only rows of `data`. */
export type TabListDescription = Pick<FlatListProps<unknown>, PlainProps> & {
  readonly renderItem: RowRules["renderItem"] | null | undefined;
  readonly keyExtractor?: RowRules["keyExtractor"];
  readonly onViewableItemsChanged?: RowRules["onViewableItemsChanged"] | null;
};

type TabListReceiver = (list: TabListDescription | null) => void;

/**
 * Filled by a page that draws one scrolling list for itself and the tab inside it. Two traps for that page: a list
 * received mustn't draw the tab anew, which would answer with another one, without end; and a list that gets its
 * refresh control only later is built a second time and scrolls heavily, so none is drawn before one is received.
 */
export const TabListHost = createContext<TabListReceiver | null>(null);

type TabListProps<Item> = FlatListProps<Item> & { listRef?: Ref<FlatList<Item>> };

/** A tab's list: drawn by the host page where there is one, and in its own place anywhere else. */
export function TabList<Item>({ listRef, ...list }: TabListProps<Item>) {
  const receive = useContext(TabListHost);

  // After every drawing, and before it is painted: the page's rows are never older than the tab around them.
  useLayoutEffect(() => {
    receive?.(list);
  });
  useLayoutEffect(() => () => receive?.(null), [receive]);

  return receive ? null : <FlatList ref={listRef} {...list} />;
}
