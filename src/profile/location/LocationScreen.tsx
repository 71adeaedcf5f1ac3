/*
 * Lets the user search for an area and hands the chosen token to whoever asked for it. The request
 * lies in locationPick, outside React, and must be set before the screen opens: its value marks
 * the current choice, and its onPick gets the answer. Typing filters the hits, and a press on one
 * closes the screen and answers the request.
 */
import { useDeferredValue, useEffect, useState } from "react";
import { Keyboard } from "react-native";
import { Stack } from "expo-router";
import { searchMessages } from "@/groups/searchMessages";
import type { PlaceToken } from "@/session/records";
import { useShell } from "@/shell/useShell";
import { useCloseScreen } from "@/ui/headers/useCloseScreen";
import { LiveRegion } from "@/ui/LiveRegion";
import { Empty } from "@/ui/panels/Empty";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { FieldRow } from "@/ui/rows/FieldRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { useLocale, useT } from "@/ui/text/localisation";
import {
  locationLabel,
  locationTypeLabel,
  lookupLocation,
  searchLocations,
  type PlaceEntry,
} from "@/ui/text/places";
import { profileMessages } from "../profileMessages";
import { locationPick } from "./useLocationPicker";

const MOST_HITS = 30;

/** Where the user chooses an area: a region, a municipality or a postcode. */
export function LocationScreen() {
  const t = useT(profileMessages);
  const { noResults } = useT(searchMessages);
  const leave = useCloseScreen();
  const { dockSpace } = useShell();
  // Kept from the first render, because pick empties the request while the screen may still be
  // showing; read anew, the mark on the current choice would vanish.
  const [selected] = useState(() => locationPick.request?.value ?? null);
  const [text, setText] = useState("");
  // Lets the input show each letter at once while the search for hits may lag behind.
  const sought = useDeferredValue(text);
  const hits = searchLocations(sought, MOST_HITS);
  // Goes by the text itself and not the deferred one, so the current choice gives way with the
  // first letter typed.
  const chosen = text === "" ? lookupLocation(selected) : null;
  useEffect(() => () => Keyboard.dismiss(), []);

  // The request is taken out before anything else, so a second press finds null and onPick can't
  // run twice. Null as the token means that the choice is cleared.
  const pick = (token: PlaceToken | null) => {
    const { request } = locationPick;
    locationPick.request = null;
    leave();
    request?.onPick(token);
  };
  // A press on the area already chosen under its own title only leaves, without calling onPick.
  // The message that nothing was found needs a search that isn't blank.
  return (
    <ListScreen dockSpace={dockSpace}>
      <Stack.Screen options={{ title: t.location }} />
      <Section>
        <FieldRow
          label={t.search}
          labelHidden
          value={text}
          onChangeText={setText}
          placeholder={t.searchPlaceholder}
          autoFocus
          autoCorrect={false}
          returnKeyType="search"
        />
      </Section>
      {chosen && (
        <Section title={t.chosen}>
          <PlaceChoice place={chosen} selected onPress={leave} />
          <ButtonRow destructive label={t.clear} onPress={() => pick(null)} />
        </Section>
      )}
      <Section>
        {hits.map((place) => (
          <PlaceChoice
            key={place.token}
            place={place}
            selected={place.token === selected}
            onPress={() => pick(place.token)}
          />
        ))}
      </Section>
      <LiveRegion>{hits.length === 0 && !!sought.trim() && <Empty title={noResults(sought)} />}</LiveRegion>
    </ListScreen>
  );
}

interface ChoiceProps {
  place: PlaceEntry;
  selected: boolean;
  onPress: () => void;
}

/**
 * Falls back to the place's navn when there is no label for the language; the hint is simply left
 * out when its type has none.
 */
function PlaceChoice({ place, ...choice }: ChoiceProps) {
  const locale = useLocale();
  return (
    <ChoiceRow
      {...choice}
      label={locationLabel(place, locale) ?? place.navn}
      hint={locationTypeLabel(place.type, locale) ?? undefined}
    />
  );
}
