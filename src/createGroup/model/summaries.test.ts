/*
 * Pins the brief texts for settings to their exact wording, so a change to a catalog or to the
 * summary functions shows up here. Each case lays a few changed fields over the defaults and
 * compares the finished sentences. The tab summaries are checked in all three languages, the other
 * settings in Danish, and the rule counts in each language with cases of its own. The last test
 * checks that the bracketed links in the catalogs are as many as expected.
 */
import { linkParts } from "../parts/linkParts";
import { createGroupMessages } from "../texts/createGroupMessages";
import { CREATE_DEFAULTS, type GroupCreateFields } from "./groupFields";
import { postsText, privacyText, subGroupsText, tabsText } from "./summaries";

const { da, en, kl } = createGroupMessages;

// Each row holds a change to the defaults and the texts expected in the order da, en, kl. The last
// one lists "dokumenter" before "medier" but expects Gallery first, since the order comes from
// TOGGLEABLE_TABS, and Emojis comes last because it is added after the tabs. Hidden documents and
// switched-off emojis also lose their sentences about who may add them.
test.each<[Partial<GroupCreateFields>, string[]]>([
  [
    {},
    [
      "Kun gruppeadministrator tilføjer emojis. Skjuler Dokumenter og Undergrupper.",
      "Only the group admin adds emojis. Hides Documents and Subgroups.",
      "Eqimattap aqutsisua kisimi emojinik ilanngussisarpoq. Isertorneqartut: Allakkiat aamma Eqimattat ataaniittut.",
    ],
  ],
  [
    { hiddenTabs: [], emojisWhoCanAdd: "members" },
    [
      "Alle lægger dokumenter op. Alle tilføjer emojis. Alle faner vises.",
      "Everyone uploads documents. Everyone adds emojis. All tabs are shown.",
      "Tamarmik allakkianik ilanngussisinnaapput. Tamarmik emojinik ilanngussisinnaapput. Fanet tamarmik takutinneqarput.",
    ],
  ],
  [
    { hiddenTabs: ["dokumenter", "medier"], emojis: false },
    [
      "Skjuler Galleri, Dokumenter og Emojis.",
      "Hides Gallery, Documents and Emojis.",
      "Isertorneqartut: Assit, Allakkiat aamma Emojit.",
    ],
  ],
])("tabs of %j in brief", (change, texts) => {
  expect([da, en, kl].map((t) => tabsText(t, { ...CREATE_DEFAULTS, ...change }))).toEqual(texts);
});

test("other settings in brief", () => {
  // The blank name among the sub-groups is there to be skipped: three names are expected from four
  // entries.
  const open: GroupCreateFields = {
    ...CREATE_DEFAULTS,
    privacyLevel: "public_group",
    anonymousPosts: true,
    subGroups: ["Bestyrelsen", " ", "Fest", "Have"],
  };
  expect([privacyText(da, CREATE_DEFAULTS), privacyText(da, open)]).toEqual([
    "Privat",
    "Offentlig, uden godkendelse",
  ]);
  // For the public group the part about public posts falls away, whatever publicPosts says.
  expect([postsText(da, CREATE_DEFAULTS), postsText(da, open)]).toEqual([
    "Ingen anonyme opslag, offentlige opslag tilladt",
    "Anonyme opslag tilladt",
  ]);
  expect(subGroupsText(da, { ...open, subGroups: ["Bestyrelsen", ""] })).toBe("Undergruppen Bestyrelsen");
  expect(subGroupsText(da, open)).toBe("Undergrupperne Bestyrelsen, Fest og Have");
  // Null and 0 questions differ: null leaves questions out of the text, while 0 says that there
  // are none.
  expect([da.rulesSummary(0, null), da.rulesSummary(1, 0), da.rulesSummary(3, 1)]).toEqual([
    "Ingen regler",
    "1 regel, ingen spørgsmål",
    "3 regler, 1 spørgsmål",
  ]);
  expect([en.rulesSummary(3, 1), en.rulesSummary(1, 2)]).toEqual([
    "3 rules, 1 question",
    "1 rule, 2 questions",
  ]);
  expect([kl.rulesSummary(0, 0), kl.rulesSummary(2, 1)]).toEqual([
    "Malittarisassaqanngilaq, apeqquteqanngilaq",
    "Malittarisassat 2, apeqqut 1",
  ]);
});

test("every language has the links that the screen opens", () => {
  // Counts the linked parts of a text. LinkedText pairs them by position with the links it is
  // given and draws a part without a partner as plain text, so a translation that drops or adds a
  // bracket pair would go wrong without an error.
  const links = (text: string) => linkParts(text).filter(({ link }) => link !== null).length;
  for (const t of [da, en, kl]) {
    const texts = [t.locationHelp, t.createdChangeLater, t.inviteMembersText, t.inviteFirstPostText];
    expect(texts.map(links)).toEqual([2, 1, 1, 1]);
  }
  // A bracket that is never closed stays in the text as it was written.
  expect(linkParts("[Klik her] for [mere")).toEqual([
    { text: "Klik her", link: 0 },
    { text: " for [mere", link: null },
  ]);
});
