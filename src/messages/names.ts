/*
 * Turns people, conversations and system events into the names and lines that are shown.
 * Everything rests on fullName, which always has an answer: firstName shortens it, and titles and
 * system lines are built from the two.
 */
import type { Person } from "@/session/records";
import { commonMessages } from "@/ui/text/commonMessages";
import { translate, type Locale } from "@/ui/text/locales";
import { dmMessages } from "./dmMessages";
import type { Conversation, Message } from "./records";
import { titleUsers } from "./titleUsers";

type Named = Pick<Person, "name"> | null | undefined;

/**
 * A group without a name lists this many people before the rest become a number.
 */
const NAMED_IN_TITLE = 3;

export function fullName(person: Named, locale: Locale): string {
  // A name of nothing but spaces is trimmed to an empty one and counts as unknown too.
  return person?.name?.trim() || translate(commonMessages, locale).unknown;
}

export function firstName(person: Named, locale: Locale): string {
  return fullName(person, locale).split(" ", 1)[0] ?? "";
}

/** Who wrote a message, or a quoted one. */
export function authorLabel(
  { author, importedAuthorName }: Pick<Message, "author" | "importedAuthorName">,
  locale: Locale,
): string {
  // The imported name is used only when there is no author; with neither, firstName falls back on
  // the word for unknown.
  if (author || !importedAuthorName) return firstName(author, locale);
  return translate(dmMessages, locale).fromMessenger(importedAuthorName);
}

export function conversationTitle(conversation: Conversation, locale: Locale): string {
  const t = translate(dmMessages, locale);
  // A name given to the conversation goes before everything worked out from its participants.
  if (conversation.name) return conversation.name;
  if (conversation.isSelfConversation) {
    const self = conversation.participants.find(({ isSelf }) => isSelf);
    return t.yourselfTitle(fullName(self?.user, locale));
  }
  const { users, deleted } = titleUsers(conversation);
  if (deleted) return t.deletedPerson;
  if (users.length === 0) return t.onlyYou;
  if (users.length === 1) return fullName(users[0], locale);
  const named = users.slice(0, NAMED_IN_TITLE).map((user) => firstName(user, locale));
  // With five people, three are named and two remain, so the title ends in " +2"; with exactly
  // three nothing is added.
  const rest = users.length - named.length;
  return named.join(", ") + (rest > 0 ? ` +${rest}` : "");
}

/** What a message reports that nobody wrote: that somebody left, say. */
export function systemLine(
  { author, actionCode, actionText }: Pick<Message, "author" | "actionCode" | "actionText">,
  locale: Locale,
): string {
  const t = translate(dmMessages, locale);
  const name = fullName(author, locale);
  switch (actionCode) {
    case "user_left":
      return t.systemLeft(name);
    case "user_rejoined":
      return t.systemRejoined(name);
    case "removed_user":
      return t.systemRemoved(name);
    case "invited_user":
      return t.systemAdded(name);
    case "renamed_conversation":
      return actionText ? t.systemRenamed(name, actionText) : t.systemNameCleared(name);
    // A code that isn't listed here still gets a general line with the name in it.
    default:
      return t.systemUpdated(name);
  }
}
