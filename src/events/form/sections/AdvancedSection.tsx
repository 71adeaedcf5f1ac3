/*
 * Shows a foldable part of the form with the switch for invitation only, the request question and
 * the list of those invited. What is typed lives in the form and goes up through `change`; the
 * component itself remembers just whether it is unfolded. The list has two shapes: without an
 * `event` it is a plain field, and with one it is a manager that works on the event's id and
 * appears only for those who may manage attendance.
 */
import { useDeferredValue, useState } from "react";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { FieldRow } from "@/ui/rows/FieldRow";
import { Section } from "@/ui/rows/Section";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { useT } from "@/ui/text/localisation";
import { inviteOnlyMessages } from "../../inviteOnlyMessages";
import { EventInviteListManager } from "../../invitees/EventInviteListManager";
import { parseInviteEmails } from "../../invitees/inviteEmails";
import { InviteListInput } from "../../invitees/InviteListInput";
import type { EventRecord } from "../../records";
import { REQUEST_QUESTION_MAX } from "../model/formState";
import type { SectionProps } from "./section";

interface Props extends SectionProps<"inviteOnly" | "requestQuestion" | "inviteEmails" | "knownInvitees"> {
  /** An event that is saved as one by invitation: its list can also be saved by itself. */
  event: EventRecord | undefined;
}

/** Whether people come by invitation only, and who is invited. */
export function AdvancedSection({ form, change, event }: Props) {
  const t = useT(inviteOnlyMessages);
  // The form's value counts on the first render alone: a form by invitation starts unfolded, and
  // after that the fold is the user's. Folding hides the fields but keeps their contents, which
  // are in the form.
  const [open, setOpen] = useState(form.inviteOnly);
  return (
    <>
      <Section>
        <ButtonRow
          icon={open ? "chevron-down" : "chevron-forward"}
          label={t.advanced}
          expanded={open}
          onPress={() => setOpen(!open)}
        />
        {open && (
          <SwitchRow
            label={t.inviteOnly}
            hint={t.inviteOnlyHelp}
            value={form.inviteOnly}
            onChange={(inviteOnly) => change({ inviteOnly })}
          />
        )}
        {open && form.inviteOnly && (
          <FieldRow
            label={t.requestQuestionLabel}
            hint={t.requestQuestionHelp}
            value={form.requestQuestion}
            onChangeText={(requestQuestion) => change({ requestQuestion })}
            maxLength={REQUEST_QUESTION_MAX}
            multiline
          />
        )}
      </Section>
      {open && form.inviteOnly && !event && <NewList form={form} change={change} />}
      {open && form.inviteOnly && event?.can.manageAttendance === true && (
        <EventInviteListManager
          eventId={event.id}
          typed={form.inviteEmails}
          known={form.knownInvitees}
          onType={(inviteEmails, knownInvitees) => change({ inviteEmails, knownInvitees })}
        />
      )}
    </>
  );
}

/** The list goes out with the event. */
function NewList({ form: { inviteEmails }, change }: SectionProps<"inviteEmails">) {
  const text = inviteEmails ?? "";
  // The field shows `text` at once, while the list read from it may lag behind: during fast typing
  // `parsed` can still belong to an earlier text.
  const read = useDeferredValue(text);
  return (
    <Section>
      <InviteListInput
        value={text}
        onChange={(typed) => change({ inviteEmails: typed })}
        parsed={parseInviteEmails(read)}
      />
    </Section>
  );
}
