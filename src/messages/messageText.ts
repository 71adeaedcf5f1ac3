import type { Message } from "./records";

type Body = Pick<Message, "bodyHtml" | "bodyMarkdown">;

/** A message as plain text: to copy it, and where it isn't drawn with its formatting. */
export function messageText({ bodyHtml, bodyMarkdown }: Body): string {
  return bodyHtml ? textOfHtml(bodyHtml) : (bodyMarkdown ?? "").trim();
}

const BOT_ADDRESS =
  /<span\b[^>]*\sclass=["'](?:[^"']*\s)?kavro-bot-address(?:\s[^"']*)?["'][^>]*>([^<]*)<\/span>/i;

/** The words at the start of a message that address a bot, as the server marks them. */
export function botGreeting(bodyHtml: string | null | undefined): string | null {
  const greeting = bodyHtml && BOT_ADDRESS.exec(bodyHtml)?.[1];
  return (greeting && textOfHtml(greeting)) || null;
}

/** Tags go first and references are decoded last, and once: what somebody wrote about tags stays as they wrote it. */
function textOfHtml(html: string): string {
  return html
    .replace(/<br\b[^>]*>/gi, "\n")
    .replace(/<\/(?:p|div|li|blockquote|h\d)\s*>/gi, "\n")
    .replace(/<img\b[^>]*?\salt="([^"]*)"[^>]*>/gi, "$1")
    .replace(/<[^>]*>/g, "")
    .replace(/&(#?\w+);/g, decoded)
    .replace(/\n{3,}/g, "\n\n")
    .trim();
}

const NAMED = new Map([
  ["amp", "&"],
  ["lt", "<"],
  ["gt", ">"],
  ["quot", '"'],
  ["apos", "'"],
  ["nbsp", " "],
]);

function decoded(reference: string, name: string): string {
  const digits = /^#(?:(\d+)|x([\da-f]+))$/i.exec(name);
  if (!digits) return NAMED.get(name) ?? reference;
  const code = digits[1] === undefined ? parseInt(digits[2] ?? "", 16) : Number(digits[1]);
  return code <= 0x10ffff ? String.fromCodePoint(code) : reference;
}
