/*
 * Builds the parts of a page that show a record in full, from posts and events to the messages of
 * a conversation. Authors, reactions and times go through shared helpers, so they look alike
 * wherever they appear. Many optional parts are written as a value and a template joined by &&,
 * which hands html the empty value itself when there is nothing to show. Only messageList looks
 * beyond a single record: it compares neighbours before it draws a bubble.
 */
import type { Profile } from "@/profile/records";
import type { ReactionCount } from "@/emoji/records";
import type { EventRecord } from "@/events/records";
import type { Group } from "@/groups/records";
import type { Message } from "@/messages/records";
import type { Comment, Poll, Post } from "@/posts/records";
import type { Person } from "@/session/records";
import { html, type Html } from "./html";
import { attached, richText } from "./richText";
import { face } from "./rows";
import { clock, day, dayAndTime, moment } from "./times";

const personLink = (person: Person | null, unknown = "Anonym"): Html =>
  person ? html`<a class="name" href="/profil/${person.id}">${person.name}</a>` : html`<b>${unknown}</b>`;

function writer(author: Person | null, under: Html | string): Html {
  return html`<div class="who">
    ${face(author?.name, author?.avatar.small)}
    <span>${personLink(author)}<span class="note">${under}</span></span>
  </div>`;
}

/**
 * An emoji with a url is shown as a picture, with the emoji as its alternative text; others are
 * written as they are.
 */
const reactions = (counts: readonly ReactionCount[]): Html[] =>
  counts.map(
    ({ emoji, url, count }) =>
      html`<span class="chip"
        >${url ? html`<img class="emoji" src="${url}" alt="${emoji}" />` : emoji} ${count}</span
      >`,
  );

/**
 * The share is one of voters, not of votes: 3 votes from 8 voters give 37.5, shown as 38 %. The
 * shares needn't add up to 100. No voters give 0 instead of a division by zero. The option's html
 * is renamed because it would hide the html tag inside the callback.
 */
const poll = ({ name, options, voterCount }: Poll): Html =>
  html`<fieldset>
    <legend>${name}</legend>
    ${options.map(({ html: text, voteCount }) => {
      const share = voterCount ? Math.round((100 * (voteCount ?? 0)) / voterCount) : 0;
      return html`<label class="share"
        >${{ markup: text }} <meter max="100" value="${share}">${share} %</meter></label
      >`;
    })}
  </fieldset>`;

/**
 * With alone the post is on its own page, so the number of comments is plain text; elsewhere it
 * links to that page.
 */
export function postCard(post: Post, { alone = false } = {}): Html {
  const { group, title, polls, attachments, replyCount } = post;
  // 1 gives "1 kommentar", 0 gives "Ingen kommentarer" and 5 gives "5 kommentarer".
  const comments = replyCount === 1 ? "1 kommentar" : `${replyCount || "Ingen"} kommentarer`;
  return html`<article class="card">
    ${writer(post.author, html`<a href="/grupper/${group.slug}">${group.name}</a> · ${moment(post.createdAt)}`)}
    ${title && html`<h2>${title}</h2>`} ${richText(post.bodyBlocks)} ${attached(attachments)}
    ${polls.map(poll)}
    <p class="foot">
      ${reactions(post.reactions.counts)}
      ${
        alone
          ? html`<span>${comments}</span>`
          : html`<a href="/grupper/${group.slug}/opslag/${post.id}">${comments}</a>`
      }
    </p>
  </article>`;
}

export function commentCard(comment: Comment): Html {
  // A removed comment still takes its place in the thread, but nothing of its author or text is
  // shown.
  if (comment.state === "removed") return html`<p class="card note">Kommentaren er slettet.</p>`;
  // 16 px for each level, up to the third: depth 2 gives 32 px, depth 3 and depth 7 both give 48
  // px, so long threads keep their width.
  return html`<article class="card" style="margin-left: ${Math.min(comment.depth, 3) * 16}px">
    ${writer(comment.author, moment(comment.createdAt))} ${richText(comment.bodyBlocks)}
    ${attached(comment.attachments)} ${reactions(comment.reactions.counts)}
  </article>`;
}

export function groupCard({ coverImageUrl, description, memberCount }: Group): Html {
  return html`<section class="card">
    ${coverImageUrl && html`<img class="cover" src="${coverImageUrl}" alt="" />`}
    <p>${description}</p>
    <p class="note">${memberCount} medlemmer</p>
  </section>`;
}

/**
 * The numbers come from rsvpSummary, not from counting the faces, so the two needn't agree.
 */
export function eventCard(event: EventRecord): Html {
  const { coverUrl, startsAt, location, groups, goingAvatars, rsvpSummary } = event;
  return html`<section class="card">
    ${coverUrl && html`<img class="cover" src="${coverUrl}" alt="" />`}
    <p><b>${dayAndTime(startsAt)}</b><span class="note">${location}</span></p>
    ${richText(event.descriptionBlocks)}
    ${event.faq?.map(
      ({ question, answerBlocks }) =>
        html`<details>
          <summary>${question}</summary>
          ${richText(answerBlocks)}
        </details>`,
    )}
    <p class="faces">${goingAvatars.map(({ name, avatar }) => face(name, avatar.small))}</p>
    <p class="note">${rsvpSummary.goingCount} deltager, ${rsvpSummary.interestedCount} er interesseret</p>
    <p>${groups.map(({ slug, name }) => html`<a class="chip" href="/grupper/${slug}">${name}</a> `)}</p>
  </section>`;
}

/**
 * The time of the verification only decides whether the line is there; it isn't shown.
 */
export function profileCard({ name, avatar, coverUrl, bioText, mitIdVerifiedAt }: Profile): Html {
  return html`<section class="card">
    ${coverUrl && html`<img class="cover" src="${coverUrl}" alt="" />`}
    <div class="who">${face(name, avatar.medium, "large")} <span>${bioText}</span></div>
    ${mitIdVerifiedAt && html`<p class="note">✓ Bekræftet med MitID</p>`}
  </section>`;
}

/** A conversation, oldest first, under a line for each day. */
export function messageList(messages: readonly Message[]): Html[] {
  // Sorted as a copy, since sort would change the caller's list. The id stands for age here.
  return [...messages]
    .sort((a, b) => a.id - b.id)
    .map((message, at, all) => {
      // The first message has none before it and so opens a day.
      const before = all[at - 1];
      const newDay = !before || day(before.createdAt) !== day(message.createdAt);
      // The order of the tests matters: when newDay is false there is a message before, so its
      // kind can be read. Of two messages in a row from one person only the first is named; after
      // a system line or a new day the name comes again. Two unknown authors in a row count as the
      // same.
      const newWriter = newDay || before.kind === "system" || before.author?.id !== message.author?.id;
      return html`${newDay && html`<h2 class="day">${day(message.createdAt)}</h2>`}${bubble(message, newWriter)}`;
    });
}

/**
 * Only other people's messages use named; the user's own are marked by their class and a label.
 */
function bubble(message: Message, named: boolean): Html {
  const { kind, author, actionText, isMine, createdAt } = message;
  if (kind === "system") return html`<p class="day">${author?.name} kaldte samtalen “${actionText}”</p>`;
  // A message without blocks shows its Markdown source as one paragraph, unformatted.
  const text = message.bodyBlocks ? richText(message.bodyBlocks) : html`<p>${message.bodyMarkdown}</p>`;
  return html`<article class="bubble ${isMine ? "mine" : ""}">
    ${isMine ? html`<span class="unseen">Dig: </span>` : named && personLink(author)} ${text}
    ${attached(message.attachments)}
    <span class="note">${clock(createdAt)} ${reactions(message.reactions)}</span>
  </article>`;
}
