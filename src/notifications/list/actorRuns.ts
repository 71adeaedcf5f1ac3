import type { NotificationRow } from "../records";

interface TextRun {
  text: string;
  bold: boolean;
}

/** The sentence of a notification, with the name that it begins with in bold; what is glued to the name is too. */
export function actorRuns({ text, template }: Pick<NotificationRow, "text" | "template">): TextRun[] {
  const { actorName } = template.params;
  if (typeof actorName !== "string" || actorName === "" || !text.startsWith(actorName)) {
    return [{ text, bold: false }];
  }
  const ending = /^[^\s,.:;!?]*/.exec(text.slice(actorName.length))?.[0] ?? "";
  const end = actorName.length + ending.length;
  return [
    { text: text.slice(0, end), bold: true },
    { text: text.slice(end), bold: false },
  ].filter((run) => run.text !== "");
}
