/*
 * Lists a group's emojis with a search, a sheet for adding one, deletion and, for administrators,
 * the choice of who may add. The group record decides what is shown: whether emojis are enabled,
 * what the viewer may do and which choice is current. Deleting takes the emoji out of the cached
 * lists at once and puts it back if the request fails. Both adding and a successful deletion end
 * in refreshEmojis, which makes the group's list and the picker's list reload.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useApi } from "@/session/api/ApiContext";
import { dropEverywhere } from "@/session/cache/everywhere";
import { SearchField } from "@/ui/controls/SearchField";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { TabList } from "@/ui/lists/TabList";
import { Empty } from "@/ui/panels/Empty";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { Section } from "@/ui/rows/Section";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useToast } from "@/ui/toast";
import { useLatest } from "@/ui/useLatest";
import { Arrive } from "@/ui/waiting/Arrive";
import { groupMessages } from "../groupMessages";
import { RowLine } from "../page/RowLine";
import type { Group } from "../records";
import { useUpdateGroup } from "../record/useUpdateGroup";
import { AddEmojiSheet } from "./AddEmojiSheet";
import { EmojiRow, NAME_START } from "./EmojiRow";
import { refreshEmojis, useGroupEmojis } from "./queries";
import { usePagedList, wholeList } from "@/ui/lists/usePagedList";

/** With more emojis than this, they can be searched. */
const FEW = 5;

/**
 * refreshGroup is run along with the list's own refresh, since the switches and rights shown here
 * come from the group and not from the emoji query.
 */
interface Props {
  group: Group;
  refreshGroup: () => Promise<unknown>;
}

/** The group's own emojis. */
export function EmojisTab({ group, refreshGroup }: Props) {
  const { slug, customEmojisEnabled: enabled } = group;
  const t = useT(groupMessages);
  const emojis = useGroupEmojis(slug);
  const [typed, setTyped] = useState("");
  // Only opens and closes the sheet: AddEmojiSheet stays mounted while canAdd holds, whether or
  // not it is open.
  const [adding, setAdding] = useState(false);
  const remove = useDeleteEmoji(group);
  const canAdd = mayAdd(group);

  const all = emojis.data ?? [];
  // Counts all emojis and not the matches, so the field doesn't vanish while a search narrows the
  // list.
  const searchable = enabled && all.length > FEW;
  // Typed text counts only while the field is shown. With six emojis and "kat" typed, deleting one
  // leaves five and hides the field; the search then becomes "" and all five appear, where
  // otherwise a filter would remain that nobody could clear.
  const search = searchable ? typed.trim().toLowerCase() : "";
  // When emojis are switched off, rows and error are both blanked, so the list shows the text
  // saying so and not stale rows or a failed request. The empty text tests for that first, then
  // for a group without emojis, and last for a search without matches.
  const { fade, listProps } = usePagedList(
    {
      ...wholeList(emojis),
      rows: enabled ? all.filter(({ shortcode }) => shortcode.includes(search)) : [],
      error: enabled ? emojis.error : null,
    },
    {
      empty: (
        <Empty title={!enabled ? t.emojisOff : all.length === 0 ? t.noEmojisYet(canAdd) : t.noEmojisMatch} />
      ),
      refreshes: refreshGroup,
    },
  );
  return (
    <>
      <TabList
        {...listProps}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <Arrive fade={fade}>
            <EmojiRow emoji={item} onDelete={remove} />
          </Arrive>
        )}
        ItemSeparatorComponent={Line}
        ListHeaderComponent={
          <View style={styles.header}>
            {group.can.administer && <WhoCanAdd group={group} />}
            <Intro />
            {canAdd && (
              <Section>
                <ButtonRow icon="add-circle-outline" label={t.addEmoji} onPress={() => setAdding(true)} />
              </Section>
            )}
            {searchable && <SearchField value={typed} onChangeText={setTyped} placeholder={t.searchEmojis} />}
          </View>
        }
      />
      {canAdd && (
        <AddEmojiSheet
          open={adding}
          group={group}
          onClose={() => setAdding(false)}
          onAdded={() => refreshEmojis(group)}
        />
      )}
    </>
  );
}

/**
 * Being switched off overrules everything, even for administrators. Otherwise an administrator may
 * always add, and an active member may when the setting is "members"; a membership with any other
 * status doesn't count.
 */
function mayAdd({ customEmojisEnabled, customEmojisWhoCanAdd, can, viewerMembership }: Group): boolean {
  const isMember = viewerMembership?.status === "active";
  return customEmojisEnabled && (can.administer || (customEmojisWhoCanAdd === "members" && isMember));
}

function useDeleteEmoji(group: Group): (shortcode: string) => void {
  const api = useApi();
  const { confirm, sayFailed } = useConfirm();
  const t = useT(groupMessages);
  const { delete: remove } = useT(commonMessages);

  const deleteEmoji = (shortcode: string) => {
    // Removes the row before the server has answered. The second test keeps this to lists whose
    // key has this slug and "emojis" in places 1 and 2, so an emoji with the same shortcode in
    // another group stays. It relies on the order of parts in groupKey.
    const undo = dropEverywhere(
      (value) => "shortcode" in value && value.shortcode === shortcode,
      (key) => key[1] === group.slug && key[2] === "emojis",
    );
    api.deleteEmoji(group.slug, shortcode).then(
      () => refreshEmojis(group),
      () => {
        // Restores the dropped entries before the failure is told, so the emoji is back in the
        // list when the message appears.
        undo();
        sayFailed(t.emojiDeleteFailed);
      },
    );
  };
  // The deletion is handed to confirm as a callback and not started here. useLatest wraps it
  // because the result goes to each memoised EmojiRow, which would render again for every new
  // function.
  return useLatest((shortcode: string) =>
    confirm(t.deleteEmojiTitle, t.deleteEmojiBody(shortcode), remove, () => deleteEmoji(shortcode)),
  );
}

function WhoCanAdd({ group: { slug, customEmojisWhoCanAdd: current } }: { group: Group }) {
  const t = useT(groupMessages);
  const showToast = useToast();
  const update = useUpdateGroup(slug);
  const choose = (customEmojisWhoCanAdd: Group["customEmojisWhoCanAdd"]) => {
    // Pressing the choice that already applies sends nothing.
    if (customEmojisWhoCanAdd === current) return;
    // The selected row follows the group record and no local state, so after a refused change
    // there is nothing to set back here.
    update({ customEmojisWhoCanAdd }).catch(() => showToast(t.changeNotSaved));
  };
  return (
    <Section title={t.whoCanAddEmojis}>
      <ChoiceRow
        label={t.adminsOnly}
        selected={current === "admins_only"}
        onPress={() => choose("admins_only")}
      />
      <ChoiceRow label={t.allMembers} selected={current === "members"} onPress={() => choose("members")} />
    </Section>
  );
}

function Intro() {
  const theme = useTheme();
  const t = useT(groupMessages);
  return (
    <View style={styles.intro}>
      <Text accessibilityRole="header" style={[styles.heading, { color: theme.text }]}>
        {t.customEmojis}
      </Text>
      <Text style={[styles.text, { color: theme.muted }]}>{t.emojisIntro}</Text>
    </View>
  );
}

/**
 * Defined outside the component so that its identity stays the same; a new component type at each
 * render would remount every separator.
 */
const Line = () => <RowLine start={NAME_START} />;

const styles = StyleSheet.create({
  header: { paddingTop: 14 },
  intro: { gap: 2, marginHorizontal: CARD_INSET + GUTTER, marginBottom: 12 },
  heading: { fontSize: 17, fontWeight: "600" },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
});
