/*
 * Shows the pieces of the event form inside a demo api: two time rows that open a sheet, a box for
 * pasted invitations, and the manager of an existing event's list. The page holds the values and
 * passes changes back down, so each piece can be operated.
 */
import { useState } from "react";
import { View } from "react-native";
import { EventInviteListManager } from "@/events/invitees/EventInviteListManager";
import { parseInviteEmails } from "@/events/invitees/inviteEmails";
import { InviteListInput } from "@/events/invitees/InviteListInput";
import { DateTimeSheet } from "@/events/times/DateTimeSheet";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { DemoApi } from "../DemoApi";

export const title = "Event form";

/**
 * Mixes the forms a pasted list can take: semicolons, commas and line breaks as separators, a
 * quoted name containing a comma, a domain without a dot, a non-ASCII letter, and one address
 * twice.
 */
const PASTED = `Lone Berg <lone@kavro.example>; "Krogh, Emil" <emil@kavro.example>
peter@kavro, søren@kavro.example
lone@kavro.example`;

/** What the form of an event is made of: its sheet for times, and the list of those invited. */
export function Page() {
  const [text, setText] = useState(PASTED);
  // Both fields are spread into the manager as props and replaced together by onType.
  const [list, setList] = useState<{ typed: string | null; known: string[][] }>({ typed: null, known: [] });
  return (
    <DemoApi>
      <View>
        <Section title="Tid">
          <TimeRow label="Start" mode="datetime" initial="2026-05-01T18:07" />
          <TimeRow label="Slut" mode="time" initial="" />
        </Section>
        <Section title="Ny liste">
          <InviteListInput value={text} onChange={setText} parsed={parseInviteEmails(text)} />
        </Section>
        <EventInviteListManager
          eventId={509}
          {...list}
          onType={(typed, known) => setList({ typed, known })}
        />
      </View>
    </DemoApi>
  );
}

/**
 * Each row owns its value and its sheet. An empty initial value shows the unset state.
 */
function TimeRow({ label, mode, initial }: { label: string; mode: "datetime" | "time"; initial: string }) {
  const [value, setValue] = useState(initial);
  const [open, setOpen] = useState(false);
  return (
    <>
      <NavRow label={label} value={value} onPress={() => setOpen(true)} />
      <DateTimeSheet
        open={open}
        mode={mode}
        value={value}
        title={label}
        clearable
        near={{ day: "2026-05-01", hour: 19 }}
        onClose={() => setOpen(false)}
        onPick={setValue}
      />
    </>
  );
}
