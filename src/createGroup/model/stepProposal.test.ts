/*
 * Tests how the settings follow the sub-groups and how the wizard's proposals for a kind of group
 * fit together. A proposal has a patch, which brings the settings to it, and held, which tells
 * whether they already agree with it. The kinds' own settings from kindFields are the measure
 * throughout.
 */
import { CREATE_DEFAULTS, withSubGroups, type GroupCreateFields } from "./groupFields";
import { KIND_IDS, kindFields, type KindId } from "./groupKinds";
import { stepProposal } from "./stepProposal";
import type { Topic } from "./wizardSteps";

const NAMES = { board: "Bestyrelsen", organisers: "Arrangører" };
/**
 * Sub-groups come before tabs, because the tabs are proposed for the sub-groups that are there by
 * then.
 */
const TOPICS: Topic[] = ["privacy", "chat", "subGroup", "tabs", "rules"];

test("the sub-groups' tab comes with the first name and goes with the last one", () => {
  const hidden = (fields: GroupCreateFields, names: string[]) => withSubGroups(fields, names).hiddenTabs;
  // A row of blanks isn't a name, so there were none before and are none after, and the tabs stay
  // untouched.
  expect(hidden(CREATE_DEFAULTS, [" "])).toEqual(["dokumenter", "undergrupper"]);
  const named = withSubGroups(CREATE_DEFAULTS, ["B"]);
  expect(named.hiddenTabs).toEqual(["dokumenter"]);
  expect(hidden(named, [""])).toEqual(["dokumenter", "undergrupper"]);
  expect(hidden(kindFields("forening", NAMES), [])).toEqual(["medier", "undergrupper"]);
  // The user has hidden it.
  const unseen: GroupCreateFields = { ...named, hiddenTabs: ["undergrupper"] };
  // There are names both before and after, so the user's own choice to hide the tab stands.
  expect(hidden(unseen, ["B", "C"])).toEqual(["undergrupper"]);
});

test.each(KIND_IDS)(
  "choosing %s takes all its proposals, and taking them one by one comes to the same",
  (kind) => {
    const chosen = kindFields(kind, NAMES);
    // Starts from another kind's settings and turns emojis and anonymous posts away from the goal
    // as well, so the patches have real work to do on both.
    let taken: GroupCreateFields = {
      ...kindFields(kind === "venner" ? "forening" : "venner", NAMES),
      emojis: false,
      anonymousPosts: !chosen.anonymousPosts,
    };
    for (const topic of TOPICS) {
      // The kind's full settings must already agree with each of its proposals.
      expect(stepProposal(topic, kind, chosen, NAMES)?.held).toBe(true);
      taken = { ...taken, ...stepProposal(topic, kind, taken, NAMES)?.patch };
      // A patch must satisfy its own proposal at once, or the step would go on proposing what was
      // just taken.
      expect(stepProposal(topic, kind, taken, NAMES)?.held).toBe(true);
    }
    expect(taken).toEqual(chosen);
  },
);

// Each row holds a test name, a topic, a kind, a change to that kind's settings and whether the
// proposal still holds. The unchanged settings hold every one of these topics, so a false comes
// from the change alone. Several rows pass because the changed setting has no effect at that
// privacy level or behind that hidden tab.
test.each<[string, Topic, KindId, Partial<GroupCreateFields>, boolean]>([
  [
    "other letters and blank rows are the same name",
    "subGroup",
    "forening",
    { subGroups: ["", " bestyrelsen "] },
    true,
  ],
  ["a second name isn't", "subGroup", "forening", { subGroups: ["Bestyrelsen", "Udvalg"] }, false],
  ["a public group lets people in as it says", "privacy", "lokal", { requiresApproval: false }, false],
  ["a secret one always approves them", "privacy", "venner", { requiresApproval: true }, true],
  ["all posts of a public group are public", "rules", "interesse", { publicPosts: false }, true],
  [
    "those of a private one aren't",
    "rules",
    "interesse",
    { publicPosts: false, privacyLevel: "private_group" },
    false,
  ],
  [
    "who may upload counts where documents show",
    "tabs",
    "forening",
    { documentsWhoCanUpload: "members" },
    false,
  ],
  ["and not where they are hidden", "tabs", "venner", { documentsWhoCanUpload: "moderators_only" }, true],
])("%s", (_, topic, kind, change, held) => {
  expect(stepProposal(topic, kind, { ...kindFields(kind, NAMES), ...change }, NAMES)?.held).toBe(held);
});

test("tabs are proposed for the sub-groups that there are, sub-groups with the tab that they need", () => {
  // The association without its sub-group, which also hides the tab: "medier" and "undergrupper"
  // are hidden.
  const without = withSubGroups(kindFields("forening", NAMES), []);
  const patch = (topic: Topic) => stepProposal(topic, "forening", without, NAMES)?.patch;
  expect(patch("tabs")?.hiddenTabs).toEqual(["medier", "undergrupper"]);
  // Names and tab come in one patch, or the proposed sub-group would be made with its tab still
  // hidden.
  expect(patch("subGroup")).toEqual({ subGroups: ["Bestyrelsen"], hiddenTabs: ["medier"] });
});
