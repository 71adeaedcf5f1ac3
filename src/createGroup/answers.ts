import type { LocalFile } from "@/session/api/records";
import type { GroupPlace } from "@/shell/placePicker/pinPicks";
import { sameValue } from "@/ui/forms/sameValue";
import { createStore, type Store } from "@/ui/store";
import type { RuleDraft } from "./model/createGroupBody";
import { CREATE_DEFAULTS, type GroupCreateFields } from "./model/groupFields";
import type { Kind } from "./model/groupKinds";

/** Everything that is entered for a new group. Both ways of creating one write here, so nothing is lost between them. */
export interface CreateAnswers {
  fields: GroupCreateFields;
  kind: Kind | null;
  name: string;
  /** It was tried without a name. */
  nameError: boolean;
  about: string;
  place: GroupPlace;
  /** What the server says against the pin on the map. */
  pinRefused: string | null;
  cover: { id: number; url: string; file: LocalFile } | null;
  /** Another picture is being chosen, or is on its way: its address on the phone, once it has been cut. */
  coverUploading: { picture: string | null } | null;
  rules: readonly RuleDraft[];
  questions: readonly string[];
  /** There has been a row for a sub-group. From then on the quick form has a place for them. */
  subGroupSeen: boolean;
}

export const NO_ANSWERS: CreateAnswers = {
  fields: CREATE_DEFAULTS,
  kind: null,
  name: "",
  nameError: false,
  about: "",
  place: { baseLocation: null, point: null, address: null },
  pinRefused: null,
  cover: null,
  coverUploading: null,
  rules: [],
  questions: [],
  subGroupSeen: false,
};

/** A field reads its own part by `useStorePart`, so that typing draws nothing else. */
export interface AnswerStore extends Store<CreateAnswers> {
  change: (patch: Partial<CreateAnswers>) => void;
  changeFields: (patch: Partial<GroupCreateFields>) => void;
}

export function createAnswers(began: CreateAnswers): AnswerStore {
  const store = createStore(began);
  const change = (patch: Partial<CreateAnswers>) => {
    const next = { ...store.get(), ...patch };
    store.set({ ...next, subGroupSeen: next.subGroupSeen || next.fields.subGroups.length > 0 });
  };
  return {
    ...store,
    change,
    changeFields: (patch) => change({ fields: { ...store.get().fields, ...patch } }),
  };
}

export const isNameless = ({ name }: CreateAnswers) => name.trim() === "";

/** Whether something would be lost if the form were left. */
export function isBegun({ fields, kind, name, about, place, ...answers }: CreateAnswers): boolean {
  return (
    kind !== null ||
    name !== "" ||
    about !== "" ||
    place.baseLocation !== null ||
    place.point !== null ||
    answers.cover !== null ||
    answers.coverUploading !== null ||
    answers.rules.some(({ title, body }) => title !== "" || body !== "") ||
    answers.questions.some((question) => question !== "") ||
    !sameValue(fields, CREATE_DEFAULTS)
  );
}
