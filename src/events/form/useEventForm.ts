import { useEffect, useState } from "react";
import { mentionLabels } from "@/compose/text/mentions";
import { fieldOf } from "@/compose/text/useRichField";
import { type FormDraftOptions, useFormDraft } from "@/ui/forms/useFormDraft";
import { parseInviteEmails } from "../invitees/inviteEmails";
import { unsentLists } from "../invitees/unsentLists";
import type { EventRecord } from "../records";
import { formDiffers } from "./model/differences";
import { draftJson, withDraft } from "./model/drafts";
import { type Filling, withChange, withGroupsKnown } from "./model/filling";
import { type EventFormState, initialForm } from "./model/formState";
import type { EventDraft } from "./model/linkDraft";
import type { OwnGroup } from "./model/publicity";
import type { EventPatch, EventSection } from "./model/sections";

export interface EventFormStart {
  /** The event that is edited; a new one is made without it. */
  editEvent?: EventRecord;
  /** The part of the event that is edited; a new one is filled in whole. */
  section?: EventSection;
  /** What a link fills in. */
  draft?: EventDraft;
  defaultGroupId?: number;
}

/** Changes some fields, or makes new ones of those that stand. */
export type ChangeForm = (
  change: Partial<EventFormState> | ((form: EventFormState) => Partial<EventFormState>),
) => void;

/** What stands in the form of an event. A new one that isn't finished is there again the next time. */
export function useEventForm(start: EventFormStart, groups: readonly OwnGroup[], options: FormDraftOptions) {
  const isNew = start.editEvent === undefined;
  const draftKey = draftKeyOf(start);
  const draft = useFormDraft(draftKey, options);
  const listedId = start.section === "info" ? start.editEvent?.id : undefined;
  const [filling, setFilling] = useState(() => {
    const restored = draft.restored && { ...draft.restored, inviteEmails: unsentLists.get(draftKey ?? "") };
    return fill(start, restored ?? unsentList(listedId));
  });
  useEffect(() => {
    // From now on the form has it.
    if (listedId !== undefined) unsentLists.delete(listedId);
  }, [listedId]);
  const settled = isNew ? withGroupsKnown(filling, groups) : filling;
  if (settled !== filling) setFilling(settled);

  /** What a save is compared with: later readings may hold what somebody else has changed meanwhile. */
  const [record, setRecord] = useState(start.editEvent);
  const [wasInviteOnly] = useState(start.editEvent?.inviteOnly === true);

  const { form, began, choseGroup } = settled;
  /** What was sent of an event that stands and may have arrived without an answer: it isn't what `record` says. */
  const [sent, setSent] = useState<EventPatch>({});
  const changed = formDiffers(form, began) || Object.keys(sent).length > 0;
  const { keep } = draft;
  useEffect(() => {
    keep(changed ? draftJson(form) : "");
    // Together, or the draft of one tab would get the list of another.
    if (draftKey !== null) unsentLists.set(draftKey, form.inviteEmails ?? "");
  }, [form, changed, keep, draftKey]);

  const change: ChangeForm = (wanted) =>
    setFilling((now) => withChange(now, typeof wanted === "function" ? wanted(now.form) : wanted, groups));
  return {
    form,
    began,
    record,
    wasInviteOnly,
    changed,
    sent,
    noteSent: (patch: EventPatch) => setSent((before) => ({ ...before, ...patch })),
    choseGroup: choseGroup === true,
    change,
    unanswered: draft.unanswered,
    dropDraft: () => {
      // What another tab says may be the draft from now on, and has a list of its own.
      if (draftKey !== null) unsentLists.delete(draftKey);
      draft.drop();
    },
    /** The server has these values now: only later ones are changes. */
    beginAnew: (event: EventRecord, saved: EventFormState) => {
      setRecord(event);
      setSent({});
      setFilling((now) => ({ ...now, began: saved }));
    },
  };
}

/** Only a new event has a draft, and none that a link has filled in. */
export function draftKeyOf({ editEvent, draft, defaultGroupId: group }: EventFormStart): string | null {
  if (editEvent || draft) return null;
  return group === undefined ? "event:new" : `event:new:${group}`;
}

/** What is left of making the event that is edited now. */
function unsentList(eventId: number | undefined): Partial<EventFormState> | null {
  const inviteEmails = eventId !== undefined && unsentLists.get(eventId);
  // It may have arrived without an answer.
  return inviteEmails ? { inviteEmails, knownInvitees: [[], parseInviteEmails(inviteEmails).valid] } : null;
}

function fill(start: EventFormStart, restored: Record<string, unknown> | null): Filling {
  const rich = (markdown?: string | null, html?: string | null) =>
    fieldOf(markdown ?? "", mentionLabels(html));
  const began = initialForm({ ...start, rich });
  return {
    began,
    form: restored ? withDraft(began, restored) : began,
    choseGroup: null,
    pinFollows: !start.editEvent && !restored,
  };
}
