/*
 * Tests which keys the request for a new group has and which are left out. Both tests build on the
 * default settings and change only what they are about.
 */
import { createGroupBody, type GroupCreateInput } from "./createGroupBody";
import { CREATE_DEFAULTS, type GroupCreateFields } from "./groupFields";

const INPUT: GroupCreateInput = {
  name: " Haven ",
  description: " ",
  coverImageUploadId: null,
  point: null,
  baseLocation: null,
  rules: [],
  questions: [],
};
/**
 * The request for a group with default settings. Approval is true here although CREATE_DEFAULTS
 * has it false, because a private group needs it anyway.
 */
const PLAIN = {
  name: "Haven",
  description: null,
  privacyLevel: "private_group",
  requiresApproval: true,
  coverImageUploadId: null,
  parentGroupId: null,
  baseLocation: null,
  hiddenTabs: ["dokumenter", "undergrupper"],
};
/**
 * Lays the given changes over the defaults and over INPUT, so each case names only what differs.
 */
const bodyOf = (fields: Partial<GroupCreateFields>, input: Partial<GroupCreateInput> = {}) =>
  createGroupBody({ ...CREATE_DEFAULTS, ...fields }, { ...INPUT, ...input });

test("what the server sets by itself is left out", () => {
  // toStrictEqual also fails on a key that is present but undefined, which toEqual would let pass.
  // That is what proves a setting is left out.
  expect(bodyOf({})).toStrictEqual(PLAIN);
  expect(
    bodyOf(
      {
        privacyLevel: "secret_group",
        chat: true,
        hiddenTabs: [],
        documentsWhoCanUpload: "moderators_only",
        emojisWhoCanAdd: "members",
        anonymousPosts: true,
        publicPosts: false,
        subGroups: [" Bestyrelsen", ""],
      },
      {
        description: " Vi dyrker ",
        coverImageUploadId: 7,
        point: { lat: 55, lng: 12 },
        baseLocation: "kommune:0101",
        rules: [
          { title: " Tal pænt ", body: " " },
          { title: " ", body: "uden titel" },
        ],
        questions: ["", " Hvorfor? "],
      },
    ),
  ).toStrictEqual({
    name: "Haven",
    description: "Vi dyrker",
    privacyLevel: "secret_group",
    requiresApproval: true,
    coverImageUploadId: 7,
    parentGroupId: null,
    point: { lat: 55, lng: 12 },
    documentsWhoCanUpload: "moderators_only",
    customEmojisWhoCanAdd: "members",
    allowAnonymousPosts: true,
    allowPublicPosts: false,
    chat: true,
    rules: [{ title: "Tal pænt", body: null }],
    applicationQuestions: ["Hvorfor?"],
    subGroups: [{ name: "Bestyrelsen", privacyLevel: "secret_group", audience: "members_only" }],
  });
});

// The group is public, so the question and publicPosts have no effect and are missing from the
// request. With emojis off, who may add them isn't sent either. The sub-group still becomes
// private, and the hidden tabs come out in the order of TOGGLEABLE_TABS, not as they were given.
test("questions go only to a group that approves its members, and settings only where they count", () => {
  const open = bodyOf(
    {
      privacyLevel: "public_group",
      publicPosts: false,
      emojis: false,
      emojisWhoCanAdd: "members",
      hiddenTabs: ["undergrupper", "medier"],
      subGroups: ["Udvalg"],
    },
    { questions: ["Hvorfor?"] },
  );
  expect(open).toStrictEqual({
    ...PLAIN,
    privacyLevel: "public_group",
    requiresApproval: false,
    hiddenTabs: ["medier", "undergrupper"],
    customEmojisEnabled: false,
    subGroups: [{ name: "Udvalg", privacyLevel: "private_group", audience: "members_only" }],
  });
});
