/*
 * Runs pairs of writes through isAboutSame and, where that holds, isReplacedBy, and compares the
 * outcome with the word in the row. Order counts, as the first write is the earlier one. A second
 * table covers POST requests that add something, which aren't even about the same thing as their
 * own repetition.
 */
import type { ApiRequest } from "./records";
import { isAboutSame, isReplacedBy, type Write } from "./writeSubject";

function write(method: ApiRequest["method"], path: string, body?: unknown, emoji?: string): Write {
  // A reaction's emoji may stand in the body or in the query, and partsOf looks in both. Left
  // undefined here, it names no part.
  return { method, path, body, query: { emoji } };
}

// Sharing one part makes two writes about the same thing, but replacing takes all parts: { theme,
// textSize } and then { textSize } share textSize, yet theme would be lost, so the earlier one
// stays.
test.each<[string, Write, Write, "replaced" | "stays" | "another thing"]>([
  ["a block and its end", write("PUT", "/me/blocks/5"), write("DELETE", "/me/blocks/5"), "replaced"],
  ["a block twice", write("PUT", "/me/blocks/5"), write("PUT", "/me/blocks/5"), "stays"],
  ["two people", write("PUT", "/me/blocks/5"), write("DELETE", "/me/blocks/6"), "another thing"],
  [
    "an approval and a refusal",
    write("POST", "/groups/haven/members/5/approve"),
    write("POST", "/groups/haven/members/5/reject"),
    "replaced",
  ],
  [
    "a suspension and its end",
    write("POST", "/groups/haven/members/5/ban", { untilDays: 7 }),
    write("DELETE", "/groups/haven/members/5/suspension"),
    "replaced",
  ],
  ["what is decided apart", write("POST", "/posts/5/pin"), write("POST", "/posts/5/hide"), "another thing"],
  [
    "groups called like decisions",
    write("PATCH", "/groups/pin"),
    write("PATCH", "/groups/unpin"),
    "another thing",
  ],
  [
    "one setting twice",
    write("PATCH", "/me", { theme: "dark" }),
    write("PATCH", "/me", { theme: "light" }),
    "replaced",
  ],
  [
    "two settings",
    write("PATCH", "/me", { theme: "dark" }),
    write("PATCH", "/me", { textSize: 2 }),
    "another thing",
  ],
  [
    "one of two settings",
    write("PATCH", "/me", { theme: "dark", textSize: 2 }),
    write("PATCH", "/me", { textSize: 3 }),
    "stays",
  ],
  [
    "a setting of a member who has joined",
    write("PUT", "/groups/haven/membership"),
    write("PATCH", "/groups/haven/membership", { hasVisited: true }),
    "stays",
  ],
  [
    "one of several guests",
    write("POST", "/events/7/attendance-requests/decisions", { userIds: [5, 6], decision: "approve" }),
    write("POST", "/events/7/attendance-requests/decisions", { userIds: [6], decision: "decline" }),
    "stays",
  ],
  [
    "two reactions",
    write("PUT", "/posts/5/reaction", { emoji: "🎉" }),
    write("DELETE", "/posts/5/reaction", undefined, "👍"),
    "another thing",
  ],
  [
    "a reaction taken back",
    write("PUT", "/posts/5/reaction", { emoji: "👍" }),
    write("DELETE", "/posts/5/reaction", undefined, "👍"),
    "replaced",
  ],
])("%s", (_, earlier, later, expected) => {
  // isReplacedBy is false for unrelated writes too, so isAboutSame has to be asked first to tell
  // "stays" from "another thing".
  expect(
    isAboutSame(earlier, later) ? (isReplacedBy(earlier, later) ? "replaced" : "stays") : "another thing",
  ).toBe(expected);
});

// "resend" does stand behind an id, but in no row of DECISIONS, so its subject is null like that
// of the others.
test.each(["/conversations/5/messages", "/posts/5/comments", "/groups/haven/invites", "/invites/5/resend"])(
  "what is added by %s waits for nothing and is never replaced",
  (path) => expect(isAboutSame(write("POST", path), write("POST", path))).toBe(false),
);
