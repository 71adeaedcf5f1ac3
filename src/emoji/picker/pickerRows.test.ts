/*
 * Checks the way from an offer to sections, rows and layouts, with the real emoji table and the
 * Danish texts, so changes in the table can change the expected numbers.
 */
import { buildEmojiCatalog } from "../emojiCatalog";
import table from "../emojiTable.json";
import { emojiMessages } from "../emojiMessages";
import { pickerRows, rowLayouts } from "./pickerRows";
import { allSections, foundSections, type Offer } from "./pickerSections";

const custom = (id: number, shortcode: string) => ({
  id,
  shortcode,
  url: `/${shortcode}.png`,
  createdBy: null,
  can: { delete: false },
});
const offer: Offer = {
  frequent: [{ emoji: "tomat", url: "/tomat.png", count: 3 }],
  custom: [custom(1, "tomat"), custom(2, "Hjertetomat")],
  catalog: buildEmojiCatalog(table),
};

test("the list has a header and rows of eight for each section, and each row's place is known", () => {
  const rows = pickerRows(allSections(offer, emojiMessages.da));
  expect(rows.slice(0, 5).map(({ key }) => key)).toEqual([
    "h-frequent",
    "frequent-0",
    "h-custom",
    "custom-0",
    "h-smileys",
  ]);
  const layouts = rowLayouts(rows, 46);
  // Before the fifth row stand two headers of 30 and two cell rows of 46, which makes 152.
  expect(layouts[4]).toEqual({ index: 4, length: 30, offset: 2 * (30 + 46) });
  // 171 smileys fill 22 rows.
  expect(rows[4 + 22 + 1]?.key).toBe("h-people");

  // Empty own sections disappear altogether, so the first category leads.
  const withoutServer = allSections({ ...offer, frequent: [], custom: [] }, emojiMessages.da);
  expect(withoutServer[0]?.key).toBe("smileys");
});

test("a search finds the groups' own emojis first, and says what it looked for", () => {
  // The spaces go and case doesn't matter for matching, but the title keeps the capital letter.
  // "tomat" lacks the searched word, so only the second own emoji is found.
  const [found] = foundSections(" Hjerte ", offer, emojiMessages.da);
  expect(found?.title).toBe("Resultater for «Hjerte»");
  expect(found?.cells.slice(0, 2)).toEqual([
    { key: "c2", emoji: "Hjertetomat", url: "/Hjertetomat.png" },
    { key: "cupid", emoji: "💘", url: null },
  ]);
  expect(foundSections("xyzzy", offer, emojiMessages.da)).toEqual([]);
});
