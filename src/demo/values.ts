import { isRecord } from "@/session/isRecord";

/** A value of a query or a body as text: nothing gives the empty text. */
export function textOf(value: unknown): string {
  return typeof value === "string" || typeof value === "number" ? String(value) : "";
}

/** A value as text, or null when it isn't one. */
export function textOrNull(value: unknown): string | null {
  return typeof value === "string" ? value : null;
}

/** The records of a list in a body; anything else in it is left out. */
export function recordsOf(value: unknown): Record<string, unknown>[] {
  return Array.isArray(value) ? value.filter(isRecord) : [];
}

export function textsOf(value: unknown): string[] {
  return Array.isArray(value) ? value.filter((entry) => typeof entry === "string") : [];
}

export function numbersOf(value: unknown): number[] {
  return Array.isArray(value) ? value.filter((entry) => typeof entry === "number") : [];
}

/** Lower case by Danish rules, for searches. Every letter keeps its place: a small "İ" would take two. */
export function lower(text: string | null): string {
  return (text ?? "").replaceAll("İ", "I").toLocaleLowerCase("da");
}

/** A piece cut out of a text, without the halves of emojis that the cuts left at its ends. */
export function wholeCharacters(piece: string): string {
  return piece.replace(/^[\uDC00-\uDFFF]|[\uD800-\uDBFF]$/g, "");
}

/** A body by the type that the client sends it in. Any field may be missing. */
export function sent<Body>(body: Record<string, unknown>): Partial<Body> {
  return body as Partial<Body>;
}
