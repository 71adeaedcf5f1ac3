/*
 * Lists a group's members in pages, with waiting requests, a search field and the group's bot
 * above them. What is typed shows in the field at once, but is trimmed and delayed before it
 * becomes `search`. The member query, the empty message and the bot's presence all follow
 * `search`, so they change together.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { PendingRequests, pendingRequestsKey } from "@/admin/requests/PendingRequests";
import { groupMessages } from "@/groups/groupMessages";
import type { Group, GroupMemberRow } from "@/groups/records";
import { DRAG_ENDS_TYPING } from "@/platform/fields/dragEndsTyping";
import { queryClient } from "@/session/cache/queryClient";
import type { Person } from "@/session/records";
import { useShell } from "@/shell/useShell";
import { Chip } from "@/ui/controls/Chip";
import { SearchField } from "@/ui/controls/SearchField";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { TabList } from "@/ui/lists/TabList";
import { useDebounced } from "@/ui/lists/useDebounced";
import { Empty } from "@/ui/panels/Empty";
import { Text } from "@/ui/Text";
import { memberCountLabel } from "@/ui/text/counts";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { Arrive } from "@/ui/waiting/Arrive";
import { RowLine } from "../page/RowLine";
import { MemberRow, NAME_START, PersonLine } from "./MemberRow";
import { useGroupBot, useMembers } from "./queries";
import { usePagedList } from "@/ui/lists/usePagedList";

/**
 * Spares the server a request for each letter while the user is typing.
 */
const SEARCH_AFTER_MS = 250;

interface Props {
  group: Group;
  refreshGroup: () => Promise<unknown>;
}

/** A group's members with their roles, and a search among them. */
export function MembersTab({ group, refreshGroup }: Props) {
  const t = useT(groupMessages);
  const locale = useLocale();
  const theme = useTheme();
  const { openPath } = useShell();
  const [typed, setTyped] = useState("");
  // Trimmed before the delay, so a space at either end starts no new search, and a field with only
  // spaces counts as empty.
  const search = useDebounced(typed.trim(), SEARCH_AFTER_MS);
  const members = useMembers(group.slug, search);
  // `isLoading` ends when the read fails too, so a missing bot doesn't hold the members back for
  // good.
  const { data: bot, isLoading } = useGroupBot(group.slug);
  const { fade, listProps } = usePagedList(members, {
    empty: <Empty title={search ? t.noMembersNamed(search) : t.noMembers} />,
    end: (
      <Text style={[styles.total, { color: theme.subtle }]}>
        {t.membersTotal(memberCountLabel(group.memberCount, locale), group.memberCount)}
      </Text>
    ),
    // The bot stands above them.
    ready: !isLoading,
    // The number of requests comes from the group and the requests themselves from a query of
    // their own, so both are refreshed to keep them in step.
    refreshes: () =>
      Promise.all([
        refreshGroup(),
        queryClient.invalidateQueries({ queryKey: pendingRequestsKey(group.slug) }),
      ]),
  });
  // `MemberRow` is memoised, so this function must keep its identity between renders, or each
  // letter typed would redraw all the rows.
  const openProfile = useLatest((userId: number) => openPath(`/profil/${userId}`));

  // Zero for viewers who can't moderate and when no count is given; `|| 0` turns false and
  // undefined into a number for the comparison below.
  const waiting = (group.can.moderate && group.pendingCounts?.requests) || 0;
  // The header is passed as an element, not as an inline component: a new component type on each
  // render would remount the search field and lose its focus. With "handled", a row reacts to the
  // first tap even while the keyboard is open.
  return (
    <TabList<GroupMemberRow>
      {...listProps}
      keyExtractor={({ user }) => String(user.id)}
      renderItem={({ item }) => (
        <Arrive fade={fade}>
          <MemberRow member={item} onOpen={openProfile} />
        </Arrive>
      )}
      ItemSeparatorComponent={Line}
      ListHeaderComponent={
        <>
          {waiting > 0 && <PendingRequests slug={group.slug} count={waiting} />}
          <SearchField value={typed} onChangeText={setTyped} placeholder={t.searchMembers} />
          {!search && bot && <Bot user={bot.user} onOpen={openProfile} />}
        </>
      }
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode={DRAG_ENDS_TYPING}
    />
  );
}

/**
 * Passes no children to `PersonLine`, so the bot's line carries no role.
 */
function Bot({ user, onOpen }: { user: Person; onOpen: (userId: number) => void }) {
  const t = useT(groupMessages);
  const theme = useTheme();
  return (
    <View style={[styles.bot, { backgroundColor: theme.surface }]}>
      <Text accessibilityRole="header" style={[styles.heading, { color: theme.subtle }]}>
        {t.theGroupsBot}
      </Text>
      <PersonLine
        person={user}
        label={[user.name, t.aiBot].filter(Boolean).join(", ")}
        onPress={() => onOpen(user.id)}
        badge={<Chip label="AI" tone="primary" />}
      />
    </View>
  );
}

/**
 * Defined outside the component to stay the same type between renders, or the separators would be
 * remounted. The line begins where the names do.
 */
const Line = () => <RowLine start={NAME_START} />;

const styles = StyleSheet.create({
  bot: { marginTop: 8, paddingTop: 10 },
  heading: { marginHorizontal: CARD_INSET + GUTTER, fontSize: 13, fontWeight: "500" },
  total: { paddingVertical: 24, textAlign: "center", fontSize: 13, fontWeight: "400" },
});
