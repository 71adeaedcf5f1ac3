/*
 * Shows the group's place as one pressable row and lets the user change it through the place
 * picker. The row reads both the place and the last refusal from the answer store, and a pick is
 * written back there, so the store stands between the picker and what the row shows. A refusal
 * appears as an error line under the row.
 */
import type { ReactNode } from "react";
import { usePlacePicker } from "@/shell/placePicker/mapPickers";
import { usePlaceText } from "@/shell/placePicker/usePlaceText";
import { ErrorLine } from "@/ui/ErrorLine";
import { Ionicons } from "@/ui/icons/Ionicons";
import { PressableRow } from "@/ui/rows/Row";
import { useStorePart } from "@/ui/store";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import type { AnswerStore } from "../answers";
import { Field, FIELD_LINES } from "../parts/Field";
import { RowBox } from "../parts/RowBox";
import { createGroupMessages } from "../texts/createGroupMessages";
import { placeStepMessages } from "../texts/placeStepMessages";

export function PlaceBlock({ answers, help }: { answers: AnswerStore; help?: ReactNode }) {
  const t = useT(createGroupMessages);
  const { placePlaceholder } = useT(placeStepMessages);
  const theme = useTheme();
  const place = useStorePart(answers, (now) => now.place);
  const refusal = useStorePart(answers, (now) => now.pinRefused);
  // Null when there is no text to show. The row then falls back to the placeholder in its own
  // colour, and its spoken label is the field's name alone.
  const placeText = usePlaceText(place);
  const openPicker = usePlacePicker();
  // Place and refusal change in one call. The refusal was given to the earlier pin, so without the
  // null the old message would stay under the newly picked place.
  const choose = () => openPicker(place, (picked) => answers.change({ place: picked, pinRefused: null }));
  return (
    <Field label={t.location} help={help}>
      <RowBox>
        <PressableRow
          accessibilityRole="button"
          aria-label={placeText === null ? t.location : `${t.location}, ${placeText}`}
          onPress={choose}
        >
          <Text
            numberOfLines={1}
            style={{
              flex: 1,
              color: placeText === null ? theme.placeholder : theme.text,
              fontSize: 16,
              fontWeight: "400",
            }}
          >
            {placeText ?? placePlaceholder}
          </Text>
          <Ionicons name="chevron-forward" size={18} color={theme.subtle} />
        </PressableRow>
      </RowBox>
      <ErrorLine text={refusal} gap={FIELD_LINES} />
    </Field>
  );
}
