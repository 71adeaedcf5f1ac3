import { useEffect, useRef, useState } from "react";
import { StyleSheet, View, type TextInput } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Composer } from "@/compose/composer/Composer";
import { UnsentTexts } from "@/compose/composer/UnsentTexts";
import { useWriting } from "@/compose/writing/useSendWriting";
import { useGroup } from "@/groups/queries";
import { AboveKeyboard } from "@/platform/fields/AboveKeyboard";
import { serverMessage } from "@/session/api/serverMessage";
import type { Person } from "@/session/records";
import { useReplaceWith } from "@/shell/useReplaceWith";
import { useMe } from "@/shell/useShell";
import { selectionAsync } from "@/ui/haptics";
import { ErrorLine } from "@/ui/ErrorLine";
import { useSubmit } from "@/ui/forms/useSubmit";
import { EDGE } from "@/ui/layout";
import { LiveRegion } from "@/ui/LiveRegion";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { Loader } from "@/ui/waiting/Loader";
import { PendingBubble } from "../conversation/PendingBubble";
import { ThreadScreen } from "../conversation/ThreadScreen";
import { dmMessages } from "../dmMessages";
import { cachedInbox } from "../queries";
import { MAX_PARTICIPANTS, useGroupRecipients, useRecipientSearch } from "../recipients/queries";
import { RecipientField } from "../recipients/RecipientField";
import { RecipientList } from "../recipients/RecipientList";
import { ExistingRow } from "./ExistingRow";
import { firstMessageTo, moveInto, type Opening } from "./firstMessageTo";
import { allAtOnce, wholeGroupName } from "./groupScope";
import { LeftPanel } from "./LeftPanel";
import { PeopleHeader } from "./PeopleHeader";
import { recentPeople } from "./recentPeople";
import { situationOf } from "./situation";
import { useExisting } from "./useExisting";
import { useFirstMessage } from "./useFirstMessage";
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
  const [leftOut, setLeftOut] = useState<number | null>(null);
  const { error, setError, running, submit } = useSubmit();

  const self = useSelfOffer(groupRef);
  const group = useGroupScope(groupRef);
  const writing = firstMessageTo(opening);
  const { content, problem } = useWriting(writing);
  const { underWay, send } = useFirstMessage(writing);
  const picked = content.people;
  const setPicked = (chosen: readonly Person[]) => writing.change({ people: chosen });
  const words = useWords();
  useStartingPicks({
    toUserId,
    postId,
    writing,
    onLeftOut: setLeftOut,
    onFailed: setError,
  });

  const [recent] = useState(() => recentPeople(cachedInbox(), self));
  const search = useRecipientSearch(query, { group: group?.slug, includeSelf: self !== null });
  const members = useGroupRecipients(group?.slug)?.items;
  const isSearching = search.text !== "";
  const offered = isSearching ? (search.results ?? []) : group ? (members ?? []) : recent;
  const people = offered.filter(
    ({ id }) => !picked.some((one) => one.id === id) && !(picked.length > 0 && id === self?.id),
  );

  const ids = picked.map(({ id }) => id);
  const choosing = group !== null || adding || query.trim() !== "";
  const situation = situationOf({
    picked: ids,
    selfId: self?.id ?? null,
    choosing,
    writing: content.text.trim() !== "",
    known: useExisting(ids),
  });
  const { own, notes, embedded, existing, left } = situation;
  useEffect(() => {
    if (own !== null) moveInto(own, writing);
  }, [own, writing]);
  const toNotes = useLatest((id: number) => replaceWith("[id]", { id: String(id) }));
  useEffect(() => {
    if (notes !== null) toNotes(notes);
  }, [notes, toNotes]);

  const pick = (person: Person) => {
    if (picked.length >= MOST_PICKED) return setError(t.tooMany);
    selectionAsync().catch(() => {});
    setPicked([...picked.filter(({ id }) => id !== self?.id), person]);
    setQuery("");
    if (adding || group) input.current?.focus();
    else input.current?.blur();
  };
  const unpick = (person: Person) => {
    const rest = picked.filter(({ id }) => id !== person.id);
    setPicked(rest);
    setError(null);
    if (rest.length === 0) setAdding(false);
  };
  const all = isSearching || picked.length >= MOST_PICKED ? [] : allAtOnce(group, people);
  const pickAll = () => {
    selectionAsync().catch(() => {});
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
        autoFocus={toUserId === undefined && postId === undefined}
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
            onReturn={(rejoin) =>
              void submit(
                "save",
                async () => {
                  await rejoin();
                  // They may have turned to somebody else meanwhile.
                  if (writing.state.get().field.content.people === picked) moveInto(left, writing);
                },
                () => t.rejoinFailed,
              )
            }
          />
        )}
        {existing !== null && (
          <ExistingRow conversation={existing} onOpen={() => moveInto(existing, writing)} />
        )}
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
        <View style={styles.unsent}>
          <UnsentTexts
            writing={writing}
            failed={t.messageNotSent}
            onRetry={(piece) => void send(wholeGroupName(group, members, piece.content.people), piece)}
          />
        </View>
        {underWay && <PendingBubble pending={underWay} onRetry={() => {}} onDiscard={() => {}} />}
        <ErrorLine
          text={error ?? (problem ? serverMessage(problem, t.messageNotSent) : null)}
          style={styles.error}
        />
        {situation.composer && (
          <Composer
            bottomInset={bottom}
            text={content.text}
            onChangeText={(text) => writing.change({ text })}
            words={words}
            sending={underWay !== null || situation.checking}
            onSend={() => {
              setError(null);
              void send(wholeGroupName(group, members, picked));
            }}
          />
        )}
      </AboveKeyboard>
    </View>
  );
}

/** The user themselves, whom they can write notes to; not among the members of a group. */
function useSelfOffer(group: string | undefined): Person | null {
  const me = useMe();
  if (!me || group !== undefined) return null;
  const { id, name, avatar } = me;
  return { id, name, avatar, isBot: false };
}

/** The group whose members are offered: one that the user is in. */
function useGroupScope(ref: string | undefined) {
  const { data: group } = useGroup(ref);
  return group?.viewerMembership?.status === "active" ? group : null;
}

function Note({ text }: { text: string }) {
  const theme = useTheme();
  return <Text style={[styles.note, { color: theme.muted }]}>{text}</Text>;
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  unsent: { paddingHorizontal: EDGE },
  note: { paddingHorizontal: 14, paddingVertical: 10, fontSize: 14, lineHeight: 20, fontWeight: "400" },
  error: { paddingHorizontal: 14, paddingVertical: 8, fontSize: 14, lineHeight: 20, fontWeight: "400" },
});
