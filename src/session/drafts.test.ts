/*
 * Checks under fake time how drafts get into the "drafts" file and back: when they are written,
 * which are dropped, and who may see them. Each test starts from a wipe, with user 7 set
 * afterwards.
 */
import { readStored, writeStored } from "./cache/fileStore";
import { setOwner } from "./cache/ownedFiles";
import { forgetEverything, forgetRecords, forgetWritingsOfOthers } from "./cache/wipe";
import { getDraft, setDraft } from "./drafts";

const write = () => jest.advanceTimersByTime(500);
/**
 * `Object` turns a missing file into an empty object, so no file and no drafts both give an empty
 * list.
 */
const storedKeys = () => {
  const file = Object(readStored("drafts"));
  return Object.keys(Object(file.drafts));
};

beforeEach(() => {
  jest.useFakeTimers();
  forgetEverything();
  setOwner(7);
});

test("a draft is there at once, and in its file half a second after the last keystroke", () => {
  for (const text of ["H", "He", "Hej"]) {
    setDraft("message:12", text, []);
    // In all 1.2 seconds pass, but never 500 ms without a keystroke, so the file is still empty
    // after the loop.
    jest.advanceTimersByTime(400);
  }
  expect(getDraft("message:12")?.text).toBe("Hej");
  expect(storedKeys()).toEqual([]);
  write();
  expect(storedKeys()).toEqual(["message:12"]);

  // What is done with is gone at once.
  setDraft("message:12", "  \n", []);
  expect(storedKeys()).toEqual([]);
  setDraft("post:havefolk", "", [], { title: "Kun en overskrift" });
  write();
  expect(storedKeys()).toEqual(["post:havefolk"]);
});

test("posts, events and groups stay, of the others the 30 changed last", () => {
  setDraft("group:new", "{}", []);
  for (let id = 1; id <= 31; id += 1) {
    // Gives each round a time of its own, so that comment 1 is surely the oldest. One group, 5
    // posts and 30 of the 31 comments make 36.
    jest.advanceTimersByTime(1);
    if (id <= 5) setDraft(`post:gruppe-${id}`, "Opslag", []);
    setDraft(id, "Kommentar", []);
  }
  write();
  expect(storedKeys()).toHaveLength(36);
  expect(getDraft(1)).toBeNull();
  expect(getDraft(2)).not.toBeNull();
  expect(getDraft("post:gruppe-1")).not.toBeNull();
});

test("the next start finds the drafts, except any that it can't read", () => {
  const draft = { text: "Hej", mentions: [], at: 1 };
  writeStored("drafts", {
    userId: 7,
    drafts: { "message:1": draft, "message:2": "fra en gammel version" },
  });
  expect(["message:1", "message:2"].map(getDraft)).toEqual([draft, null]);
});

test("who has to sign in anew finds the last word they wrote, and nobody else does", () => {
  setDraft("message:12", "Ikke sendt endnu", []);
  // The half second isn't over yet, and still the draft must outlive the wipe.
  forgetRecords();
  // A screen that closes late has no user any more.
  setDraft("message:13", "For sent", []);
  write();
  setOwner(8);
  expect(getDraft("message:12")).toBeNull();
  setOwner(7);
  expect(getDraft("message:12")?.text).toBe("Ikke sendt endnu");

  forgetWritingsOfOthers(7);
  expect(storedKeys()).toEqual(["message:12"]);
  forgetWritingsOfOthers(8);
  expect(readStored("drafts")).toBeNull();
});
