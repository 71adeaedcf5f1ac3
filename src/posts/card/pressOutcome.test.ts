/*
 * Checks the notice that follows a press on an app's card, and the choice between two copies of
 * such a card. Failures are made by running errors through `pressFailure`, so the table covers the
 * whole way from a thrown error to the text that is read.
 */
import type { AppCardData } from "@/posts/records";
import { ApiError } from "@/session/api/ApiError";
import { appCardMessages } from "./appCardMessages";
import { newerCard } from "./newerCard";
import { pressFailure, pressOutcome, type PressResult } from "./pressOutcome";

const refused = (status: number, message: string) =>
  pressFailure(new ApiError(status, { error: { message } }));

// "HTTP 502" must not pass for the app's own words. The TypeError is no ApiError, so it gets
// status 0 and ends in the same text as the 502.
test.each<[PressResult, "success" | "error", string]>([
  [{ ok: true, message: " Lånet er godkendt. " }, "success", "Lånet er godkendt."],
  [{ ok: true, message: " " }, "success", "Udført"],
  [{ ok: true }, "success", "Udført"],
  [refused(409, "Birgit har allerede svaret."), "error", "Birgit har allerede svaret."],
  [refused(502, "HTTP 502"), "error", "Lån svarede ikke. Prøv igen."],
  [refused(500, ""), "error", "Det lykkedes ikke. Prøv igen."],
  [pressFailure(new TypeError("Network request failed")), "error", "Lån svarede ikke. Prøv igen."],
])("a press on a card tells what came of it %#", (result, kind, text) => {
  expect(pressOutcome(result, appCardMessages.da, "Lån")).toEqual({ kind, text });
});

test("the later copy of a card is shown, and the first of two that are equally old", () => {
  const card = (title: string, updatedAt: string): AppCardData => ({
    app: { name: "Lån", logoUrl: null },
    badge: null,
    title,
    subtitle: null,
    fields: [],
    body: null,
    actions: [],
    link: null,
    updatedAt,
  });
  // `late` and `other` are the same instant, 18:31 UTC, written differently, so the times have to
  // be compared, not the strings.
  const [old, late, other] = [
    card("old", "2024-02-05T18:30:00Z"),
    card("late", "2024-02-05T18:31:00.000Z"),
    card("other", "2024-02-05T19:31:00+01:00"),
  ];
  expect(newerCard(old, late)).toBe(late);
  expect(newerCard(late, old)).toBe(late);
  expect(newerCard(late, other)).toBe(late);
  expect(newerCard(null, old)).toBe(old);
  // An empty stamp loses to a readable one.
  expect(newerCard(card("unreadable", ""), old)).toBe(old);
});
