import type { TextRun } from "@/ui/GrowingInput";
import type { Participant } from "../records";

export interface Bot {
  id: number;
  name: string;
}

interface BotGreeting {
  bot: Bot;
  /** Of the greeting, from the text's first character that isn't blank. */
  length: number;
}

const GREETING = /^kære\s+/;

/** Whom a message greets at its beginning: "Kære Kavro-bot, hvornår …" is a question to that bot. */
export function matchAddressedBot(text: string, bots: readonly Bot[]): BotGreeting | null {
  const lower = text.trimStart().toLocaleLowerCase("da");
  const start = GREETING.exec(lower)?.[0].length;
  if (start === undefined) return null;
  for (const bot of bots) {
    const name = bot.name.trim().toLocaleLowerCase("da");
    const end = start + name.length;
    // Two units hold any character.
    const goesOn = /^[\p{L}\p{N}]/u.test(lower.slice(end, end + 2));
    if (name && lower.startsWith(name, start) && !goesOn) return { bot, length: end };
  }
  return null;
}

/** The bots that can be greeted in a conversation: none in one between two, where every message is for the other. */
export function groupDmBots(participants: readonly Participant[] | null | undefined): Bot[] | undefined {
  if (!participants || participants.length <= 2) return undefined;
  return participants
    .filter(({ isSelf, user }) => !isSelf && user.isBot)
    .map(({ user }) => ({ id: user.id, name: user.name ?? "" }));
}

/** A text whose greeting of a bot, so long, is drawn in its own colour. */
export function greetingRuns(text: string, length: number | undefined, color: string): TextRun[] {
  if (length === undefined) return [{ text }];
  const start = text.length - text.trimStart().length;
  return [
    { text: text.slice(0, start) },
    { text: text.slice(start, start + length), style: { color, fontWeight: "600" } },
    { text: text.slice(start + length) },
  ];
}
