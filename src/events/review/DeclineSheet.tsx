/*
 * Shows a sheet that takes a message before people are declined. The outer component mounts the
 * form only while the sheet is open; the form keeps the typed text and hands it to `onConfirm`.
 * Sending, the busy state and the error belong to the caller, which also closes the sheet by
 * changing `open`.
 */
import { useState } from "react";
import { Sheet } from "@/ui/sheets/Sheet";
import { useT } from "@/ui/text/localisation";
import { NOTE_MAX } from "../attend/attendance";
import { inviteOnlyMessages } from "../inviteOnlyMessages";
import { NoteField } from "../NoteField";
import { SheetButtons, SheetForm } from "@/ui/sheets/SheetForm";

interface FormProps {
  /** How many people are declined. */
  count: number;
  /**
   * Left out, the title is built from `count` and the confirm label falls back to the plain
   * decline text. The description has no fallback.
   */
  title?: string;
  description?: string;
  confirmLabel?: string;
  busy: boolean;
  error: string | null;
  onCancel: () => void;
  onConfirm: (message: string) => void;
}

/** Declines people, with a few words from the organisers if they like. */
export function DeclineSheet({ open, ...form }: FormProps & { open: boolean }) {
  return (
    <Sheet open={open} onClose={form.onCancel} locked={form.busy} holdsText maxHeightRatio={0.85}>
      {/* Each opening begins with an empty message. */}
      {open && <DeclineForm {...form} />}
    </Sheet>
  );
}

function DeclineForm({ count, busy, onCancel, onConfirm, ...texts }: FormProps) {
  const t = useT(inviteOnlyMessages);
  // An untouched field is confirmed as an empty string; the form neither blocks nor trims it.
  const [message, setMessage] = useState("");
  // `length` counts UTF-16 units, so a single emoji can use up two or more.
  const length = t.charCount(message.length, NOTE_MAX);
  return (
    <SheetForm
      title={texts.title ?? t.declineTitle(count)}
      description={texts.description}
      error={texts.error}
      buttons={
        <SheetButtons
          destructive
          label={busy ? t.declining : (texts.confirmLabel ?? t.decline)}
          busy={busy}
          held
          onConfirm={() => onConfirm(message)}
          onCancel={onCancel}
        />
      }
    >
      <NoteField
        label={t.declineMessage}
        hint={`${t.declineMessageHelp} ${length}`}
        note={message}
        onChange={setMessage}
        locked={busy}
        help={t.declineMessageHelp}
        count={length}
      />
    </SheetForm>
  );
}
