/*
 * Sets the form's `hostGroupId`: `null` for the person, or the id of a group. `organizerChoices`
 * works out from the form and the groups which rows are offered, which one is selected and whether
 * the choice is locked. When it is locked, the rows are disabled and one more selected row stands
 * for the present host.
 */
import { useSelfId } from "@/session/useSelfId";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import type { EventRecord } from "../../records";
import { eventOrganizerMessages } from "../eventOrganizerMessages";
import { organizerChoices } from "../model/groupChoices";
import type { OwnGroup } from "../model/publicity";
import type { SectionProps } from "./section";

interface Props extends SectionProps<"groupIds" | "hostGroupId"> {
  groups: readonly OwnGroup[];
  /** As it is saved; none for a new event. */
  event: EventRecord | undefined;
}

/** Who stands as the organiser: the person who made the event, or a group that the user runs. */
export function OrganizerSection({ form, change, groups, event }: Props) {
  const t = useT(eventOrganizerMessages);
  const selfId = useSelfId();
  const choices = organizerChoices(form, groups);
  // Without choices the whole section is left out, heading included.
  if (!choices) return null;
  const { adminOf, locked, shown } = choices;
  // A new event has no maker yet and counts as the user's own. On somebody else's event the first
  // row bears that person's name.
  const isOwn = !event || event.createdBy?.id === selfId;
  // Gives the locked row its name, and only while its id is still the one in the form.
  const saved = event?.hostGroup;
  return (
    <Section title={t.organizer} footer={locked ? t.organizerLocked : t.organizerHelp}>
      <ChoiceRow
        label={isOwn ? t.me : (event.createdBy?.name ?? t.noGroup)}
        selected={shown === null}
        disabled={locked}
        onPress={() => change({ hostGroupId: null })}
      />
      {adminOf.map(({ id, name }) => (
        <ChoiceRow
          key={id}
          label={name}
          selected={id === shown}
          disabled={locked}
          onPress={() => change({ hostGroupId: id })}
        />
      ))}
      {locked && (
        <ChoiceRow
          label={saved?.id === form.hostGroupId ? saved.name : ""}
          selected
          disabled
          onPress={() => {}}
        />
      )}
    </Section>
  );
}
