/*
 * Tests that a draft survives the way through draftJson, JSON and fromDraft, and what is dropped
 * on the way. Whatever doesn't come back must equal its value in NO_ANSWERS.
 */
import { NO_ANSWERS, type CreateAnswers } from "./answers";
import { draftJson, fromDraft } from "./groupDraft";
import { CREATE_DEFAULTS } from "./model/groupFields";

const COVER = {
  id: 7,
  url: "/cover",
  file: { uri: "file:///cover.jpg", name: "cover.jpg", type: "image/jpeg" },
};
/**
 * Holds values that are easily lost, such as an empty hiddenTabs where the default has two tabs, a
 * null baseLocation and an empty body. They must be accepted as they are and not be replaced by
 * defaults.
 */
const written: CreateAnswers = {
  ...NO_ANSWERS,
  fields: { ...CREATE_DEFAULTS, privacyLevel: "secret_group", hiddenTabs: [], subGroups: ["Bestyrelsen"] },
  kind: "forening",
  name: "Solgruppen",
  place: { baseLocation: null, point: { lat: 55.7, lng: 12.6 }, address: "Islands Brygge 1" },
  rules: [{ title: "Tal pænt", body: "" }],
  questions: ["Hvor bor du?"],
  subGroupSeen: true,
};

test("a form comes back as it was left, but for its picture and what was said against it", () => {
  const left = {
    ...written,
    cover: COVER,
    nameError: true,
    pinRefused: "Uden for Danmark",
  };
  const json = draftJson({ answers: left, mode: "guided", step: 5 });
  expect(fromDraft(JSON.parse(json))).toEqual({ answers: written, mode: "guided", step: 5 });
});

// The picture is emptied before the form is judged, so a cover alone doesn't make a draft.
test("nothing is kept of a form in which nothing is written", () => {
  const answers = { ...NO_ANSWERS, cover: COVER };
  expect(draftJson({ answers, mode: "quick", step: 1 })).toBe("");
});

// Only the name fits. The kind and the privacy level are unknown, the rule is a bare text and the
// step lies past the last one, so each falls back without taking the name with it.
test("what another version of the app has written otherwise is left out", () => {
  const draft = {
    name: "Solgruppen",
    kind: "klub",
    fields: { privacyLevel: "open" },
    rules: ["Tal pænt"],
    step: 8,
  };
  expect(fromDraft(draft)).toEqual({ answers: { ...NO_ANSWERS, name: "Solgruppen" }, mode: null, step: 1 });
});
