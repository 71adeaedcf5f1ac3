/*
 * Joins choosing recipients and writing to them on one screen. The chosen people, their name and
 * the text live in the `writing` that belongs to this opening, while the query and the add mode
 * are plain component state. From the picked ids, the unsent pieces and what `useExisting` knows,
 * `situationOf` derives what shows: the people list, an embedded thread, the way back into a left
 * conversation or the composer. When a message has arrived, its conversation replaces this screen,
 * unless the user has turned to other people meanwhile.
 */
import { useNavigation } from "expo-router";
import { useEffect, useRef, useState } from "react";
import { StyleSheet, View, type TextInput } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Composer } from "@/compose/composer/Composer";
import { useWriting } from "@/compose/writing/useWriting";
import { useGroup } from "@/groups/queries";
import { AboveKeyboard } from "@/platform/fields/AboveKeyboard";
import { serverMessage } from "@/session/api/serverMessage";
import type { Person } from "@/session/records";
import { useReplaceWith } from "@/shell/useReplaceWith";
import { useMe } from "@/shell/useShell";
import { selectionAsync } from "@/ui/haptics";
import { ErrorLine } from "@/ui/ErrorLine";
import { useSubmit } from "@/ui/forms/useSubmit";
import { LiveRegion } from "@/ui/LiveRegion";
import { useStore } from "@/ui/store";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { Loader } from "@/ui/waiting/Loader";
import { ThreadScreen } from "../conversation/ThreadScreen";
import { dmMessages } from "../dmMessages";
import { cachedInbox } from "../queries";
import { MAX_PARTICIPANTS, useGroupRecipients, useRecipientSearch } from "../recipients/queries";
import { RecipientField } from "../recipients/RecipientField";
import { RecipientList } from "../recipients/RecipientList";
import { ExistingRow } from "./ExistingRow";
import { firstMessageTo, type FirstMessageWriting, isFor, type Opening, piecesFor } from "./firstMessageTo";
import { allAtOnce, wholeGroupName } from "./groupScope";
import { LeftPanel } from "./LeftPanel";
import { PeopleHeader } from "./PeopleHeader";
import { recentPeople } from "./recentPeople";
import { situationOf } from "./situation";
import { useExisting } from "./useExisting";
import { FirstMessagesFor, UnsentFirstMessages } from "./UnsentFirstMessages";
import { type Arrived, useFirstMessage } from "./useFirstMessage";
import { useStartingPicks } from "./useStartingPicks";
import { useWords } from "@/messages/conversation/useWords";

/** The user is one of them. */
const MOST_PICKED = MAX_PARTICIPANTS - 1;

/** Chooses whom to write to, and sends the first message. */
export function NewConversationScreen(opening: Opening) {
  const { toUserId, group: groupRef, postId } = opening;
  const theme = useTheme();
  const t = useT(dmMessages);
  const replaceWith = useReplaceWith();
  const { bottom } = useSafeAreaInsets();
  const input = useRef<TextInput>(null);

  const [query, setQuery] = useState("");
  const [adding, setAdding] = useState(false);
  // The number for the note on a post's participants; null shows no note.
  const [leftOut, setLeftOut] = useState<number | null>(null);
  const { error, setError, running, submit } = useSubmit();

  const self = useSelfOffer(groupRef);
  const group = useGroupScope(groupRef);
  // Kept outside the component: the same opening gives back what was begun before, so selection
  // and text outlive the screen. That is why `picked` is read from `content` and changed through
  // `writing.change`, not held in state here.
  const writing = firstMessageTo(opening);
  const { content, problem } = useWriting(writing);
  const pieces = useStore(writing.state);
  const openArrived = useOpenArrived(writing);
  const { hasLooked, send } = useFirstMessage(writing, openArrived);
  const picked = content.people;
  const words = useWords();
  useStartingPicks({
    toUserId,
    postId,
    writing,
    isReady: hasLooked,
    onLeftOut: setLeftOut,
    onFailed: setError,
  });

  // Taken once, when the screen mounts, so the list doesn't shift under the user's finger if the
  // inbox changes.
  const [recent] = useState(() => recentPeople(cachedInbox(), self));
  const search = useRecipientSearch(query, { group: group?.slug, includeSelf: self !== null });
  const members = useGroupRecipients(group?.slug)?.items;
  // The name is worked out again with each selection and written together with it, so a name for
  // the whole group can't stay behind when somebody is taken out.
  const setPicked = (chosen: readonly Person[]) =>
    writing.change({ people: chosen, name: wholeGroupName(group, members, chosen) });
  const isSearching = search.text !== "";
  // A search goes before the group's members, and those before the recent people. Results or
  // members that haven't loaded yet count as an empty list.
  const offered = isSearching ? (search.results ?? []) : group ? (members ?? []) : recent;
  // Leaves out whoever is picked, and the user as soon as anybody is. With the user as 1: nothing
  // picked still offers 1, while picking 7 hides both 7 and 1.
  const people = offered.filter(
    ({ id }) => !picked.some((one) => one.id === id) && !(picked.length > 0 && id === self?.id),
  );

  const ids = picked.map(({ id }) => id);
  // The user counts as still choosing in a group, after pressing add, or with anything but blanks
  // in the field.
  const choosing = group !== null || adding || query.trim() !== "";
  const situation = situationOf({
    picked: ids,
    selfId: self?.id ?? null,
    choosing,
    writing: piecesFor(pieces, ids).length > 0,
    known: useExisting(ids),
  });
  const { notes, embedded, existing, left } = situation;
  const toNotes = useLatest((id: number) => replaceWith("[id]", { id: String(id) }));
  // Notes to oneself have a conversation of their own. Once its id is known this screen gives way
  // to it, in an effect because navigation can't run during render.
  useEffect(() => {
    if (notes !== null) toNotes(notes);
  }, [notes, toNotes]);

  const pick = (person: Person) => {
    if (picked.length >= MOST_PICKED) return setError(t.tooMany);
    selectionAsync().catch(() => {});
    // The user drops out when somebody else is chosen, since notes to oneself and a message to
    // others don't mix: with the user as 1, picking 7 turns [1] into [7].
    setPicked([...picked.filter(({ id }) => id !== self?.id), person]);
    setQuery("");
    // Whoever is gathering several people keeps the keyboard for the next name. Otherwise one pick
    // is enough, and the field lets go of it.
    if (adding || group) input.current?.focus();
    else input.current?.blur();
  };
  const unpick = (person: Person) => {
    // `picked` keeps its old value within this call, so the check for an empty selection has to
    // use `rest`.
    const rest = picked.filter(({ id }) => id !== person.id);
    setPicked(rest);
    setError(null);
    if (rest.length === 0) setAdding(false);
  };
  // Empty during a search or with a full selection, which takes the button for choosing all out of
  // the header.
  const all = isSearching || picked.length >= MOST_PICKED ? [] : allAtOnce(group, people);
  const pickAll = () => {
    selectionAsync().catch(() => {});
    // Cuts off what exceeds the limit and keeps the earlier picks, as they stand first. If 9 were
    // the most, 2 picked and 8 more would make 10, and the last would fall away.
    setPicked([...picked, ...all].slice(0, MOST_PICKED));
  };

  const header = () => {
    if (isSearching) return t.peopleHeader;
    if (group) return t.groupMembers(group.name);
    return people.length > 0 ? t.recent : null;
  };
  return (
    <View style={[styles.screen, { backgroundColor: theme.bg }]}>
      <RecipientField
        picked={picked}
        onUnpick={unpick}
        query={query}
        onQuery={setQuery}
        inputRef={input}
        autoFocus={toUserId === undefined && postId === undefined && picked.length === 0}
        onAdd={
          adding || group
            ? undefined
            : () => {
                setAdding(true);
                input.current?.focus();
              }
        }
        selfId={self?.id}
      />
      <LiveRegion>
        {leftOut !== null && <Note text={t.postParticipants(leftOut)} />}
        {situation.firstNote && <Note text={t.notesToSelf} />}
        {left !== null && (
          <LeftPanel
            conversation={left}
            people={picked}
            busy={running !== null}
            onReturn={(rejoin) => void submit("save", rejoin, () => t.rejoinFailed)}
          />
        )}
        {existing !== null && <ExistingRow conversation={existing} />}
      </LiveRegion>
      {situation.showsPeople && (
        <RecipientList
          people={people}
          search={search}
          selfId={self?.id}
          header={<PeopleHeader title={header()} onSelectAll={all.length > 0 ? pickAll : null} />}
          onPick={pick}
        />
      )}
      {!situation.showsPeople &&
        (embedded === null ? (
          <View style={styles.screen}>{situation.checking && !situation.composer && <Loader />}</View>
        ) : (
          <ThreadScreen key={embedded} id={embedded} embedded />
        ))}
      <AboveKeyboard bottomInset={bottom}>
        {embedded === null && left === null && (
          <FirstMessagesFor key={ids.join()} people={ids} except={writing} onArrived={openArrived} />
        )}
        <UnsentFirstMessages
          writing={writing}
          // Whoever has left their conversation returns to it first, and finds them there.
          pieces={pieces.sent.filter((piece) => left === null || !isFor(piece, ids))}
          people={ids}
          onRetry={send}
        />
        <ErrorLine
          text={error ?? (problem ? serverMessage(problem, t.messageNotSent) : null)}
          style={styles.error}
        />
        {situation.composer && (
          <Composer
            bottomInset={bottom}
            // What stands there already is gone on with, at its end.
            autoFocus={content.text !== "" && !situation.showsPeople}
            text={content.text}
            onChangeText={(text) => writing.change({ text })}
            words={words}
            sending={situation.checking}
            onSend={() => {
              // The error of an earlier try goes first. Sending empties the field's selection, so
              // the prefill has to follow it; `picked` and `content` are those of this render and
              // still hold the people.
              setError(null);
              void send();
              // What is typed on is for the same people.
              writing.prefill({ people: picked, name: content.name });
            }}
          />
        )}
      </AboveKeyboard>
    </View>
  );
}

/** Opens the conversation that a message has come into. */
function useOpenArrived(writing: FirstMessageWriting) {
  const replaceWith = useReplaceWith();
  const navigation = useNavigation();
  return ({ conversation, people }: Arrived) => {
    // Nobody is taken away from whom they have chosen since.
    const { field } = writing.state.get();
    const ids = people.map(({ id }) => id);
    // Decided when the message arrives, not when it was sent. One to 7 and 8 opens its
    // conversation if the field is empty or is for 7 and 8 again, but not if the user has since
    // chosen 9.
    const hasGoneOn = !writing.isEmpty || field.content.people.length > 0;
    if (hasGoneOn && !isFor(field, ids)) return;
    // Where the screen isn't in front, this is false, and spreading false adds no parameter.
    const goesOn = navigation.isFocused() && { fokus: "1" };
    replaceWith("[id]", { id: String(conversation), ...goesOn });
  };
}

/** The user themselves, whom they can write notes to; not among the members of a group. */
function useSelfOffer(group: string | undefined): Person | null {
  const me = useMe();
  // Goes by the reference, not by the loaded group, so the user isn't offered for a moment while
  // the group loads.
  if (!me || group !== undefined) return null;
  const { id, name, avatar } = me;
  return { id, name, avatar, isBot: false };
}

/** The group whose members are offered: one that the user is in. */
function useGroupScope(ref: string | undefined) {
  const { data: group } = useGroup(ref);
  // Null while the group loads and for anyone who isn't an active member; the screen then offers
  // recent people as if no group were given.
  return group?.viewerMembership?.status === "active" ? group : null;
}

function Note({ text }: { text: string }) {
  const theme = useTheme();
  return <Text style={[styles.note, { color: theme.muted }]}>{text}</Text>;
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  note: { paddingHorizontal: 14, paddingVertical: 10, fontSize: 14, lineHeight: 20, fontWeight: "400" },
  error: { paddingHorizontal: 14, paddingVertical: 8, fontSize: 14, lineHeight: 20, fontWeight: "400" },
});
