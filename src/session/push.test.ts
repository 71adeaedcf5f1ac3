/*
 * Checks how notifications are opened, cleared from the tray and registered for, using the
 * in-memory tray of the web platform and a stubbed native module. The dismiss functions return
 * nothing to wait for, so the tray is read through a helper that lets their work finish first. The
 * registration test builds on stored secrets from one call to the next.
 */
import { reportedMessages } from "@/platform/crashReports.web";
import * as device from "@/platform/device";
import * as platformPush from "@/platform/push";
import { tray } from "@/platform/push.web";
import { readSecret, writeSecret } from "@/platform/secureStore";
import { KAVRO_URL } from "./config";
import {
  dismissConversationNotifications,
  dismissReadNotifications,
  forgetDmNotifications,
  getPushToken,
  tappedPath,
} from "./push";
import { registerForPush } from "./registerForPush";

// Push.ts asks for the native module while it loads, so the mock has to be in place before that
// import runs.
jest.mock("@/platform/nativeModule", () => ({
  nativeModule: () => ({
    pushCapabilities: ["reply", "silence"],
    // One method rejects and the other throws at once; neither may keep the tray from being
    // cleared.
    dismissConversation: () => Promise.reject(new Error("gone")),
    clearAll: () => {
      throw new Error("gone");
    },
  }),
}));

test.each([
  ["/beskeder/12?fra=push#nederst", "/beskeder/12?fra=push#nederst"],
  [`${KAVRO_URL}/grupper/havefolk`, "/grupper/havefolk"],
  ["https://andre.example/beskeder/12", null],
  ["http://[", null],
  [12, null],
])("a notification about %p opens %p", (url, path) => {
  expect(tappedPath({ id: "n", data: { url } })).toBe(path);
});

const left = async () => {
  // A timer fires after the pending promise steps, so the dismissals are done by then.
  await new Promise((done) => setTimeout(done));
  return tray.map(({ id }) => id);
};

test("notifications leave the tray when what they are about is read, and private ones at a sign-out", async () => {
  const urls = ["/beskeder/12", "/beskeder/12?fra=push", "/beskeder/120", "/opslag/3"];
  tray.push(...urls.map((url, i) => ({ id: `n${i}`, data: { url, notification_id: String(i) } })));
  dismissConversationNotifications(12);
  // The path is compared whole: neither 120 nor the address with a query equals "/beskeder/12".
  expect(await left()).toEqual(["n1", "n2", "n3"]);
  // The id is the number 3 here and the text "3" in the tray; both are turned into numbers.
  dismissReadNotifications([3]);
  expect(await left()).toEqual(["n1", "n2"]);
  forgetDmNotifications();
  expect(await left()).toEqual(["n1"]);
});

test("a user who refused push for good isn't asked again, and it is reported as a fact, not a fault", async () => {
  jest.replaceProperty(device, "isPhysicalDevice", true);
  const ask = jest.spyOn(platformPush, "askPushPermission");
  expect(await getPushToken()).toBeNull();
  expect(ask).not.toHaveBeenCalled();
  expect(reportedMessages.at(-1)).toMatchObject({
    text: "[push] permission: permission denied",
    details: { level: "info", extra: { before: "denied", canAskAgain: false } },
  });
});

test("a server that doesn't know capabilities is asked without them, and again at the next start", async () => {
  const fetch = jest
    .fn()
    .mockResolvedValueOnce({ status: 422, body: null })
    .mockResolvedValue({ status: 201, body: { data: { id: "s1" } } });
  const register = () =>
    registerForPush({
      token: "t",
      fetch,
      getPushToken: async () => "device",
      isCurrent: () => true,
      inTurn: (send) => send(),
      late: () => {},
    });
  await register();
  expect(fetch.mock.calls.map(([, { body }]) => body.capabilities)).toEqual([
    ["reply", "silence"],
    undefined,
  ]);
  expect(readSecret("kavro.push-subscription")).toBe("s1");

  await register();
  // The stored capabilities are empty after the second request, which differs from
  // "reply,silence", so a third goes out.
  expect(fetch).toHaveBeenCalledTimes(3);
  writeSecret("kavro.push-capabilities", "reply,silence");
  await register();
  expect(fetch).toHaveBeenCalledTimes(3);
});
