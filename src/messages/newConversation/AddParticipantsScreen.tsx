/*
 * Lets the user gather people for a conversation and adds them in one request. The outer component
 * waits for the conversation and turns the user away if they may not add to it; the inner form
 * mounts once there is data. Picks come one at a time from the search list or many at once from a
 * group chip, and both end up in the same `picked` list, from which the ids to hide and the room
 * left are worked out anew on each render. After a successful request the conversation is patched
 * first, and the screen is left last.
 */
import { useEffect, useRef, useState } from "react";
import { ActivityIndicator, StyleSheet, View, type TextInput } from "react-native";
import { Stack } from "expo-router";
import { Pressable } from "@/platform/Pressable";
import { useWindowSize } from "@/platform/windowSize";
import { useApi } from "@/session/api/ApiContext";
import type { Person } from "@/session/records";
import { useSubmit } from "@/ui/forms/useSubmit";
import { selectionAsync } from "@/ui/haptics";
import { HeaderEnd } from "@/ui/headers/HeaderEnd";
import { EDGE } from "@/ui/layout";
import { ErrorLine } from "@/ui/ErrorLine";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE, HEADER_TITLE } from "@/ui/typography";
import { useTextScale } from "@/ui/useTextScale";
import { LoadingScreen } from "@/ui/waiting/LoadingScreen";
import { commonGroups } from "../commonGroups";
import { dmMessages } from "../dmMessages";
import { useConversation } from "../queries";
import { MAX_PARTICIPANTS, useRecipientSearch } from "../recipients/queries";
import { RecipientField } from "../recipients/RecipientField";
import { RecipientList } from "../recipients/RecipientList";
import type { Conversation } from "../records";
import { conversationsChanged, patchConversation } from "../writes";
import { PeopleHeader } from "./PeopleHeader";
import { PickGroup } from "./PickGroup";
import { titleFits } from "@/ui/headers/titleFits";
import { useLeaveTo } from "@/shell/useLeaveTo";
import { useLatest } from "@/ui/useLatest";

/** Adds people to a conversation. */
export function AddParticipantsScreen({ id }: { id: number }) {
  const { data: conversation, isError } = useConversation(id);
  // An error counts only while there is no conversation to judge by; once there is one, its own
  // permission decides. While neither has come this is false, so the loading screen stays.
  const isRefused = conversation ? !conversation.can.addParticipants : isError;
  const leave = useLatest(useLeaveTo(`/beskeder/${id}`));
  // Navigation is a side effect and must not run during render. The permission is also watched
  // while the form is open, so newer data that withdraws it takes the user back to the
  // conversation.
  useEffect(() => {
    if (isRefused) leave();
  }, [isRefused, leave]);
  return conversation ? <AddForm conversation={conversation} /> : <LoadingScreen />;
}

function AddForm({ conversation }: { conversation: Conversation }) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const input = useRef<TextInput>(null);
  const [query, setQuery] = useState("");
  const [picked, setPicked] = useState<readonly Person[]>([]);
  const { running, error, setError, submit } = useSubmit();
  const leave = useLeaveTo(`/beskeder/${conversation.id}`);

  const { participants, participantCount } = conversation;
  const excluded = new Set([...participants.map(({ user }) => user), ...picked].map(({ id }) => id));
  // Counts by `participantCount`, since `participants` may list fewer people than the conversation
  // has. If the maximum were 10, with 7 in it and 2 picked, there would be room for 1.
  const room = MAX_PARTICIPANTS - participantCount - picked.length;
  const search = useRecipientSearch(query);
  const isSearching = search.text !== "";
  // Empty without a search, when the header shows the group chips instead, and also while the
  // results are still undefined.
  const people = isSearching ? (search.results ?? []).filter(({ id }) => !excluded.has(id)) : [];

  const pick = (person: Person) => {
    // Comes before any change, so a pick too many leaves both the selection and the typed query as
    // they were.
    if (room <= 0) return setError(t.tooMany);
    // The vibration is a mere extra: its failure is swallowed, or it would surface as an unhandled
    // rejection.
    selectionAsync().catch(() => {});
    setPicked([...picked, person]);
    setQuery("");
    input.current?.focus();
  };
  const api = useApi();
  // If the request throws, nothing below it runs: the selection stays and the screen remains open
  // for another try.
  const add = async () => {
    const ids = picked.map(({ id }) => id);
    const { data } = await api.addParticipants(conversation.id, ids);
    patchConversation(conversation.id, data);
    conversationsChanged();
    leave();
  };
  const common = useT(commonMessages);
  const { width } = useWindowSize();
  // Measured with the same cap that the Add label has in the header. If the cap were 1.3, a text
  // scale of 2 would count as 1.3 here, and one of 1.1 would stay 1.1.
  const buttonScale = Math.min(useTextScale(), CHROME_SCALE);
  const inHeader = titleFits(t.addParticipants, [common.cancelAccent, common.add], width, buttonScale);
  return (
    <View style={[styles.screen, { backgroundColor: theme.bg }]}>
      <Stack.Screen options={{ title: inHeader ? t.addParticipants : "" }} />
      {!inHeader && (
        <Text accessibilityRole="header" style={[styles.title, { color: theme.text }]}>
          {t.addParticipants}
        </Text>
      )}
      <AddButton
        adding={running !== null}
        ready={picked.length > 0}
        onPress={() => void submit("save", add, () => t.addFailed)}
      />
      <RecipientField
        picked={picked}
        onUnpick={(person) => {
          setPicked(picked.filter(({ id }) => id !== person.id));
          // One person fewer makes room again, so the message about too many no longer holds.
          setError(null);
        }}
        query={query}
        onQuery={setQuery}
        inputRef={input}
        autoFocus
      />
      <ErrorLine text={error} style={styles.error} />
      <RecipientList
        people={people}
        search={search}
        onPick={pick}
        header={
          isSearching ? (
            <PeopleHeader title={t.peopleHeader} onSelectAll={null} />
          ) : (
            <View style={styles.groups}>
              {commonGroups(conversation).map((group) => (
                <PickGroup
                  key={group.id}
                  group={group}
                  excluded={excluded}
                  room={room}
                  onPick={(all) => setPicked([...picked, ...all])}
                />
              ))}
            </View>
          )
        }
      />
    </View>
  );
}

interface AddButtonProps {
  adding: boolean;
  ready: boolean;
  onPress: () => void;
}

/**
 * Draws nothing where it stands: it sets the right end of the header through the screen options,
 * beside the title that the form sets in the same way. The spinner takes the button's place while
 * the request runs, so it can't be pressed twice.
 */
function AddButton({ adding, ready, onPress }: AddButtonProps) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const common = useT(commonMessages);
  const button = () => (
    <HeaderEnd>
      {adding ? (
        <ActivityIndicator color={theme.primary} accessibilityLabel={t.adding} />
      ) : (
        <Pressable
          onPress={onPress}
          disabled={!ready}
          hitSlop={10}
          accessibilityRole="button"
          style={styles.add}
        >
          <Text
            maxFontSizeMultiplier={CHROME_SCALE}
            style={[styles.addLabel, { color: ready ? theme.primary : theme.subtle }]}
          >
            {common.add}
          </Text>
        </Pressable>
      )}
    </HeaderEnd>
  );
  return <Stack.Screen options={{ headerRight: button }} />;
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  title: { ...HEADER_TITLE, paddingHorizontal: EDGE + 4, paddingBottom: 8 },
  error: { paddingHorizontal: EDGE + 4, paddingTop: 10, fontSize: 14, lineHeight: 20, fontWeight: "400" },
  groups: { flexDirection: "row", flexWrap: "wrap", gap: 8, padding: EDGE + 4 },
  add: { minHeight: 44, justifyContent: "center" },
  addLabel: { fontSize: 17, fontWeight: "600" },
});
