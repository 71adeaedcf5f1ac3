import { useState } from "react";
import type { Person } from "@/session/records";
import { useLocale, useT } from "@/ui/text/localisation";
import { inviteOnlyMessages } from "../inviteOnlyMessages";
import { DeclineSheet } from "./DeclineSheet";
import { decisionErrorText, useDecideAttendance } from "./useDecideAttendance";

interface Props {
  eventId: number;
  /** The sheet is open while there is somebody to remove. */
  user: Person | null;
  onClose: () => void;
}

/** Takes somebody off the list of those who come. */
export function RemoveAttendeeSheet({ eventId, user, onClose }: Props) {
  const t = useT(inviteOnlyMessages);
  const locale = useLocale();
  const decide = useDecideAttendance(eventId);
  const [busy, setBusy] = useState(false);
  const [failure, setFailure] = useState<{ user: Person; text: string } | null>(null);

  const remove = async (removed: Person, message: string) => {
    setBusy(true);
    setFailure(null);
    await decide({ userIds: [removed.id], decision: "decline", message }).then(onClose, (error: unknown) =>
      setFailure({ user: removed, text: decisionErrorText(error, locale) }),
    );
    setBusy(false);
  };
  return (
    <DeclineSheet
      open={user !== null}
      count={1}
      title={t.removeTitle(user?.name ?? "")}
      description={t.removeBody}
      confirmLabel={t.remove}
      busy={busy}
      error={failure && failure.user === user ? failure.text : null}
      onCancel={onClose}
      onConfirm={(message) => user && void remove(user, message)}
    />
  );
}
