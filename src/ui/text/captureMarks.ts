/**
 * Marks every text of a catalog with invisible characters, so that a tool that captures the screens can tell
 * which catalog and which entry each shown text came from. The tool reads exactly this form: don't change it alone.
 */
export function withCaptureMarks<Catalog>(catalog: Catalog): Catalog;
export function withCaptureMarks(catalog: { da: Texts } & Record<string, Texts>): unknown {
  const keys = Object.keys(catalog.da).sort();
  const catalogMark = WORD_JOINER + digits(fnv1a(keys.join("\n")), 16);

  const marked = (texts: Texts) => {
    const entries = Object.entries(texts).map(([key, entry]) => {
      const opening = catalogMark + digits(keys.indexOf(key), 6);
      const wrap = (content: unknown) => wrapped(content, opening);
      return [key, typeof entry === "function" ? (...args: unknown[]) => wrap(entry(...args)) : wrap(entry)];
    });
    return Object.fromEntries(entries);
  };
  return Object.fromEntries(Object.entries(catalog).map(([locale, texts]) => [locale, marked(texts)]));
}

type Texts = Record<string, unknown>;

const WORD_JOINER = "\u2060";
const FIRST_DIGIT = 0x2061;

function wrapped(content: unknown, opening: string): unknown {
  if (typeof content === "string") return opening + content + WORD_JOINER;
  const rich =
    Array.isArray(content) || (typeof content === "object" && content !== null && "$$typeof" in content);
  return rich ? [opening, content, WORD_JOINER] : content;
}

/** The lowest `count` base-4 digits, most significant first, in invisible characters. */
function digits(value: number, count: number): string {
  let text = "";
  for (let shift = 2 * (count - 1); shift >= 0; shift -= 2)
    text += String.fromCharCode(FIRST_DIGIT + ((value >>> shift) & 3));
  return text;
}

function fnv1a(text: string): number {
  let hash = 2166136261;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 16777619);
  return hash >>> 0;
}
