/*
 * Tests the writes of preferences against the shared query cache, with requests that stay open
 * until a test ends them. Changes are started without waiting, settle lets the work between
 * requests run, and an entry in waiting then answers or fails one request. The cache shows what
 * the user would see, and told collects how the account's changes ended. The last test sends
 * nothing and only checks the summaries.
 */
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { queryClient } from "@/session/cache/queryClient";
import { forgetEverything } from "@/session/cache/wipe";
import { notificationPrefsKey } from "../keys";
import type { NotificationPreferences } from "../records";
import { INHERIT } from "./groupOverride";
import { notificationSettingsMessages } from "./notificationSettingsMessages";
import { changeGroupOverride, updatePrefs, type PrefsChange } from "./prefsWrites";
import { categorySummary, digestSummary, quietSummary } from "./summaries";

const haven = { id: 71, slug: "haven" };
/**
 * Holds just the fields these tests need, hence the cast. The digest hour of 0 is there to catch a
 * midnight taken for unset.
 */
const account = {
  pushPosts: true,
  emailPosts: false,
  quietHoursStart: 22,
  quietHoursEnd: 7,
  dailyDigest: true,
  digestHour: 0,
  groupOverrides: [],
  can: { update: true },
} as unknown as NotificationPreferences;

/** By request, what ends it. */
const waiting: { arrive: (answer?: unknown) => void; fail: () => void }[] = [];
/**
 * One mock serves all three writes, so its calls and the entries in waiting follow the order of
 * sending across the account and the groups.
 */
const send = jest.fn<Promise<never>, unknown[]>(
  () =>
    new Promise<never>((resolve, reject) => {
      waiting.push({
        arrive: (data) => resolve({ data, meta: {} } as never),
        fail: () => reject(new Error("offline")),
      });
    }),
);
const api = {
  // A re-read answers with what the cache already holds, so it can't disturb what a test looks at.
  notificationPreferences: async () => ({ data: shown() ?? account, meta: {} }),
  updateNotificationPreferences: send,
  setGroupNotifications: send,
  clearGroupNotifications: send,
};
/**
 * Pending promise callbacks run before setImmediate, so a whole chain of them is done when this
 * resolves.
 */
const settle = () => new Promise((resolve) => setImmediate(resolve));
const shown = () => queryClient.getQueryData<NotificationPreferences>(notificationPrefsKey);
/** Whether the preferences are to be read again. */
const isOld = () => queryClient.getQueryState(notificationPrefsKey)?.isInvalidated;

const told: string[] = [];
/**
 * Drops the promise and notes its end in told, so a test can go on while the request is open.
 */
const change = (fields: PrefsChange) =>
  void updatePrefs(api, fields).then(
    () => told.push("saved"),
    (error: unknown) => told.push(error instanceof NoLongerWanted ? "no longer wanted" : "refused"),
  );

// The cache outlives a test, so it is wiped before the account is put back. Setting the lengths to
// 0 empties the same arrays that the helpers hold on to.
beforeEach(() => {
  forgetEverything();
  [told.length, waiting.length] = [0, 0];
  queryClient.setQueryData(notificationPrefsKey, account);
});

test("quick changes show at once, are sent in turn, and what is refused leaves what the server has", async () => {
  change({ pushPosts: false });
  change({ pushPosts: true, emailPosts: true });
  expect(shown()).toMatchObject({ pushPosts: true, emailPosts: true });
  await settle();
  // The second change already shows but hasn't been sent: it waits for the first to end.
  expect(send).toHaveBeenCalledTimes(1);

  waiting[0]?.fail();
  await settle();
  // The first change is refused, yet pushPosts stays true because the second still asks for it.
  // Nothing is marked for a new reading while a change is left.
  expect([shown()?.pushPosts, isOld()]).toEqual([true, false]);
  waiting[1]?.fail();
  await settle();
  // With both refused, emailPosts is back at the account's false, and now the preferences are to
  // be read again.
  expect(shown()).toMatchObject({ pushPosts: true, emailPosts: false });
  expect([told, isOld()]).toEqual([["refused", "refused"], true]);
});

test("a group's settings wait for the account's, and those that say nothing are removed", async () => {
  change({ dailyDigest: false });
  const draft = { ...INHERIT, muted: true };
  void changeGroupOverride(api, haven, () => draft);
  await settle();
  waiting[0]?.arrive(account);
  await settle();
  // Sent only after the account's change was answered, although it was asked for right behind it.
  expect(send).toHaveBeenLastCalledWith("haven", draft);
  const saved = { ...draft, groupId: 71, group: null, can: { update: true, remove: true } };
  waiting[1]?.arrive(saved);
  await settle();
  expect(shown()).toMatchObject({ dailyDigest: false, groupOverrides: [saved] });

  // A link to the group's page may know its address alone.
  void changeGroupOverride(api, { id: NaN, slug: "haven" }, () => draft);
  await settle();
  waiting[2]?.arrive(saved);
  await settle();
  // NaN equals no groupId, so the 71 in the answer has to identify the group. One entry must be
  // left, not two.
  expect(shown()?.groupOverrides).toEqual([saved]);

  void changeGroupOverride(api, haven, () => INHERIT);
  await settle();
  // INHERIT says nothing, so the settings are cleared, a call that takes the slug and no draft.
  expect(send).toHaveBeenLastCalledWith("haven");
  waiting[3]?.arrive(null);
  await settle();
  expect(shown()?.groupOverrides).toEqual([]);
});

test("of three quick changes to a group, the last one saves the second, which has failed", async () => {
  // The change is a function of the settings as they stand, so each one builds on those before it.
  const off = (field: "postsOverride" | "commentsOverride" | "eventsOverride") =>
    changeGroupOverride(api, haven, (now) => ({ ...now, [field]: false })).then(
      () => "saved",
      () => "failed",
    );
  const ends = Promise.all([off("postsOverride"), off("commentsOverride"), off("eventsOverride")]);
  await settle();
  const posts = {
    ...INHERIT,
    postsOverride: false,
    groupId: 71,
    group: null,
    can: { update: true, remove: true },
  };
  waiting[0]?.arrive(posts);
  await settle();
  waiting[1]?.fail();
  await settle();
  // Each request carries the whole draft. The third therefore brings commentsOverride too, though
  // the request made for it failed.
  const wanted = { ...INHERIT, postsOverride: false, commentsOverride: false, eventsOverride: false };
  expect(send).toHaveBeenLastCalledWith("haven", wanted);
  waiting[2]?.arrive({ ...posts, ...wanted });
  // The second caller is still told of the failure, even if its value was saved later.
  expect(await ends).toEqual(["saved", "failed", "saved"]);
});

test("an answer that comes after a sign-out changes nothing for the next user", async () => {
  change({ pushPosts: false });
  const ended = changeGroupOverride(api, haven, (now) => ({ ...now, muted: true })).catch(String);
  await settle();
  forgetEverything();
  // Differs from the first account in pushPosts, so an undo by the old failure would show as true.
  const next = { ...account, pushPosts: false };
  queryClient.setQueryData(notificationPrefsKey, next);
  waiting[0]?.fail();
  await settle();
  waiting[1]?.arrive({ groupId: 71 });
  await settle();
  // The group's change ends in its own catch, so told holds just the account's.
  expect([shown(), told]).toEqual([next, ["no longer wanted"]]);
  await ended;
});

test("the rows say in a word what is behind them, also of midnight", () => {
  const t = notificationSettingsMessages.da;
  expect(quietSummary(account, t)).toBe("22–07");
  // An hour of 0 is a real start and must not read as off.
  expect(quietSummary({ ...account, quietHoursStart: 0 }, t)).toBe("00–07");
  // One hour without the other counts as off.
  expect(quietSummary({ ...account, quietHoursEnd: null }, t)).toBe("Fra");
  expect(digestSummary(account, t)).toBe("kl. 00:00");
  expect(digestSummary({ ...account, dailyDigest: false }, t)).toBe("Fra");
  const posts = { id: "opslag", key: "Posts" } as const;
  expect(categorySummary(account, posts, t)).toBe("Push");
  expect(categorySummary({ ...account, emailPosts: true }, posts, t)).toBe("Push og e-mail");
});
