// Runs in every page of the local server, before its content. It follows the look that the app has stored, and
// fills each element that names a `data-view` with the records at its `data-source`. The interface knows the user
// by the session cookie.

const root = document.documentElement;
const stored = (key) => localStorage.getItem(`kavro-${key}`);
const prefersDark = matchMedia("(prefers-color-scheme: dark)").matches;
root.classList.toggle("dark", stored("theme") === "dark" || (stored("theme") !== "light" && prefersDark));
root.classList.toggle("bold-text", stored("bold-text") === "1");
root.classList.toggle("high-contrast", stored("high-contrast") === "1");
root.style.fontSize = { small: "90%", large: "115%", larger: "130%" }[stored("text-size")] ?? "";

/** Text that is HTML already; everything else that is put into HTML comes out as plain text. */
const raw = (markup) => ({ markup: markup ?? "" });
function written(value) {
  if (value?.markup !== undefined) return value.markup;
  if (Array.isArray(value)) return value.map(written).join("");
  return String(value ?? "").replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);
}
function html(parts, ...values) {
  return raw(parts.map((part, at) => part + (at < values.length ? written(values[at]) : "")).join(""));
}

const dates = new Intl.DateTimeFormat("da-DK", {
  dateStyle: "medium",
  timeStyle: "short",
  timeZone: "Europe/Copenhagen",
});
const time = (instant) => (instant ? dates.format(new Date(instant)) : "");

function face(address, shape = "") {
  return address
    ? html`<img class="face ${shape}" src="${address}" alt="" />`
    : html`<span class="face ${shape}"></span>`;
}
function row(href, { picture, shape, title, note, count }) {
  return html`<li>
    <a href="${href}"
      >${picture === undefined ? "" : face(picture, shape)}<span
        >${title}<span class="note">${note}</span></span
      >${count ? html`<span class="count">${count}</span>` : ""}</a
    >
  </li>`;
}
const rows = (records, toRow, none) =>
  records?.length
    ? html`<ul class="card rows">
        ${records.map(toRow)}
      </ul>`
    : html`<p class="card">${none}</p>`;

const MARKS = { strong: "strong", em: "em", underline: "u", strike: "s", code: "code" };
function run({ type, text, name, content, href, url }) {
  if (type === "break") return raw("<br>");
  if (url) return html`<img src="${url}" alt="" height="20" />`;
  const inner = content ? content.map(run) : (text ?? (name && `@${name}`));
  if (href) return html`<a href="${href}">${inner}</a>`;
  const mark = MARKS[type];
  return mark ? html`${raw(`<${mark}>`)}${inner}${raw(`</${mark}>`)}` : inner;
}
/** A formatted text. */
function rich(blocks) {
  return (blocks ?? []).map(({ content, blocks: inner, items, text, src }) => {
    if (src) return html`<img class="cover" src="${src}" alt="" />`;
    if (items)
      return html`<ul>
        ${items.map((item) => html`<li>${rich(item)}</li>`)}
      </ul>`;
    if (inner) return html`<blockquote>${rich(inner)}</blockquote>`;
    return html`<p>${content ? content.map(run) : text}</p>`;
  });
}

function writing(
  { author, createdAt, title, bodyBlocks, attachments },
  { where = "", level = 0, more = "" } = {},
) {
  const picture = attachments?.find((one) => one.kind === "image");
  const name = author ? html`<a href="/profil/${author.id}">${author.name}</a>` : "Anonym";
  return html`<article class="card ${level > 0 ? "reply" : ""}">
    <div class="who">
      ${face(author?.avatar.small)}<span>${name}<span class="note">${where} ${time(createdAt)}</span></span>
    </div>
    ${title ? html`<h2>${title}</h2>` : ""}
    ${picture?.url ? html`<img class="cover" src="${picture.url}" alt="" />` : ""} ${rich(bodyBlocks)} ${more}
  </article>`;
}
const post = (one) =>
  writing(one, {
    where: html`<a href="/grupper/${one.group.slug}">${one.group.name}</a> ·`,
    more: html`<a href="/grupper/${one.group.slug}/opslag/${one.id}">Kommentarer (${one.replyCount})</a>`,
  });
const person = ({ id, name, avatar }, note) =>
  row(`/profil/${id}`, { picture: avatar.small, title: name, note });
const group = ({ slug, name, coverImageUrl, memberCount, unreadCount }) =>
  row(`/grupper/${slug}`, {
    picture: coverImageUrl,
    shape: "square",
    title: name,
    note: memberCount && `${memberCount} medlemmer`,
    count: unreadCount,
  });
const event = ({ id, title, startsAt, location, coverUrl }) =>
  row(`/begivenheder/${id}`, {
    picture: coverUrl,
    shape: "square",
    title,
    note: [time(startsAt), location].filter(Boolean).join(" · "),
  });

const views = {
  feed: (entries) => entries.map((entry) => post(entry.post)),
  posts: (posts) => (posts.length ? posts.map(post) : html`<p class="card">Ingen opslag endnu.</p>`),
  post,
  comments: (comments) => comments.map((one) => writing(one, { level: one.depth })),
  groups: (groups) => rows(groups, group, "Ingen grupper."),
  group: ({ name, coverImageUrl, description, memberCount }) =>
    html`<section class="card">
      ${coverImageUrl ? html`<img class="cover" src="${coverImageUrl}" alt="" />` : ""}
      <h2>${name}</h2>
      <p class="note">${memberCount} medlemmer</p>
      <p>${description}</p>
    </section>`,
  members: (members) => rows(members, ({ user, role }) => person(user, role), "Ingen medlemmer."),
  events: (events) => rows(events, event, "Ingen kommende begivenheder."),
  event: ({ title, coverUrl, startsAt, location, descriptionHtml, rsvpSummary }) =>
    html`<section class="card">
      ${coverUrl ? html`<img class="cover" src="${coverUrl}" alt="" />` : ""}
      <h2>${title}</h2>
      <p>${time(startsAt)}<span class="note">${location}</span></p>
      ${raw(descriptionHtml)}
      <p class="note">${rsvpSummary.goingCount} deltager, ${rsvpSummary.interestedCount} er interesseret</p>
    </section>`,
  conversations: (conversations) =>
    rows(
      conversations,
      ({ id, name, participants, avatar, lastMessage, unreadCount }) => {
        const others = participants.filter((one) => !one.isSelf).map(({ user }) => user);
        return row(`/beskeder/${id}`, {
          picture: avatar?.small || others[0]?.avatar.small,
          title: name || others.map((user) => user.name).join(", ") || "Noter til mig selv",
          note: lastMessage?.excerpt,
          count: unreadCount,
        });
      },
      "Ingen beskeder.",
    ),
  messages: (messages) =>
    messages
      .toSorted((a, b) => a.id - b.id)
      .map(
        ({ isMine, author, bodyBlocks, createdAt }) =>
          html`<div class="card ${isMine ? "mine" : "theirs"}">
            <span class="note">${isMine ? "" : author?.name} ${time(createdAt)}</span>${rich(bodyBlocks)}
          </div>`,
      ),
  notifications: (notifications) =>
    rows(
      notifications,
      ({ href, text, createdAt, actor, unreadCount }) =>
        row(href, { picture: actor?.avatar.small, title: text, note: time(createdAt), count: unreadCount }),
      "Ingen notifikationer.",
    ),
  profile: ({ name, avatar, bioText, mitIdVerifiedAt, groups }) =>
    html`<section class="card">
        <div class="who">
          ${face(avatar.small)}<span
            >${name}<span class="note">${mitIdVerifiedAt ? "Bekræftet med MitID" : ""}</span></span
          >
        </div>
        <p>${bioText}</p>
      </section>
      ${rows(groups, group, "Ingen fælles grupper.")}`,
  invites: (invites) =>
    rows(
      invites,
      ({ label, signupCount }) => row("/inviter", { title: label, note: `${signupCount} tilmeldte` }),
      "Ingen links endnu.",
    ),
  decision: ({ text }) => html`<p class="card">${text}</p>`,
  news: (sources) => rows(sources, ({ name }) => row("/feed/nyheder", { title: name }), "Ingen medier."),
};

async function fill(element) {
  const { view, source } = element.dataset;
  try {
    const answer = await fetch(`/api/v1${source}`);
    const { data, error } = await answer.json();
    element.innerHTML = written(answer.ok ? views[view](data) : html`<p class="card">${error.message}</p>`);
  } catch {
    element.innerHTML = `<p class="card">Indholdet kunne ikke hentes.</p>`;
  }
}
document.addEventListener("DOMContentLoaded", () => document.querySelectorAll("[data-view]").forEach(fill));

/** What a page says to the app; without the app, nothing hears it. */
// oxlint-disable-next-line no-unused-vars -- pages call it
function tellApp(message) {
  window.ReactNativeWebView?.postMessage(JSON.stringify(message));
}
