/** A piece of a page. */
export interface Html {
  readonly markup: string;
}

type Part = Html | string | number | false | null | undefined | readonly Part[];

/** Texts that are put into it come out as plain text. */
export function html(pieces: TemplateStringsArray, ...parts: Part[]): Html {
  return { markup: String.raw({ raw: pieces }, ...parts.map(written)) };
}

function written(part: Part): string {
  if (part === false || part === null || part === undefined) return "";
  if (typeof part !== "object") return String(part).replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);
  return "markup" in part ? part.markup : part.map(written).join("");
}

/** A value as it stands in a page's script. */
export function inScript(value: unknown): Html {
  return { markup: JSON.stringify(value).replaceAll("<", "\\u003c") };
}
