/*
 * Draws the row that switches between groups and news. It holds no state: the screen passes the
 * active tab and gets the picked one back.
 */
import { StyleSheet, View } from "react-native";
import { newsMessages } from "@/posts/news/newsMessages";
import { CARD_INSET } from "@/ui/layout";
import { TabRow } from "@/ui/tabs/TabRow";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import type { FeedTab } from "./useInnerTab";

interface FeedTabsProps {
  active: FeedTab;
  onPick: (tab: FeedTab) => void;
}

/** The two pages of the home tab. */
export function FeedTabs({ active, onPick }: FeedTabsProps) {
  const { ground } = useTheme();
  const t = useT(newsMessages);
  // The keys are the values of FeedTab and stay the same in each language; only the labels are
  // translated. Without as const, they would widen to string and no longer fit onPick.
  const tabs = [
    { key: "grupper", label: t.tabGroups },
    { key: "nyheder", label: t.tabNews },
  ] as const;
  return (
    <View style={styles.row}>
      <TabRow tabs={tabs} active={active} onPick={onPick} ground={ground} fill />
    </View>
  );
}

const styles = StyleSheet.create({ row: { marginHorizontal: CARD_INSET } });
