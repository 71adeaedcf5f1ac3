/*
 * Checks that `draftMemory` keeps the draft's text beside what was sent, and that the stored
 * drafts hold that text as soon as `set` returns, with no wait in between.
 */
import { DRAFTS, readStored } from "@/session/cache/fileStore";
import { setOwner } from "@/session/cache/ownedFiles";
import { setDraft } from "@/session/drafts";
import { draftMemory } from "./useSettledDraft";

test("what leaves the phone is on it as it was sent, also when the app ends at once", () => {
  setOwner(1);
  setDraft("group:new", "Fodbold U10");
  const memory = draftMemory("group:new");
  memory.set({ content: "", key: "k", at: Date.now() });
  expect(memory.get()?.draft).toBe("Fodbold U10");
  expect(readStored(DRAFTS)).toMatchObject({ drafts: { "group:new": { text: "Fodbold U10" } } });
});
