/*
 * Lists the event's editors with a removal for each, and below them a member search whose hits
 * become editors on a press. Both ways go through `setEditor`, which sends one request and then
 * invalidates the event's query. The list is read from the `event` prop and not copied into state,
 * so a change shows once a newer record is passed in. The typed text and the searched group drive
 * the search, and the groups can be chosen between when the event has more than one.
 */
import { useState, type ReactNode } from "react";
import { ActivityIndicator, StyleSheet } from "react-native";
import { useMentionCandidates } from "@/compose/text/useMentionCandidates";
import { groupMessages } from "@/groups/groupMessages";
import { Pressable } from "@/platform/Pressable";
import { useApi } from "@/session/api/ApiContext";
import { queryClient } from "@/session/cache/queryClient";
import type { Person } from "@/session/records";
import { Avatar } from "@/ui/Avatar";
import { sendTyped } from "@/ui/forms/sendTyped";
import { useSubmit } from "@/ui/forms/useSubmit";
import { Ionicons } from "@/ui/icons/Ionicons";
import { SearchIcon } from "@/ui/icons/SearchIcon";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { Label } from "@/ui/rows/Label";
import { PressableRow, Row } from "@/ui/rows/Row";
import { Section } from "@/ui/rows/Section";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { TextInput } from "@/ui/TextInput";
import { useTheme } from "@/ui/theme";
import { eventKey } from "../../keys";
import type { EventRecord } from "../../records";
import { eventOrganizerMessages } from "../eventOrganizerMessages";
import type { OwnGroup } from "../model/publicity";

/**
 * Cut after those already taken are filtered out, so they use up no places: 12 found of whom 3 are
 * taken leave 9, and 8 are shown.
 */
const MOST_CANDIDATES = 8;

interface Props {
  /** As it is now: each change of its editors is saved at once. */
  event: EventRecord;
  /**
   * Read only for the user's memberships, to decide which group is searched first.
   */
  groups: readonly OwnGroup[];
}

/** The people besides the organiser who may edit the event. */
export function EditorsSection({ event, groups }: Props) {
  const theme = useTheme();
  const t = useT(eventOrganizerMessages);
  const { unknown } = useT(commonMessages);
  const { noMembersNamed } = useT(groupMessages);
  const api = useApi();
  const { running, error, submit } = useSubmit();
  const [typed, setTyped] = useState("");
  // `null` until the user picks a group. The usual one is then worked out at each drawing, so it
  // still follows changes of the event.
  const [chosenGroup, setChosenGroup] = useState<number | null>(null);
  // Holds back a second change while one is under way. The removal button checks it in its press
  // handler, and the rows of candidates get it as a prop.
  const busy = running !== null;
  const editors = event.editors ?? [];

  // `undefined` only when the event has neither groups nor a discussion group. No search is made
  // then.
  const searched = chosenGroup ?? usualGroup(event, groups);
  // Spaces alone count as nothing typed.
  const query = typed.trim();
  // A `null` query stands for no search. It is also passed when there is no group, so the fallback
  // for the group never goes along with a real query.
  const {
    data: found = [],
    isSuccess,
    isPlaceholderData,
    isError,
  } = useMentionCandidates(searched ?? "", query && searched !== undefined ? query : null);
  // Placeholder data isn't the answer to the present query, so an empty list counts only once the
  // real answer is there. It looks at `found` rather than `candidates`: when the only hit is an
  // editor already, the line saying that nobody has that name would be untrue.
  const nobody = query !== "" && isSuccess && !isPlaceholderData && found.length === 0;
  // The organiser is left out as well as the editors. An event without `createdBy` puts
  // `undefined` in the list, which matches nobody's id.
  const taken = [event.createdBy, ...editors].map((person) => person?.id);
  const candidates = query ? found.filter(({ id }) => !taken.includes(id)).slice(0, MOST_CANDIDATES) : [];

  // Adding hands the search text and its setter to `sendTyped` along with the request; removing
  // has nothing to do with that text and sends directly. The invalidation comes after the request,
  // as a reading begun earlier could bring back the old editors, and a request that fails skips
  // it. `exact` keeps it to this one key, leaving longer keys that begin with it alone.
  const setEditor = (person: Person, isEditor: boolean) => {
    const write = async () => {
      const send = () => api.setEventEditor(event.id, person.id, isEditor);
      await (isEditor ? sendTyped(typed, setTyped, send) : send());
      await queryClient.invalidateQueries({ queryKey: eventKey(event.id), exact: true });
    };
    void submit("save", write, t.editorFailed);
  };
  return (
    <>
      <Section title={t.editors} footer={t.editorsHelp}>
        {editors.length === 0 && (
          <Row>
            <Label label={t.noEditors} />
          </Row>
        )}
        {editors.map((person) => (
          <Row key={person.id}>
            <Who person={person}>{person.name ?? unknown}</Who>
            <Pressable
              accessibilityRole="button"
              aria-label={t.removeEditor(person.name ?? unknown)}
              aria-disabled={busy}
              onPress={() => !busy && setEditor(person, false)}
              style={[styles.removal, busy && styles.dimmed]}
            >
              <Text style={[styles.remove, { color: theme.danger }]}>{t.remove}</Text>
            </Pressable>
          </Row>
        ))}
      </Section>
      {event.groups.length > 1 && (
        <Section title={t.searchIn}>
          {event.groups.map(({ id, name }) => (
            <ChoiceRow key={id} label={name} selected={id === searched} onPress={() => setChosenGroup(id)} />
          ))}
        </Section>
      )}
      <Section error={error ?? (isError ? t.editorFailed : null)}>
        <Row>
          <SearchIcon size={20} color={theme.muted} />
          <TextInput
            value={typed}
            onChangeText={setTyped}
            placeholder={t.searchMembers}
            aria-label={t.searchMembers}
            autoCorrect={false}
            style={[styles.input, { color: theme.text }]}
          />
          {busy && <ActivityIndicator color={theme.primary} aria-hidden />}
        </Row>
        {nobody && (
          <Row>
            <Label label={noMembersNamed(query)} />
          </Row>
        )}
        {candidates.map((person) => (
          <PressableRow
            key={person.id}
            accessibilityRole="button"
            aria-label={t.addEditor(person.name ?? unknown)}
            busy={busy}
            onPress={() => setEditor(person, true)}
          >
            <Who person={person}>{person.name ?? unknown}</Who>
            <Ionicons name="add-circle-outline" size={24} color={theme.primary} />
          </PressableRow>
        ))}
      </Section>
    </>
  );
}

/** The first group of the event of which the user is a member, where there is one. */
function usualGroup(
  { groups, discussionGroupId }: EventRecord,
  own: readonly OwnGroup[],
): number | undefined {
  // A membership with another status, or none at all, doesn't count.
  const isMember = ({ id, viewerMembership }: OwnGroup, groupId: number) =>
    id === groupId && viewerMembership?.status === "active";
  // The event's order decides, not that of the user's groups: for an event in 1, 2 and 3 and a
  // user active in 3 and 2, it is 2.
  const known = groups.find(({ id }) => own.some((group) => isMember(group, id)));
  // For somebody who is in none of the groups, the discussion group comes next, then the event's
  // first group.
  return known?.id ?? discussionGroupId ?? groups[0]?.id;
}

/**
 * Returns a fragment, so the avatar and the name are laid out by the row around them. The name
 * takes the free width and is cut to one line, which leaves room for the button or icon after it.
 */
function Who({ person, children }: { person: Person; children: ReactNode }) {
  const theme = useTheme();
  return (
    <>
      <Avatar user={person} size={32} />
      <Text numberOfLines={1} style={[styles.name, { color: theme.text }]}>
        {children}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  name: { flex: 1, fontSize: 16, fontWeight: "400" },
  removal: { minWidth: 44, minHeight: 44, alignItems: "flex-end", justifyContent: "center" },
  remove: { fontSize: 15, fontWeight: "500" },
  dimmed: { opacity: 0.5 },
  input: { flex: 1, minWidth: 0, minHeight: 28, fontSize: 16, fontWeight: "400" },
});
