/*
 * Lets somebody search for a group, choose it and put the current group under it. The typed text,
 * once it has rested, becomes the search of `useMoveTargets`, which gives the rows or what stands
 * in their place. The chosen row is kept as `target` and handed to `useMove`, which gives back the
 * preview, the consequences and the button shown below the list. Nothing is moved by choosing a
 * row; that takes the button.
 */
import { keepPreviousData, useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { FlatList, Keyboard, StyleSheet, View } from "react-native";
import type { MoveTarget } from "@/admin/records";
import { groupPath, spokenPath } from "@/groups/hierarchy";
import type { Group } from "@/groups/records";
import { DRAG_ENDS_TYPING } from "@/platform/fields/dragEndsTyping";
import { useApi } from "@/session/api/ApiContext";
import { serverMessage } from "@/session/api/serverMessage";
import { groupKey } from "@/session/cache/keys";
import { useShell } from "@/shell/useShell";
import { SearchField } from "@/ui/controls/SearchField";
import { GuardedCell } from "@/ui/lists/GuardedCell";
import { useDebounced } from "@/ui/lists/useDebounced";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { CardPart } from "@/ui/rows/CardPart";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { Section } from "@/ui/rows/Section";
import { spoken } from "@/ui/rows/spoken";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { QueueState } from "../../frame/QueueState";
import { useAdminGroup } from "../../frame/useAdminGroup";
import { Waiting } from "../../frame/Waiting";
import { moveMessages } from "./moveMessages";
import { useMove } from "./useMove";
import { useSpokenLines } from "./useSpokenLines";

const SEARCH_AFTER_MS = 250;
/**
 * An answer that comes after 300 ms never dims the old rows; one that takes 900 ms dims them for
 * about the last 500.
 */
const TELL_AFTER_MS = 400;

/** Puts a group under another one. */
export function AttachGroupScreen({ slug }: { slug: string }) {
  const { attach: title } = useT(moveMessages);
  const { group, wait } = useAdminGroup(slug, mayMove, title);
  if (!group) return <Waiting title={title} {...wait} />;
  // A component of its own, because its hooks need a loaded group and can't be called after an
  // early return.
  return <Attachment group={group} />;
}

const mayMove = ({ can }: Group) => can.move;

function Attachment({ group }: { group: Group }) {
  const theme = useTheme();
  const t = useT(moveMessages);
  const { dockSpace } = useShell();
  const [typed, setTyped] = useState("");
  // Kept apart from the rows, so a choice stands even when a new search no longer lists it.
  const [target, setTarget] = useState<MoveTarget | null>(null);
  // Trimmed before the wait, so a space at the end doesn't start another search.
  const { targets, outdated, instead } = useMoveTargets(group, useDebounced(typed.trim(), SEARCH_AFTER_MS));
  // Until a group is chosen `to` is null and the label has an empty name; neither is seen, as the
  // button is drawn only with a target.
  const { preview, consequences, refusal, moving, button } = useMove(group, {
    to: target && { parentGroupId: target.id },
    label: t.moveConfirm(target?.name ?? ""),
    done: t.moved,
    newParent: target?.slug,
  });
  // A group now limited to members of the one above would be opened by the move, which has to be
  // said differently from staying open.
  const staysOpen = group.audience === "members_only" ? t.becomesOpen : t.staysOpen;
  // At most one of the first two lines applies, and neither does before the preview is there.
  const text = useSpokenLines([
    preview?.audience === "members_only" && t.willBeMembersOnly(target?.name ?? ""),
    preview?.audience === "open" && staysOpen,
    ...consequences,
  ]);
  const choose = (next: MoveTarget) => {
    // It hides what the choice would change.
    Keyboard.dismiss();
    setTarget(next);
  };
  return (
    <View style={[styles.screen, { backgroundColor: theme.ground }]}>
      <SearchField
        value={typed}
        onChangeText={setTyped}
        placeholder={group.can.administer ? t.searchGroups : t.searchGroupsStaff}
      />
      <FlatList
        data={targets}
        CellRendererComponent={GuardedCell}
        extraData={[target, moving]}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item, index }) => (
          <CardPart first={index === 0} last={index === targets.length - 1}>
            <ChoiceRow
              label={item.name}
              hint={groupPath(item)}
              spoken={spoken(item.name, spokenPath(item))}
              selected={item.id === target?.id}
              disabled={moving}
              onPress={() => choose(item)}
            />
          </CardPart>
        )}
        ListEmptyComponent={instead}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode={DRAG_ENDS_TYPING}
        style={[styles.list, outdated && styles.outdated]}
        contentContainerStyle={{ paddingTop: 12, paddingBottom: target ? 0 : dockSpace }}
      />
      {target && (
        <View style={{ paddingTop: 12, paddingBottom: dockSpace }}>
          <Section footer={text} error={refusal}>
            <ButtonRow {...button} />
          </Section>
        </View>
      )}
    </View>
  );
}

/** The groups under which this one can go; `instead` is what stands there while there are none. */
function useMoveTargets({ slug, can }: Group, search: string) {
  const api = useApi();
  const t = useT(moveMessages);
  // Those who run the service may choose from all the groups there are: too many to begin with.
  const enabled = can.administer || search !== "";
  // The search is part of the key, so each one has its own cached answer, and going back to an
  // earlier search can show its rows at once.
  const { data, error, isFetching, isPlaceholderData, refetch } = useQuery({
    queryKey: groupKey(slug, "move-targets", search),
    // A query function may not give undefined, so a missing list becomes an empty one.
    queryFn: async () => (await api.moveTargets(slug, search)).data ?? [],
    enabled,
    placeholderData: keepPreviousData,
    retry: false,
  });
  const instead = (
    <QueueState
      loading={isFetching}
      failed={error !== null}
      failedText={serverMessage(error, t.targetsFailed)}
      empty={t.noTargets}
      onRetry={refetch}
    />
  );
  // What the last search has found stays until this one's answer is there; it mustn't pass for it.
  const outdated = useDebounced(isPlaceholderData, TELL_AFTER_MS) && isPlaceholderData;
  // Once the field is emptied the query is off, but it can still hold the rows of the last search
  // as placeholder. They are dropped here, and so is the text for no results, since nothing was
  // searched for.
  return enabled
    ? { targets: data ?? [], outdated, instead }
    : { targets: [], outdated: false, instead: null };
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  // What the choice would change follows the last row, and stays in sight below a long list.
  list: { flexGrow: 0, flexShrink: 1 },
  outdated: { opacity: 0.5 },
});
