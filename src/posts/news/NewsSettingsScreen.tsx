/*
 * Lets the user choose the municipalities and outlets that news comes from. The screen reads the
 * saved preferences and passes them down, to `Kommuner` for adding and removing places and to
 * `Outlets` for turning outlets on and off. There is no button for saving: each press hands one
 * small change to the save hook, and the rows follow the preferences, not a draft of their own.
 */
import { Stack } from "expo-router";
import { useState } from "react";
import type { NewsSource } from "@/posts/records";
import type { PlaceToken } from "@/session/records";
import { useShell } from "@/shell/useShell";
import { CheckRow } from "@/ui/rows/CheckRow";
import { FieldRow } from "@/ui/rows/FieldRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { useT } from "@/ui/text/localisation";
import { Loader } from "@/ui/waiting/Loader";
import { findKommuner } from "./findKommuner";
import { newsMessages } from "./newsMessages";
import { withKommune, withOutlet } from "./savePrefs";
import { useKommuneName, useNewsPrefs, useNewsSources, useSaveNewsPrefs } from "./queries";

/** Whose news the user gets: municipalities and outlets. */
export function NewsSettingsScreen() {
  const t = useT(newsMessages);
  const { dockSpace } = useShell();
  // The data is tested before the error, so preferences already at hand stay on screen when a
  // later read fails.
  const { data: prefs, isError } = useNewsPrefs();
  return (
    <>
      <Stack.Screen options={{ title: t.tabNews }} />
      <ListScreen dockSpace={dockSpace}>
        {prefs ? (
          <>
            <Kommuner chosen={prefs.kommuner} />
            <Outlets muted={prefs.mutedSourceIds} />
          </>
        ) : isError ? (
          <Section footer={t.failed} />
        ) : (
          <Loader label={t.loading} />
        )}
      </ListScreen>
    </>
  );
}

/**
 * Two lists: the chosen municipalities, where a press removes one, and the matches of the search,
 * where a press adds one.
 */
function Kommuner({ chosen }: { chosen: readonly PlaceToken[] }) {
  const t = useT(newsMessages);
  const nameOf = useKommuneName();
  const save = useSaveNewsPrefs();
  // The typed text is the one thing kept here. It filters the matches at each render and isn't
  // saved.
  const [typed, setTyped] = useState("");
  return (
    <>
      <Section title={t.myKommuner} footer={chosen.length > 0 ? t.myKommunerFooter : t.noKommuner}>
        {chosen.map((token) => (
          <CheckRow
            key={token}
            label={nameOf(token)}
            checked
            onPress={() => save(withKommune(token, false))}
          />
        ))}
      </Section>
      <Section title={t.addKommune}>
        <FieldRow
          label={t.search}
          placeholder={t.searchPlaceholder}
          value={typed}
          onChangeText={setTyped}
          autoCorrect={false}
          returnKeyType="search"
        />
        {findKommuner(typed, chosen, nameOf).map((token) => (
          <CheckRow
            key={token}
            label={nameOf(token)}
            checked={false}
            onPress={() => {
              // Clearing the field right after the save makes it ready for another search, without
              // waiting for the answer.
              save(withKommune(token, true));
              setTyped("");
            }}
          />
        ))}
      </Section>
    </>
  );
}

/**
 * The preferences list the outlets that are turned off, so the switches show the opposite. With
 * `muted` as ["a"], outlet "a" is off and "b" is on, and an outlet that isn't listed starts as on.
 */
function Outlets({ muted }: { muted: readonly string[] }) {
  const t = useT(newsMessages);
  const save = useSaveNewsPrefs();
  // Until the outlets are known the sections stand without rows. If they can't be read, the footer
  // of the last section says so.
  const { data: sources = [], isError } = useNewsSources();
  const press = sources.filter(({ kind }) => kind === "press");
  // Shared by the three sections, so that press and police outlets are muted in the same way.
  const rowsOf = (outlets: readonly NewsSource[]) =>
    outlets.map(({ id, name }) => (
      <SwitchRow
        key={id}
        label={name}
        value={!muted.includes(id)}
        onChange={(on) => save(withOutlet(id, on))}
      />
    ));
  return (
    <>
      <Section title={t.nationalPress}>
        {rowsOf(press.filter(({ coverage }) => coverage === "national"))}
      </Section>
      <Section title={t.localPress}>{rowsOf(press.filter(({ coverage }) => coverage === "local"))}</Section>
      <Section title={t.police} footer={isError ? t.failed : t.outletsFooter}>
        {rowsOf(sources.filter(({ kind }) => kind === "police"))}
      </Section>
    </>
  );
}
