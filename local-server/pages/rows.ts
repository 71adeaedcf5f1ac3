/*
 * Turns records into lists of links in two steps. The functions ending in Row bring a group,
 * member, event, conversation or notification into one common shape, and rows draws a list of that
 * shape. A caller hands rows the items, the function that fits them and the text for an empty
 * list. The conversation functions share titleUsers, so title and fallback picture come from the
 * same people.
 */
import type { NotificationRow } from "@/notifications/records";
import type { EventRecord } from "@/events/records";
import type { Group, GroupMemberRow } from "@/groups/records";
import type { Conversation } from "@/messages/records";
import { titleUsers } from "@/messages/titleUsers";
import { html, type Html } from "./html";
import { note } from "./layout";
import { dayAndTime, moment } from "./times";

interface Row {
  href: string;
  title: string | null;
  under?: string | null;
  /** Null shows the title's first letter in the picture's place. */
  picture?: string | null;
  square?: boolean;
  /**
   * Both 0 and a missing count leave the badge out.
   */
  count?: number;
}

/** A person's or a group's picture, or the first letter of the name, past any quotation mark. */
export function face(name: string | null | undefined, picture: string | null | undefined, shape = ""): Html {
  // The pattern takes the first letter of any alphabet or the first digit, so a quoted "42 venner"
  // gives 4. A name with neither leaves the circle or square empty, and an empty picture address
  // counts as no picture.
  return picture
    ? html`<img class="face ${shape}" src="${picture}" alt="" />`
    : html`<span class="face ${shape}" aria-hidden="true">${/[\p{L}\d]/u.exec(name ?? "")?.[0]}</span>`;
}

export function rows<Item>(items: readonly Item[] | null, rowOf: (item: Item) => Row, none: string): Html {
  if (!items?.length) return note(none);
  // An undefined picture leaves the face out altogether, while null still calls face and gets the
  // letter. A function that makes rows must therefore turn a missing picture into null if the
  // letter is wanted.
  return html`<ul class="card rows">
    ${items.map(rowOf).map(
      ({ href, title, under, picture, square, count }) =>
        html`<li>
          <a href="${href}">
            ${picture !== undefined && face(title, picture, square ? "square" : "")}
            <span>${title}<span class="note">${under}</span></span>
            ${count ? html`<span class="count">${count}<span class="unseen"> ulæste</span></span>` : ""}
          </a>
        </li>`,
    )}
  </ul>`;
}

/**
 * The counts are optional so that shorter group records without them can be listed too.
 */
type ListedGroup = Pick<Group, "slug" | "name" | "coverImageUrl"> &
  Partial<Pick<Group, "memberCount" | "unreadCount">>;
/**
 * Only an undefined memberCount drops the line under the name; a group with 0 members still says
 * so.
 */
export const groupRow = ({ slug, name, coverImageUrl, memberCount, unreadCount }: ListedGroup): Row => ({
  href: `/grupper/${slug}`,
  title: name,
  under: memberCount === undefined ? null : `${memberCount} medlemmer`,
  picture: coverImageUrl,
  square: true,
  count: unreadCount,
});

/**
 * The null means that an ordinary member gets no text under the name.
 */
const ROLES = { admin: "Administrator", moderator: "Moderator", member: null };
export const memberRow = ({ user, role }: GroupMemberRow): Row => ({
  href: `/profil/${user.id}`,
  title: user.name,
  under: ROLES[role],
  picture: user.avatar.small,
});

/**
 * The filter drops an empty location together with its separator. The no-break space ties the dot
 * to the date, so a line can break only after the dot.
 */
export const eventRow = ({ id, title, startsAt, location, coverUrl }: EventRecord): Row => ({
  href: `/begivenheder/${id}`,
  title,
  under: [dayAndTime(startsAt), location].filter(Boolean).join("\u00a0· "),
  picture: coverUrl,
  square: true,
});

export function conversationTitle(conversation: Conversation): string {
  const names = titleUsers(conversation).users.map(({ name }) => name);
  // The operator is "||" because an empty name, and the empty string that join gives for no users,
  // must both fall through to the next choice.
  return conversation.name || names.join(", ") || "Noter til mig selv";
}

/**
 * The picture ends in null and never in undefined, so a conversation without any picture still
 * shows a letter.
 */
export const conversationRow = (conversation: Conversation): Row => ({
  href: `/beskeder/${conversation.id}`,
  title: conversationTitle(conversation),
  under: conversation.lastMessage?.excerpt,
  picture: conversation.avatar?.small || titleUsers(conversation).users[0]?.avatar.small || null,
  count: conversation.unreadCount,
});

/**
 * Without an actor the picture is null, and the face shows the first letter of the notification's
 * text.
 */
export const notificationRow = ({ href, text, createdAt, actor, unreadCount }: NotificationRow): Row => ({
  href,
  title: text,
  under: moment(createdAt),
  picture: actor?.avatar.small ?? null,
  count: unreadCount,
});
