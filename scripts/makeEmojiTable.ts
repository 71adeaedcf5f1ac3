// Writes the table of emojis that the client finds by their names: `npx tsx scripts/makeEmojiTable.ts`, after a newer
// version of emojibase-data is installed. What is in it is told in src/emoji/emojiCatalog.ts.
import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { EMOJI_CATEGORY_KEYS } from "../src/emoji/emojiCategories";

interface Emoji {
  hexcode: string;
  label: string;
  tags?: string[];
  /** Missing for the letters that flags are made of. */
  group?: number;
  /** 0 for a character that is a plain sign unless it is asked to be colourful. */
  type: 0 | 1;
}

/** Skin and hair, which are no emojis by themselves. */
const COMPONENTS = 2;

const root = join(import.meta.dirname, "..");
const read = (file: string) =>
  JSON.parse(readFileSync(join(root, "node_modules/emojibase-data", file), "utf8"));
const danish: Emoji[] = read("da/data.json");
const english = new Map((read("en/data.json") as Emoji[]).map((emoji) => [emoji.hexcode, emoji]));
const names = shortcodes("emojibase");
/** The names that most chats use. */
const commonNames = shortcodes("github");

function shortcodes(preset: string): (hexcode: string) => string[] {
  const known: Record<string, string | string[] | undefined> = read(`en/shortcodes/${preset}.json`);
  return (hexcode) => [known[hexcode] ?? []].flat();
}

function charactersOf({ hexcode, type }: Emoji): string {
  const colourful = type === 0 && !hexcode.includes("-") ? `${hexcode}-FE0F` : hexcode;
  return String.fromCodePoint(...colourful.split("-").map((point) => parseInt(point, 16)));
}

function shortcodeOf({ hexcode }: Emoji): string {
  const possible = names(hexcode).filter((name) => /^[a-z0-9][a-z0-9_-]*$/.test(name));
  const shortcode = possible.find((name) => commonNames(hexcode).includes(name)) ?? possible[0];
  if (shortcode === undefined) throw new Error(`No name for ${hexcode}`);
  return shortcode;
}

function words(...texts: string[]): string[] {
  return texts.flatMap((text) => text.toLowerCase().match(/[\p{L}\p{M}\p{N}+]+/gu) ?? []);
}

const FOLDED: Record<string, string> = { æ: "ae", ø: "o", å: "a" };

/** Danish words first, then the same as they are typed without Danish letters, then English ones. */
function termsOf(emoji: Emoji, shortcode: string): string {
  const name = words(emoji.label);
  const folded = name
    .filter((word) => /[æøå]/.test(word))
    .map((word) => word.replace(/[æøå]/g, (c) => FOLDED[c] ?? c));
  const { label = "", tags = [] } = english.get(emoji.hexcode) ?? {};
  const all = new Set([...name, ...words(...(emoji.tags ?? [])), ...folded, ...words(label, ...tags)]);
  // The search looks at the shortcode by itself.
  for (const part of [shortcode, ...shortcode.split("_")]) all.delete(part);
  return [...all].join(" ");
}

const emojis = danish.filter(({ group }) => group !== undefined && group !== COMPONENTS);
const taken = new Set(emojis.map(shortcodeOf));

function aliasesOf({ hexcode }: Emoji): string {
  const free = [...names(hexcode), ...commonNames(hexcode)].filter((name) => !taken.has(name));
  for (const name of free) taken.add(name);
  return [...new Set(free)].join(" ");
}

const groups = [...new Set(emojis.map(({ group }) => group))].sort((a = 0, b = 0) => a - b);
const table = EMOJI_CATEGORY_KEYS.map((category, index) => {
  const rows = emojis
    .filter(({ group }) => group === groups[index])
    .map((emoji) => {
      const shortcode = shortcodeOf(emoji);
      return [charactersOf(emoji), shortcode, termsOf(emoji, shortcode), aliasesOf(emoji)]
        .join("\t")
        .trimEnd();
    });
  return `  ${JSON.stringify(category)}: [\n${rows.map((row) => `    ${JSON.stringify(row)}`).join(",\n")}\n  ]`;
});
writeFileSync(join(root, "src/emoji/emojiTable.json"), `{\n${table.join(",\n")}\n}\n`);
