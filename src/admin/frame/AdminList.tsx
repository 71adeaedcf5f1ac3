import { useRef, useState, type ComponentType, type ReactElement } from "react";
import { FlatList, StyleSheet, type ScrollViewProps } from "react-native";
import { FormScroll } from "@/platform/fields/FormScroll";
import type { PagedRows } from "@/session/cache/usePages";
import { useShell } from "@/shell/useShell";
import { LONG_LIST } from "@/ui/lists/longList";
import { usePagedList, type MoreProps } from "@/ui/lists/usePagedList";
import { useRowsOpacity } from "@/ui/lists/useRowsOpacity";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { CardPart } from "@/ui/rows/CardPart";
import { Section } from "@/ui/rows/Section";
import { Segmented, type SegmentOption } from "@/ui/tabs/Segmented";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Arrive } from "@/ui/waiting/Arrive";
import { cardEntries, inOneCard, type CardEntry, type ListCard } from "./listCards";
import { QueueState } from "./QueueState";

interface Props<Row, Tab extends string> {
  list: PagedRows<Row>;
  keyOf: (row: Row) => string;
  renderRow: (row: Row) => ReactElement;
  /** What is said when it couldn't be read. */
  failedText: string;
  /** What is said when nothing waits; without it, nothing is. */
  empty?: string;
  /** Stands above the rows, and scrolls with them. */
  header?: ReactElement;
  /** Which rows the list shows; the choice stands below the header. */
  tabs?: { options: readonly SegmentOption<Tab>[]; value: Tab; onChange: (tab: Tab) => void };
  /** What else a pull refreshes. */
  refreshes?: () => Promise<unknown>;
  /** Parts the rows into cards; without it, all are in one. */
  cards?: (rows: readonly Row[]) => ListCard<Row>[];
  /** The row that reads on. */
  more?: ComponentType<MoreProps>;
  /** How many rows are drawn at once, to fill the screen: more where they are low. The others follow in small steps. */
  firstRows?: number;
}

/** The rows of an administration page, of which only what is near the screen is drawn. */
export function AdminList<Row, Tab extends string = string>({
  list,
  keyOf,
  renderRow,
  failedText,
  empty,
  header,
  tabs,
  refreshes,
  cards = inOneCard,
  more = MoreRow,
  firstRows = LONG_LIST.initialNumToRender,
}: Props<Row, Tab>) {
  const theme = useTheme();
  const { dockSpace } = useShell();
  const state = (failed: boolean) => (
    <QueueState
      loading={false}
      failed={failed}
      failedText={failedText}
      empty={empty ?? ""}
      onRetry={list.retry}
    />
  );
  const { items, fade, listProps } = usePagedList(list, {
    empty: empty === undefined ? null : state(false),
    failed: state(true),
    more,
    refreshes,
    inline: header !== undefined || tabs !== undefined,
  });
  const entries = items.length === 0 ? [] : cardEntries(cards(items));
  const { opacity } = useRowsOpacity(list);

  // A tab with fewer rows would make the page shorter, and the tabs would leave the finger that has pressed them.
  const seenTo = useRef(0);
  const [minHeight, setMinHeight] = useState(0);
  const choose = (tab: Tab) => {
    setMinHeight(seenTo.current);
    tabs?.onChange(tab);
  };
  return (
    <FlatList
      {...LONG_LIST}
      {...listProps}
      initialNumToRender={firstRows}
      data={entries}
      keyExtractor={({ row, title = "" }) => (row === null ? title : keyOf(row))}
      renderItem={({ item }) => <Entry {...item} renderRow={renderRow} fade={fade} opacity={opacity} />}
      ListHeaderComponent={
        <>
          {header}
          {tabs && <Segmented fill {...tabs} onChange={choose} style={styles.tabs} />}
        </>
      }
      onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) => {
        seenTo.current = contentOffset.y + layoutMeasurement.height;
      }}
      renderScrollComponent={scrollWithFields}
      keyboardShouldPersistTaps="handled"
      style={{ backgroundColor: theme.ground }}
      contentContainerStyle={{ minHeight, paddingTop: 12, paddingBottom: 24 + dockSpace }}
    />
  );
}

/** Fields stand above the rows, and their answers below them: the keyboard may hide neither. */
const scrollWithFields = (props: ScrollViewProps) => <FormScroll {...props} />;

interface EntryProps<Row> extends CardEntry<Row> {
  renderRow: (row: Row) => ReactElement;
  fade: number;
  opacity: number;
}

/** As a component of its own, it isn't drawn anew whenever the list draws further rows. */
function Entry<Row>({ row, renderRow, fade, opacity, ...card }: EntryProps<Row>) {
  return (
    <Arrive fade={fade} opacity={opacity}>
      {row === null ? (
        <Section title={card.title} footer={card.footer} />
      ) : (
        <CardPart {...card}>{renderRow(row)}</CardPart>
      )}
    </Arrive>
  );
}

function MoreRow(button: MoreProps) {
  const { showMoreItems } = useT(commonMessages);
  return (
    <Section>
      <ButtonRow label={showMoreItems} {...button} />
    </Section>
  );
}

const styles = StyleSheet.create({ tabs: { marginTop: 0, marginBottom: 12 } });
