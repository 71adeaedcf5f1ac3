import type { Ref } from "react";
import type { TextInput } from "react-native";
import { PinRow } from "@/shell/placePicker/PinRow";
import { samePoint } from "@/shell/placePicker/samePoint";
import { FieldRow } from "@/ui/rows/FieldRow";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { eventEditMessages } from "../../eventEditMessages";
import { eventFormMessages } from "../eventFormMessages";
import type { SectionProps } from "./section";

interface Props extends SectionProps<"location" | "locationUrl" | "point"> {
  linkRef: Ref<TextInput>;
  isLinkWrong: boolean;
  /** What the server has said of the pin. */
  pinError: string | null;
  onPin: () => void;
}

/** Where the event is: in words, as a link, and on the map. */
export function PlaceSection({ form, change, linkRef, isLinkWrong, pinError, onPin }: Props) {
  const t = useT(eventFormMessages);
  const { locationUrlInvalid } = useT(eventEditMessages);
  return (
    <>
      <Section>
        <FieldRow
          label={t.locationLabel}
          placeholder={t.locationPlaceholder}
          value={form.location}
          onChangeText={(location) => change({ location })}
        />
        <FieldRow
          ref={linkRef}
          label={t.locationUrlLabel}
          placeholder="https://"
          value={form.locationUrl}
          onChangeText={(locationUrl) => change({ locationUrl })}
          keyboardType="url"
          autoCapitalize="none"
          autoCorrect={false}
          error={isLinkWrong ? locationUrlInvalid : undefined}
        />
      </Section>
      <Section error={pinError}>
        <PinRow
          point={form.point}
          onPick={(point, address) => {
            onPin();
            // The map has no address for every point, and that of another point would be wrong.
            change((now) => ({
              point,
              address: address ?? (samePoint(point, now.point) ? now.address : null),
            }));
          }}
        />
      </Section>
    </>
  );
}
