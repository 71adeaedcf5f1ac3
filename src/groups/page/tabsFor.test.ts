/*
 * Runs tabsFor on a viewer without a membership who may only read, with each row's facts merged
 * over that base. The offered tabs are joined into one string, so a row checks their order as well
 * as their presence.
 */
import type { ViewerMembership } from "../records";
import { tabsFor, type TabFacts } from "./tabsFor";

const READER: TabFacts = {
  documentCount: 0,
  subGroupCount: 0,
  customEmojisEnabled: false,
  customEmojisWhoCanAdd: "members",
  customEmojiCount: 0,
  hiddenTabs: null,
  can: { readContent: true, moderate: false, createPost: false },
};
/**
 * mayFillEmojiTab looks at the status alone, and only "active" counts there; the role plays no
 * part in the tabs.
 */
const as = (status: ViewerMembership["status"]): Partial<TabFacts> => ({
  viewerMembership: { status, role: "member", suspendedUntil: null },
});
const emojis = { customEmojisEnabled: true };

it.each<[string, Partial<TabFacts>, string]>([
  ["nothing more in a group without extras", {}, ""],
  ["documents to a member who may add some", { can: { ...READER.can, createPost: true } }, "dokumenter"],
  ["what is there", { documentCount: 1, subGroupCount: 1 }, "dokumenter undergrupper"],
  ["no sub-groups that are hidden", { subGroupCount: 2, hiddenTabs: ["undergrupper"] }, ""],
  ["no emojis that are switched off", { customEmojiCount: 3, ...as("active") }, ""],
  ["emojis to see", { ...emojis, customEmojiCount: 1 }, "emojis"],
  ["emojis to members, who may add the first", { ...emojis, ...as("active") }, "emojis"],
  ["no empty emojis to somebody invited", { ...emojis, ...as("invited") }, ""],
  [
    "no empty emojis that only administrators fill",
    { ...emojis, customEmojisWhoCanAdd: "admins_only", ...as("active") },
    "",
  ],
])("offers %s", (_, facts, tabs) => {
  // These five are offered on a constant true. A row that adds nothing leaves a space at the end,
  // which trim takes off.
  const always = "opslag om begivenheder medlemmer medier";
  expect(tabsFor({ ...READER, ...facts }).join(" ")).toBe(`${always} ${tabs}`.trim());
});

it("never hides the posts, nor the only tab of those who can't read", () => {
  const group: TabFacts = { ...READER, hiddenTabs: ["opslag", "om", "medlemmer"] };
  expect(tabsFor(group)).toEqual(["opslag", "begivenheder", "medier"]);
  // Without readContent tabsFor returns before it looks at hiddenTabs, so "om" comes back although
  // the group hides it.
  expect(tabsFor({ ...group, can: { ...group.can, readContent: false } })).toEqual(["om"]);
});
