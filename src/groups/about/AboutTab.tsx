/*
 * Puts together the page on which a group describes itself, as a column of cards. The whole page
 * is the header of a list without rows, which gives it the list's scrolling and pull to refresh.
 * `AboutTab` adds a notice above the cards when the content can't be read by this user, and
 * `GroupAbout` decides which cards there are.
 */
import { StyleSheet, View } from "react-native";
import { useGroupRules } from "@/posts/queries";
import { CARD_INSET } from "@/ui/layout";
import { TabList } from "@/ui/lists/TabList";
import { useRefresh } from "@/ui/lists/useRefresh";
import { useT } from "@/ui/text/localisation";
import { groupMessages } from "../groupMessages";
import { PrivateNotice } from "../page/PrivateNotice";
import type { Group } from "../records";
import { Card } from "./Card";
import { Description } from "./Description";
import { Facts } from "./Facts";
import { Relatives } from "./Relatives";
import { Rules } from "./Rules";
import { Staff } from "./Staff";

interface Props {
  group: Group;
  refreshGroup: () => Promise<unknown>;
}

/** What a group says about itself, and who runs it. */
export function AboutTab({ group, refreshGroup }: Props) {
  // Pulling down calls `refreshGroup`, which the caller supplies.
  const refreshControl = useRefresh(refreshGroup);
  return (
    <TabList
      data={[]}
      renderItem={null}
      ListHeaderComponent={
        <>
          {!group.can.readContent && <PrivateNotice group={group} />}
          <GroupAbout group={group} />
        </>
      }
      refreshControl={refreshControl}
    />
  );
}

function GroupAbout({ group }: { group: Group }) {
  const t = useT(groupMessages);
  // Undefined until there are rules to show, and the card is then left out. The `!!` before each
  // length matters: a bare 0 would be rendered as text outside a `Text`, which React Native
  // doesn't allow.
  const { data: rules } = useGroupRules(group.id, true);
  // `can.readContent` also decides whether the `Staff` cards are mounted, so without it their
  // queries aren't made from here.
  const { slug, descriptionBlocks, can } = group;
  return (
    <View style={styles.cards}>
      {!!descriptionBlocks?.length && (
        <Card title={t.about}>
          <Description blocks={descriptionBlocks} />
        </Card>
      )}
      {!!rules?.length && (
        <Card title={t.rules}>
          <Rules rules={rules} />
        </Card>
      )}
      <Card title={t.info}>
        <Facts group={group} />
      </Card>
      <Relatives group={group} />
      {can.readContent && (
        <>
          <Staff slug={slug} role="admin" title={t.admins} />
          <Staff slug={slug} role="moderator" title={t.moderators} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { gap: 10, marginHorizontal: CARD_INSET, paddingVertical: 12 },
});
