import type { ReactElement } from "react";
import { FlatList } from "react-native";
import type { PagedRows } from "@/session/cache/usePages";
import { useShell } from "@/shell/useShell";
import { LONG_LIST } from "@/ui/lists/longList";
import { usePagedList, type MoreProps } from "@/ui/lists/usePagedList";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { CardPart } from "@/ui/rows/CardPart";
import { Section } from "@/ui/rows/Section";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Arrive } from "@/ui/waiting/Arrive";
import { QueueState } from "./QueueState";

interface Props<Row> {
  list: PagedRows<Row>;
  keyOf: (row: Row) => string;
  renderRow: (row: Row) => ReactElement;
  /** What is said when it couldn't be read, and when nothing waits. */
  failedText: string;
  empty: string;
  /** Stands above the rows, and scrolls with them. */
  header?: ReactElement;
  /** What else a pull refreshes. */
  refreshes?: () => Promise<unknown>;
}

/** The rows of an administration page in one card, of which only what is near the screen is drawn. */
export function AdminList<Row>({ list, keyOf, renderRow, failedText, empty, header, refreshes }: Props<Row>) {
  const theme = useTheme();
  const { dockSpace } = useShell();
  const state = (failed: boolean) => (
    <QueueState
      loading={false}
      failed={failed}
      failedText={failedText}
      empty={empty}
      onRetry={() => void list.retry()}
    />
  );
  const { items, fade, listProps } = usePagedList(list, {
    empty: state(false),
    failed: state(true),
    more: MoreRow,
    refreshes,
  });
  return (
    <FlatList
      {...LONG_LIST}
      {...listProps}
      keyExtractor={keyOf}
      renderItem={({ item, index }) => (
        <Arrive fade={fade}>
          <CardPart first={index === 0} last={index === items.length - 1}>
            {renderRow(item)}
          </CardPart>
        </Arrive>
      )}
      ListHeaderComponent={header}
      keyboardShouldPersistTaps="handled"
      style={{ backgroundColor: theme.ground }}
      contentContainerStyle={{ paddingTop: 12, paddingBottom: 24 + dockSpace }}
    />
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
