/*
 * Removes one attendee by sending a decline for them, through the decline sheet with texts of its
 * own. The parent holds the person: a non-null `user` opens the sheet, and `onClose` has to set it
 * back to null. That is called after success or on cancelling, while a failure leaves the sheet
 * open with its error.
 */
import type { Person } from "@/session/records";
import { useSubmit } from "@/ui/forms/useSubmit";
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
  const { running, error, setError, submit } = useSubmit();

  // The person is passed in, so the request keeps to whoever was confirmed even if the `user` prop
  // changes meanwhile.
  const remove = (removed: Person, message: string) => {
    const send = () => decide({ userIds: [removed.id], decision: "decline", message }).then(onClose);
    void submit("save", send, (reason) => decisionErrorText(reason, locale), message);
  };
  return (
    <DeclineSheet
      open={user !== null}
      count={1}
      title={t.removeTitle(user?.name ?? "")}
      description={t.removeBody}
      confirmLabel={t.remove}
      busy={running !== null}
      error={error}
      onCancel={() => {
        // The error is kept outside the form, which starts afresh at each opening, so without this
        // the next person's sheet could open with it.
        setError(null);
        onClose();
      }}
      onConfirm={(message) => user && remove(user, message)}
    />
  );
}
