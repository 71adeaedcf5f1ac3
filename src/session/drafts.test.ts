import type * as FileStore from "./cache/fileStore";
import { readStored, writeStored } from "./cache/fileStore";
import type * as Drafts from "./drafts";
import { forgetDrafts, getDraft, setDraft } from "./drafts";

const write = () => jest.advanceTimersByTime(500);
const storedKeys = () => Object.keys(Object(readStored("drafts")));

beforeEach(() => {
  jest.useFakeTimers();
  forgetDrafts();
});

test("a draft is there at once, and in its file half a second after the last keystroke", () => {
  writeStored("drafts", {});
  for (const text of ["H", "He", "Hej"]) {
    setDraft("message:12", text, []);
    jest.advanceTimersByTime(400);
  }
  expect(getDraft("message:12")?.text).toBe("Hej");
  expect(storedKeys()).toEqual([]);
  write();
  expect(storedKeys()).toEqual(["message:12"]);

  setDraft("message:12", "  \n", []);
  setDraft("post:havefolk", "", [], "Kun en overskrift");
  write();
  expect(storedKeys()).toEqual(["post:havefolk"]);
});

test("posts and events stay, of the others the 30 changed last", () => {
  for (let id = 1; id <= 31; id += 1) {
    jest.advanceTimersByTime(1);
    if (id <= 5) setDraft(`post:gruppe-${id}`, "Opslag", []);
    setDraft(id, "Kommentar", []);
  }
  write();
  expect(storedKeys()).toHaveLength(35);
  expect(getDraft(1)).toBeNull();
  expect(getDraft(2)).not.toBeNull();
  expect(getDraft("post:gruppe-1")).not.toBeNull();
});

test("the next start finds the drafts, except any that it can't read", () => {
  const draft = { text: "Hej", mentions: [], at: 1 };
  jest.isolateModules(() => {
    const files = jest.requireActual<typeof FileStore>("./cache/fileStore");
    files.writeStored("drafts", { "message:1": draft, "message:2": "fra en gammel version" });
    const started = jest.requireActual<typeof Drafts>("./drafts");
    expect(started.getDraft("message:1")).toEqual(draft);
    expect(started.getDraft("message:2")).toBeNull();
  });
});
