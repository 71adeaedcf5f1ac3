/*
 * Finds the page for a path and fills it with records. communityPage goes through PAGES from the
 * top and hands the captured parts of the path to the builder, which reads what it needs and
 * returns a title and a body made of cards and rows. The order of PAGES carries meaning:
 * /grupper/mine and /grupper/opret would be taken for groups of those names if the pattern for a
 * group came before them, and a post inside a group for one of its tabs. When the record a page is
 * about is missing, the builder gives null; a missing list still gives a page.
 */
import type { NotificationRow } from "@/notifications/records";
import type { PersonalInviteLink, Profile } from "@/profile/records";
import type { EventRecord } from "@/events/records";
import type { Group, GroupDocument, GroupMemberRow } from "@/groups/records";
import type { Conversation, Message } from "@/messages/records";
import type { Comment, FeedEntry, NewsItem, NewsSource, Post } from "@/posts/records";
import type { Me } from "@/session/records";
import { commentCard, eventCard, groupCard, messageList, postCard, profileCard } from "./cards";
import { groupMap } from "./groupMap";
import { html, type Html } from "./html";
import { form, links, note, tabs, type Content } from "./layout";
import {
  conversationRow,
  conversationTitle,
  eventRow,
  groupRow,
  memberRow,
  notificationRow,
  rows,
} from "./rows";
import { moment } from "./times";

/**
 * All that a builder has to work with besides the parts of the path. Since read can give null,
 * each builder decides whether that means no page or just an empty list.
 */
interface Community {
  me: Me;
  query: URLSearchParams;
  /** A record of the interface, as the user sees it. Each path has one type of record, which the caller names. */
  read: <Data>(path: string, query?: Record<string, string>) => Data | null;
}

/** Null when the page's record doesn't exist. */
type Builder = (community: Community, ...places: string[]) => Content | null;

/**
 * A list that couldn't be read and an empty one look the same. The arrow is needed because map
 * would otherwise pass the index to postCard as its options.
 */
const posts = (found: readonly Post[] | null): Html[] =>
  found?.length ? found.map((post) => postCard(post)) : [note("Ingen opslag endnu.")];

/**
 * Only the number of the post matters: /opslag/12, /grupper/kor/opslag/12 and
 * /begivenheder/3/opslag/12 all show post 12. The comments come as one flat list, in which each
 * card is indented by its own depth.
 */
const thread: Builder = ({ read }, id) => {
  const post = read<Post>(`/posts/${id}`);
  if (!post) return null;
  const comments = read<Comment[]>(`/posts/${id}/comments`, { depth: "all" }) ?? [];
  return { title: "Opslag", body: [postCard(post, { alone: true }), ...comments.map(commentCard)] };
};

/**
 * The tab is the rest of the path with its slash, or empty for the group's front page:
 * /grupper/kor/medlemmer gives "kor" and "/medlemmer".
 */
const groupPage: Builder = ({ read }, slug = "", tab = "") => {
  const group = read<Group>(`/groups/${slug}`);
  if (!group) return null;
  // A function, so that only the open tab's records are read, and only once the group is known to
  // exist.
  const inTab = () => {
    switch (tab) {
      case "":
        return posts(read<Post[]>(`/groups/${slug}/posts`));
      case "/begivenheder":
        return rows(read<EventRecord[]>("/events", { group: slug }), eventRow, "Ingen begivenheder.");
      case "/medlemmer":
        return rows(read<GroupMemberRow[]>(`/groups/${slug}/members`), memberRow, "Ingen medlemmer.");
      case "/dokumenter":
        return rows(
          read<GroupDocument[]>(`/groups/${slug}/documents`),
          ({ url, title, filename }) => ({ href: url, title, under: filename }),
          "Ingen dokumenter.",
        );
      case "/undergrupper":
        return rows(read<Group[]>("/groups", { parent: slug }), groupRow, "Ingen undergrupper.");
      // "/om" ends here, as the group's card above the tabs already tells about it. So does an
      // unknown tab, which shows the card and the tabs alone.
      default:
        return [];
    }
  };
  // The keys are whole paths, so path + tab names the open one among them.
  const path = `/grupper/${slug}`;
  const pages = {
    [path]: "Opslag",
    [`${path}/om`]: "Om",
    [`${path}/begivenheder`]: "Begivenheder",
    [`${path}/medlemmer`]: "Medlemmer",
    [`${path}/dokumenter`]: "Dokumenter",
    [`${path}/undergrupper`]: "Undergrupper",
  };
  return { title: group.name, body: html`${groupCard(group)}${tabs(pages, path + tab)}${inTab()}` };
};

const FEED_TABS = { "/feed": "Opslag", "/feed/nyheder": "Nyheder" };

/**
 * The sources must be read first, because their ids choose the news: sources 1 and 4 are asked for
 * as "1,4".
 */
const news: Builder = ({ read }) => {
  const sources = read<NewsSource[]>("/news/sources") ?? [];
  const items = read<NewsItem[]>("/news", { sources: sources.map(({ id }) => id).join(",") });
  // An item without a picture borrows the icon of its source; without that either, it has none.
  const row = ({ url, title, imageUrl, sourceId, publishedAt }: NewsItem) => {
    const source = sources.find(({ id }) => id === sourceId);
    return {
      href: url,
      title,
      under: `${source?.name} · ${moment(publishedAt)}`,
      picture: imageUrl ?? source?.iconUrl ?? null,
      square: true,
    };
  };
  return { title: "Feed", body: [tabs(FEED_TABS, "/feed/nyheder"), rows(items, row, "Ingen nyheder.")] };
};

/**
 * Built once and shared, as it depends on no user. Each path below /indstillinger shows this same
 * list.
 */
const SETTINGS = links([
  ["/indstillinger/konto", "Konto"],
  ["/indstillinger/notifikationer", "Notifikationer"],
  ["/indstillinger/privatliv", "Privatliv"],
  ["/indstillinger/udseende", "Udseende"],
  ["/indstillinger/verificering", "Verificering"],
]);

const PROFILE_LINKS = links([
  ["/indstillinger", "Indstillinger"],
  ["/verificer", "Bekræft din identitet med MitID"],
  ["/inviter", "Inviter"],
  ["/om", "Om Kavro"],
  ["/proev", "Prøvesider"],
]);

const SIGN_OUT = html`<button class="plain" onclick="fetch('/api/v1/sessions/current', { method: 'DELETE' })">
  Log ud
</button>`;

/**
 * Without an id it is the user's own profile; that is how ownProfile calls it. The default is text
 * because ids from the path are text as well.
 */
const profile: Builder = ({ read, me }, id = String(me.id)) => {
  const found = read<Profile>(`/users/${id}`);
  return (
    found && {
      title: found.name ?? "Profil",
      body: [profileCard(found), rows(found.groups, groupRow, "Ingen fælles grupper.")],
    }
  );
};

/**
 * Takes the title over and adds to the body, so the own profile follows changes in profile. A
 * missing record passes through as null.
 */
const ownProfile: Builder = (community) => {
  const page = profile(community);
  return page && { ...page, body: html`${page.body}${PROFILE_LINKS}${SIGN_OUT}` };
};

/** The app shows this page without a bar of its own, so the way back is in the page. */
const FEEDBACK = html`${form("Hvad virker, og hvad driller?", "Send")}<button
    class="plain"
    onclick="tellApp({ type: 'close' })"
  >
    Luk
  </button>`;

/**
 * Waits for load, when the pictures have their heights; scrolling earlier could stop short of the
 * newest message.
 */
const TO_THE_END = html`<script>
  addEventListener("load", () => scrollTo(0, document.body.scrollHeight));
</script>`;

/** The pages of the community, over the records of the interface. The first pattern that matches counts. */
const PAGES: [RegExp, Builder][] = [
  [
    /^\/feed$/,
    ({ read }) => ({
      title: "Feed",
      body: [tabs(FEED_TABS, "/feed"), ...posts((read<FeedEntry[]>("/feed") ?? []).map(({ post }) => post))],
    }),
  ],
  [/^\/feed\/nyheder$/, news],
  [
    /^\/grupper\/mine$/,
    ({ read }) => ({
      title: "Mine grupper",
      body: [
        rows(read<Group[]>("/groups", { member: "me", sort: "personal" }), groupRow, "Ingen grupper endnu."),
        links([["/grupper", "Find flere grupper"]]),
      ],
    }),
  ],
  [
    /^\/grupper$/,
    ({ read, query }) => {
      // The map gets the groups unfiltered and the query beside them, while the list below sends
      // the query on with its request.
      if (query.get("view") === "map") return groupMap(read<Group[]>("/groups") ?? [], query);
      // Each parameter goes on as a filter under its own name. Of a repeated one the last counts:
      // ?q=a&q=b asks for b.
      const groups = read<Group[]>("/groups", Object.fromEntries(query));
      return { title: "Find grupper", body: rows(groups, groupRow, "Ingen grupper.") };
    },
  ],
  [
    /^\/grupper\/opret$/,
    () => ({ title: "Opret gruppe", titledByApp: true, body: form("Gruppens navn", "Opret") }),
  ],
  [/^(?:\/grupper\/[^/]+|\/begivenheder\/\d+)?\/opslag\/(\d+)$/, thread],
  [/^\/grupper\/([^/]+)((?:\/.+)?)$/, groupPage],
  [
    /^\/begivenheder$/,
    ({ read }) => ({
      title: "Begivenheder",
      body: [
        rows(read<EventRecord[]>("/events"), eventRow, "Ingen kommende begivenheder."),
        links([["/begivenheder/opret", "Opret begivenhed"]]),
      ],
    }),
  ],
  [
    /^\/begivenheder\/opret$/,
    () => ({ title: "Opret begivenhed", titledByApp: true, body: form("Titel", "Opret") }),
  ],
  [
    /^\/begivenheder\/(\d+)$/,
    ({ read }, id) => {
      const event = read<EventRecord>(`/events/${id}`);
      const discussion = links([[`/begivenheder/${id}/diskussion`, "Diskussion"]]);
      // Without the event there is no page, though the link to its discussion has already been
      // made.
      return event && { title: event.title, body: [eventCard(event), discussion] };
    },
  ],
  [
    /^\/begivenheder\/(\d+)\/diskussion$/,
    ({ read }, id) => ({ title: "Diskussion", body: posts(read<Post[]>(`/events/${id}/posts`)) }),
  ],
  [
    /^\/beskeder(\/anmodninger)?$/,
    ({ read }, requests) => ({
      title: requests ? "Beskedanmodninger" : "Beskeder",
      white: requests !== undefined,
      body: rows(
        read<Conversation[]>("/conversations", { state: requests ? "pending" : "accepted" }),
        conversationRow,
        "Ingen beskeder.",
      ),
    }),
  ],
  [/^\/beskeder\/ny$/, () => ({ title: "Ny besked", white: true, body: form("Til", "Næste") })],
  [
    /^\/beskeder\/(\d+)$/,
    ({ read }, id) => {
      const conversation = read<Conversation>(`/conversations/${id}`);
      // Missing messages leave an empty conversation; only a missing conversation means that there
      // is no page.
      const messages = read<Message[]>(`/conversations/${id}/messages`) ?? [];
      return (
        conversation && {
          title: conversationTitle(conversation),
          white: true,
          body: [...messageList(messages), TO_THE_END],
        }
      );
    },
  ],
  [
    /^\/notifikationer$/,
    ({ read }) => ({
      title: "Notifikationer",
      body: rows(read<NotificationRow[]>("/notifications"), notificationRow, "Ingen notifikationer."),
    }),
  ],
  [/^\/profil$/, ownProfile],
  [/^\/profil\/(\d+)$/, profile],
  [/^\/indstillinger(?:\/.+)?$/, () => ({ title: "Indstillinger", body: [SETTINGS, SIGN_OUT] })],
  [
    /^\/inviter$/,
    ({ read }) => ({
      title: "Inviter",
      body: rows(
        read<PersonalInviteLink[]>("/me/invite-links"),
        ({ label, signupCount }) => ({
          href: "/inviter",
          title: label ?? "Link uden navn",
          under: `${signupCount} tilmeldte`,
        }),
        "Ingen links endnu.",
      ),
    }),
  ],
  [
    /^\/afgoerelser\/(\d+)$/,
    ({ read }, id) => {
      // The decision is read as a notification, so the number in the path is a notification's id.
      const decision = read<NotificationRow>(`/notifications/${id}`);
      return decision && { title: "Afgørelse", body: note(decision.text) };
    },
  ],
  [
    /^\/velkommen$/,
    ({ read }) => ({
      title: "Velkommen til Kavro",
      body: [
        note("Find de grupper, du hører til i."),
        rows(read<Group[]>("/groups"), groupRow, "Ingen grupper."),
      ],
    }),
  ],
  [/^\/feedback$/, () => ({ title: "Giv feedback", body: FEEDBACK })],
  [
    /^\/soeg$/,
    ({ read, query }) => {
      // The form has no method, so the browser sends it as a GET to this same page: searching for
      // kor opens /soeg?q=kor. An empty text reads no groups and leaves just the form.
      const wanted = query.get("q") ?? "";
      return {
        title: "Søg",
        body: [
          html`<form action="/soeg">
            <label>Søg i Kavro<input type="search" name="q" value="${wanted}" /></label>
          </form>`,
          html`${wanted && rows(read<Group[]>("/groups", { q: wanted }), groupRow, "Ingen grupper passer.")}`,
        ],
      };
    },
  ],
];

/** Null when the community has no such page. */
export function communityPage(path: string, community: Community): Content | null {
  // The patterns have no g flag, so exec starts at the beginning each time and they can be shared
  // between requests.
  for (const [pattern, build] of PAGES) {
    const found = pattern.exec(path);
    // Drops the whole match and passes on the groups. An optional group that didn't match is
    // undefined: /beskeder asks for accepted conversations, /beskeder/anmodninger for pending
    // ones. A builder's null is final; later patterns aren't tried.
    if (found) return build(community, ...found.slice(1));
  }
  return null;
}
