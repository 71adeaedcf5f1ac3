/*
 * Checks how a member's fields decide their section, label and hint, and which numbers of days a
 * suspension may have. Each row lays a few fields over the same demo member, so it names only what
 * matters to it.
 */
import { dataOf } from "@/demo/answers";
import { createDemo } from "@/demo/createDemo";
import type { Member } from "../records";
import { memberHint, memberLabel, memberSection } from "./memberFacts";
import { memberPageMessages } from "./memberPageMessages";
import { banDays } from "./sanctions";

const t = memberPageMessages.da;
/**
 * It comes back unformatted in the hints, because the test passes t.bannedUntil itself, without
 * formatShortDate in between.
 */
const END = "2026-02-05T12:00:00Z";

test.each<[label: string, section: string, Partial<Member>, hint: string]>([
  ["Moderator", "active", {}, ""],
  ["Suspenderet", "active", { suspendedUntil: END, suspensionReason: "Spam" }, `Til ${END} · Spam`],
  ["Inviteret", "waiting", { status: "invited" }, ""],
  ["Afventer godkendelse", "waiting", { status: "pending" }, ""],
  ["Bortvist", "removed", { status: "expelled", banReason: "Spam" }, "Spam"],
  ["Udelukket", "removed", { status: "banned" }, ""],
  ["Suspenderet", "removed", { status: "banned", bannedUntil: END }, `Til ${END}`],
])("%s is listed among the %s", (label, section, fields, hint) => {
  const answer = createDemo({ storeShots: false }).handle({
    method: "GET",
    path: "/groups/faelleshaven/members/2",
  });
  // The fields of the row come last, so they win over those of the demo member.
  const member = { ...(dataOf<Member>(answer) as Member), ...fields };
  expect(memberSection(member)).toBe(section);
  expect(memberLabel(member, t)).toBe(label);
  expect(memberHint(member, t.bannedUntil)).toBe(hint);
  // Being a bot outranks whatever status the row has set.
  expect(memberLabel({ ...member, user: { ...member.user, isBot: true } }, t)).toBe("Bot");
});

test("a suspension lasts 1 to 365 days", () => {
  // Spaces around the number and leading zeros are accepted, and both ends of the range belong to
  // it.
  expect([" 14 ", "014", "1", "365"].map(banDays)).toEqual([14, 14, 1, 365]);
  expect(["", "0", "366", "1.5", "-3", "7 dage"].map(banDays)).toEqual(Array(6).fill(null));
});
