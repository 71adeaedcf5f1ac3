/*
 * Checks a filled-in event form, sends it as a new event or as a patch of an existing one, and
 * turns the outcome into what the user sees next. A press runs save: a reason from stopOf goes to
 * stop and ends it, otherwise the values go to the sender inside submit, and what comes back goes
 * to settle. An event that stands ends in finish, which drops the draft and leaves the form; a
 * failed part leaves the form open with an alert. Whether entry holds a record decides between the
 * two ways of sending.
 */
import { useRef, useState } from "react";
import { Keyboard } from "react-native";
import { showAlert } from "@/platform/alert";
import { useApi } from "@/session/api/ApiContext";
import { leavesOpen } from "@/session/api/mayHaveArrived";
import { pinProblem } from "@/session/api/pinProblem";
import type { LocalFile } from "@/session/api/records";
import { ArrivedBefore } from "@/session/api/sendOnce";
import { serverMessage } from "@/session/api/serverMessage";
import { useTellArrived } from "@/ui/forms/useTellElsewhere";
import { useSubmit } from "@/ui/forms/useSubmit";
import { useShell } from "@/shell/useShell";
import { commonMessages } from "@/ui/text/commonMessages";
import { formatCount } from "@/ui/text/counts";
import { useLocale, useT } from "@/ui/text/localisation";
import { showEventEverywhere } from "../cachedEvents";
import { eventEditMessages } from "../eventEditMessages";
import { eventMessages } from "../eventMessages";
import { inviteOnlyMessages } from "../inviteOnlyMessages";
import { MAX_INVITEES, parseInviteEmails } from "../invitees/inviteEmails";
import { unsentLists } from "../invitees/unsentLists";
import { markEventStale } from "../markEventStale";
import type { EventRecord } from "../records";
import { composeEnd } from "../times/eventEnd";
import { localToIso } from "../times/localTimes";
import { createEventSender, type SaveOutcome } from "./createEventSender";
import { eventFormMessages } from "./eventFormMessages";
import { fieldsOf } from "./model/body";
import { formDiffers } from "./model/differences";
import { patchOf, sentAnew } from "./model/patch";
import { asOffered, type OwnGroup, type PublicityState } from "./model/publicity";
import type { EventSection } from "./model/sections";
import { type Stop, stopOf } from "./model/stops";
import type { useEventForm } from "./useEventForm";
import { useTellListLeft } from "./useTellListLeft";

interface Options {
  entry: ReturnType<typeof useEventForm>;
  /**
   * The part of the form being edited; patchOf takes "info" where none is given.
   */
  section?: EventSection;
  /** Those who wait to be let in, as far as is known now. */
  pendingRequests: number;
  groups: readonly OwnGroup[];
  publicity: PublicityState;
  /**
   * Goes out with a new event only: the path that patches a record never passes it on.
   */
  cover: { file: LocalFile; groupId: number } | null;
  /** Shows what has to be put right. */
  onStop: (stop: Stop) => void;
  /** Leaves the form; `event` is what it has saved. */
  onSaved: (event: EventRecord) => void;
}

/** The press that saves the form: its checks, what it sends, and what is told of a failure. */
export function useEventSave({
  entry,
  section,
  pendingRequests,
  groups,
  publicity,
  cover,
  onStop,
  onSaved,
}: Options) {
  const api = useApi();
  const { openPath } = useShell();
  const t = useT(eventFormMessages);
  const shared = useT(eventMessages);
  const edit = useT(eventEditMessages);
  const list = useT(inviteOnlyMessages);
  const { cancel } = useT(commonMessages);
  const locale = useLocale();
  // Made once in the state initialiser, so whatever the sender keeps between presses survives
  // renders and a second try goes through the same one.
  const [sender] = useState(() => createEventSender(api, entry.unanswered, openPath));
  const { running, submit } = useSubmit();
  const tellArrived = useTellArrived();
  const tellListLeft = useTellListLeft();
  const [uploading, setUploading] = useState(false);
  const [tried, setTried] = useState(false);
  const [pinError, setPinError] = useState<string | null>(null);
  // The start that was last reported as lying in the past. A ref will do, because nothing on the
  // screen depends on it.
  const toldStart = useRef<string | null>(null);
  const { form, began, record, wasInviteOnly } = entry;
  const { inviteEmails, knownInvitees } = began;
  // The form as it stands, but with the list it began with. Comparing this with began tells
  // whether anything besides the list has changed.
  const withoutList = { ...form, inviteEmails, knownInvitees };

  const stop = (reason: Stop) => {
    // Kept for the next press: save hands it to stopOf, which can then see that this very start
    // was already reported. The reason still goes on to onStop below.
    if (reason === "startInPast") toldStart.current = form.startsAt;
    if (reason === "dateUnreadable") showAlert(t.dateUnreadable);
    else if (reason === "invalid") showAlert(list.fixInvalid);
    else if (reason === "tooMany") showAlert(list.tooMany(formatCount(MAX_INVITEES, locale)));
    else onStop(reason);
  };

  const finish = (event: EventRecord) => {
    // Where nothing was sent, this is the record that the form began with, and others may have changed it since.
    if (event !== record) showEventEverywhere(event);
    // The draft goes before onSaved leaves the form, so the saved values aren't left behind as a
    // draft.
    entry.dropDraft();
    void markEventStale(event.id);
    onSaved(event);
  };
  const settle = (outcome: SaveOutcome) => {
    // Three outcomes are possible: done, failed with the part that failed, or listLeft, where the
    // event was saved but its list wasn't.
    if ("done" in outcome) finish(outcome.done);
    else if ("failed" in outcome) {
      const { failed, error } = outcome;
      // This error is no ordinary failure, so no failure alert is shown; tellArrived gets a way to
      // run the whole save again, with the question about waiting requests still to be asked.
      if (error instanceof ArrivedBefore) return void tellArrived(error, async () => save(false));
      // Null for any other failure, which also clears a pin message left by an earlier try.
      const pin = failed === "event" ? pinProblem(error) : null;
      setPinError(pin);
      showAlert(pin ?? serverMessage(error, failed === "cover" ? shared.coverUploadFailed : t.saveFailed));
    } else if (record) {
      // The other fields have been saved, so the form begins anew with them and with the old list.
      // With a title and a list both changed, only the list still counts as a change afterwards.
      // The list just sent joins the known ones: [[a]] becomes [[a], [a, b]] when a and b were
      // sent.
      entry.beginAnew(outcome.listLeft, withoutList);
      // The list may have arrived without an answer.
      entry.change(({ knownInvitees: [first = [], ...others] }) => ({
        knownInvitees: [first, ...others, parseInviteEmails(form.inviteEmails ?? "").valid],
      }));
      showAlert(list.listAfterCreateFailed);
    } else {
      // The new event exists, so the form closes even though its list is missing. The typed text
      // is kept under the event's id; null or an empty text keeps nothing.
      finish(outcome.listLeft);
      if (form.inviteEmails) unsentLists.set(outcome.listLeft.id, form.inviteEmails);
      showAlert(edit.listNotSaved);
    }
  };

  // With endsInvitations true the question about those waiting is skipped; only the confirming
  // button of that alert passes it. As a function declaration it can be called from settle above.
  function save(endsInvitations: boolean) {
    const { inviteOnly, inviteEmails: typed } = form;
    const parsed = typed === null ? null : parseInviteEmails(typed);
    // While the event isn't by invitation the typed list is left out of the checks, so a fault in
    // it can't stop the save.
    const invited = inviteOnly ? parsed : null;
    const reason = stopOf(form, { section, toldStart: toldStart.current, invitees: invited });
    if (reason) return stop(reason);

    // Nothing can be filled in until the save has ended: the form may close then.
    Keyboard.dismiss();
    const sent = asOffered(form, publicity, record);
    const end = composeEnd(form.startsAt, form);
    const times = { startsAt: localToIso(form.startsAt) ?? "", endsAt: end ? localToIso(end) : null };
    // A function, because the id of an uploaded cover isn't known until the sender has uploaded
    // it; a patch calls it without one.
    const fieldsWith = (coverUploadId?: number) => fieldsOf(sent, publicity, times, coverUploadId);
    if (!record) {
      setTried(true);
      const told = {
        onUploading: setUploading,
        onCreated: entry.dropDraft,
        onListLeft: (earlier: EventRecord) => tellListLeft(earlier, typed),
      };
      const emails = parsed?.valid ?? null;
      // Three cases are kept apart: an untouched list gives { emails: null }, a typed text without
      // a valid address gives null, and one with addresses gives { emails } holding them.
      const wanted = { cover, fieldsWith, invitees: emails?.length === 0 ? null : { emails } };
      // settle belongs to the submitted promise, so saving stays true until the outcome has been
      // dealt with.
      const create = () => sender.create({ ...wanted, ...told }).then(settle);
      return void submit("save", create, t.saveFailed);
    }
    const body = fieldsWith();
    // Fields from an earlier unanswered patch come first and the present changes are laid over
    // them, so the newer value wins where both have a field. If only the list has changed,
    // formDiffers is false and the second spread adds nothing.
    const patch = {
      ...sentAnew(body, entry.sent),
      ...(formDiffers(withoutList, began) &&
        patchOf(body, sent, publicity, record, groups, section ?? "info")),
    };
    // Asked only when this patch turns invitations off; a patch without inviteOnly has undefined
    // there and passes. Confirming runs save again from the top.
    if (patch.inviteOnly === false && pendingRequests > 0 && !endsInvitations) {
      showAlert(list.inviteOffTitle, list.inviteOffBody(pendingRequests), [
        { text: cancel, style: "cancel" },
        { text: list.inviteOffConfirm, onPress: () => save(true) },
      ]);
      return;
    }
    // A new list begins with somebody on it; a saved one can be emptied.
    const invitees =
      invited && (wasInviteOnly || form.knownInvitees.length > 0 || invited.valid.length > 0)
        ? { emails: invited.valid, known: form.knownInvitees }
        : null;
    const update = async () => {
      const outcome = await sender.update(record, patch, invitees, entry.sent);
      // The patch may have arrived although no answer came. Noting it lets sentAnew take its
      // fields into account at the next press, even if the user has put them back meanwhile.
      if ("failed" in outcome && leavesOpen(outcome.error)) entry.noteSent(patch);
      settle(outcome);
    };
    void submit("save", update, t.saveFailed);
  }

  return {
    // Wrapped so that a press can't pass an argument that would skip the question.
    save: () => save(false),
    saving: running !== null,
    uploading,
    /** The user wants a new event to be made as it stands: they would lose it, although they have changed nothing. */
    tried,
    /** What the server says of the pin. */
    pinError,
    // Otherwise the message stays until another failure replaces or clears it.
    forgetPinError: () => setPinError(null),
  };
}
