/*
 * Turns a half-filled form into JSON and back. On the way out the picture is removed and an
 * untouched form becomes an empty text. On the way in nothing is believed as it stands: each value
 * has to pass its test in KEPT, and the starting values fill in for the rest.
 */
import { PRIVACY_LEVELS } from "@/admin/settings/privacyLevels";
import { TOGGLEABLE_TABS } from "@/admin/settings/tabs/toggleableTabs";
import type { MapPoint } from "@/session/records";
import type { GroupPlace } from "@/shell/placePicker/pinPicks";
import {
  isNumber,
  isOn,
  isText,
  listOf,
  oneOf,
  orNull,
  recordOf,
  withFitting,
  type Tests,
} from "@/ui/forms/draftValues";
import { isBegun, NO_ANSWERS, type CreateAnswers } from "./answers";
import type { RuleDraft } from "./model/createGroupBody";
import type { GroupCreateFields } from "./model/groupFields";
import { KIND_CHOICES } from "./model/groupKinds";
import { stepOf } from "./model/wizardSteps";
import type { Mode } from "./start/StartCards";

/** A form as it stands: what is entered, and where in it the user is. */
export interface FormState {
  answers: CreateAnswers;
  /**
   * Null as long as neither way through the form is chosen.
   */
  mode: Mode | null;
  /**
   * Counts from 1.
   */
  step: number;
}

/** What is kept of a group that isn't made yet; empty when there is nothing to keep. */
export function draftJson({ answers, mode, step }: FormState): string {
  // The server doesn't keep a picture for long that belongs to nothing.
  const written = { ...answers, cover: null, coverUploading: null };
  // Judged after the picture is emptied, so a form with nothing but a cover gives the empty text.
  // nameError and pinRefused may be written along, but they have no test in KEPT and don't come
  // back.
  return isBegun(written) ? JSON.stringify({ ...written, mode, step }) : "";
}

/**
 * With null for a draft this gives an untouched form: NO_ANSWERS, no mode and step 1.
 */
export function fromDraft(draft: Record<string, unknown> | null): FormState {
  const { mode, step, ...answers } = withFitting({ ...NO_ANSWERS, mode: null, step: 1 }, draft ?? {}, KEPT);
  return { answers, mode, step };
}

/**
 * The parts of a form that may come back. A new field of CreateAnswers belongs here by itself
 * unless it is named among the omitted ones.
 */
type Kept = Omit<CreateAnswers, "cover" | "coverUploading" | "nameError" | "pinRefused"> &
  Pick<FormState, "mode" | "step">;

const KEPT: Tests<Kept> = {
  fields: recordOf<GroupCreateFields>({
    privacyLevel: oneOf(PRIVACY_LEVELS),
    requiresApproval: isOn,
    chat: isOn,
    hiddenTabs: listOf(oneOf(TOGGLEABLE_TABS)),
    documentsWhoCanUpload: oneOf(["members", "moderators_only"]),
    emojis: isOn,
    emojisWhoCanAdd: oneOf(["members", "admins_only"]),
    anonymousPosts: isOn,
    publicPosts: isOn,
    subGroups: listOf(isText),
  }),
  kind: orNull(oneOf(KIND_CHOICES)),
  name: isText,
  about: isText,
  place: recordOf<GroupPlace>({
    baseLocation: orNull(isText),
    point: orNull(recordOf<MapPoint>({ lat: isNumber, lng: isNumber })),
    address: orNull(isText),
  }),
  rules: listOf(recordOf<RuleDraft>({ title: isText, body: isText })),
  questions: listOf(isText),
  subGroupSeen: isOn,
  mode: orNull(oneOf<Mode>(["quick", "guided"])),
  // The upper end is the number of the review step, so it moves along when the wizard gets more or
  // fewer steps. A stored 8 is past it in the test, and the form opens at step 1.
  step: (value): value is number => isNumber(value) && value >= 1 && value <= stepOf("review"),
};
