/*
 * Describes one preview after another in Danish and compares the four texts that a card is built
 * from. The function is imported under another name because Jest has a global "describe" of its
 * own.
 */
import type { LinkPreview } from "@/posts/records";
import { describe as describePreview } from "./describe";

const IDA = { id: 2, name: "Ida Vang", avatar: { small: "", medium: "", large: "" }, isBot: false };
/**
 * The constant type keeps "post" a literal, so that copies spread from this still fit the union of
 * previews. The spaces around the excerpt are there to be trimmed.
 */
const POST = {
  kind: "post",
  id: 5,
  excerpt: " Hej ",
  author: IDA,
  authorName: "Ida Vang",
  isAnonymous: false,
  createdAt: "2026-01-01T00:00:00Z",
  isPublic: false,
} as const;

// Columns are the preview, eyebrow, title, sub and href. A size of 1,048,576 bytes is 1024 × 1024
// and reads "1,0 MB", while a size of 0 is left out. An unknown privacy level falls back to
// "Gruppe". A post's path runs through its group when it has one.
test.each<[LinkPreview, string, string, string | null, string]>([
  [{ kind: "external", url: "https://a.dk/b" }, "a.dk", "a.dk", null, "https://a.dk/b"],
  [
    { kind: "group", name: "Haven", slug: "haven", privacyLevel: "secret_group", memberCount: 3 },
    "Skjult gruppe · 3 medlemmer",
    "Haven",
    null,
    "/grupper/haven",
  ],
  [
    { kind: "group", name: "Haven", slug: "haven", privacyLevel: JSON.parse('"new"') },
    "Gruppe",
    "Haven",
    null,
    "/grupper/haven",
  ],
  [
    {
      kind: "document",
      id: 7,
      title: "Referat",
      extension: "pdf",
      filesize: 1_048_576,
      folder: "Referater",
      groupName: "Haven",
      groupSlug: "haven",
    },
    "Dokument · Haven",
    "Referat",
    "PDF · 1,0 MB · Referater",
    "/grupper/haven/dokumenter/7",
  ],
  [
    { kind: "document", id: 7, title: "Referat", filesize: 0, groupName: "Haven", groupSlug: "haven" },
    "Dokument · Haven",
    "Referat",
    null,
    "/grupper/haven/dokumenter/7",
  ],
  [{ kind: "profile", user: { ...IDA, id: 0 } }, "Profil", "Ida Vang", null, "/"],
  // At 19 in Copenhagen, wherever the phone is.
  [
    { kind: "event", id: 3, title: "Fest", startsAt: "2026-09-05T17:00:00Z" },
    "Begivenhed · 5. sep., 19.00",
    "Fest",
    null,
    "/begivenheder/3",
  ],
  [
    { ...POST, groupName: "Haven", groupSlug: "haven" },
    "Opslag · Haven",
    "Hej",
    "Ida Vang",
    "/grupper/haven/opslag/5",
  ],
  [{ ...POST, excerpt: "" }, "Opslag", "Opslag af Ida Vang", null, "/opslag/5"],
  [{ ...POST, excerpt: "", authorName: "" }, "Opslag", "Opslag", null, "/opslag/5"],
])("%j", (preview, eyebrow, title, sub, href) => {
  // Compares just these four fields, so others in the description don't matter here.
  expect(describePreview(preview, "da")).toMatchObject({ eyebrow, title, sub, href });
});

test("a kind that this version doesn't know has no card", () => {
  expect(describePreview(JSON.parse('{ "kind": "podcast" }'), "da")).toBeNull();
});
