import type { PollInput, PollResults } from "@/compose/records";
import type { RichBlock } from "@/richText/records";
import type { ReactionSummary } from "@/emoji/records";
import type { AnnouncedEvent } from "@/events/records";
import type { GroupReference, PrivacyLevel } from "@/groups/records";
import type { Attachment } from "@/media/records";
import type { Instant, Person, PlaceToken } from "@/session/records";

/** What posts and comments have in common. To the server a comment is a post too, with an id of the same kind. */
interface Writing {
  /** Negative for a comment that exists only on this device. */
  id: number;
  /** Null when the server doesn't reveal who wrote an anonymous text. */
  author: Person | null;
  isAnonymous: boolean;
  anonymousAuthorRef: null;
  viaApp?: ViaApp | null;
  /** The group above this one for which the author writes as an administrator. */
  authorAffiliation: GroupReference | null;
  bodyBlocks: RichBlock[] | null;
  /** Shown when there are no blocks; empty in records that the client builds. */
  bodyHtml: string;
  bodyFormat: number;
  /** The source of the body. Only a record that was fetched alone has it, and null unless the viewer may edit. */
  bodyMarkdown?: string | null;
  /** The link whose preview the writer dismissed. */
  dismissedLinkPreviewUrl: string | null;
  attachments: Attachment[];
  createdAt: Instant;
  /** Null while an attached video is being prepared: nobody else sees the text yet. */
  publishedAt: Instant | null;
  editedAt: Instant | null;
  reactions: ReactionSummary;
  /** Of a post: its comments at all levels. Of a comment: the replies under it. */
  replyCount: number;
  /** Hidden by a moderator; still shown to those who may see it. */
  isHidden: boolean;
}

export interface Post extends Writing {
  group: GroupReference;
  /** The post was sent out from the group above to this one. */
  broadcast: { id?: number; parent: GroupReference } | null;
  title: string | null;
  excerpt: string;
  permalink: string;
  bumpedAt: Instant;
  isPublic: boolean;
  isPinned: boolean;
  isBookmarked: boolean;
  polls: Poll[];
  /** The card that an outside app keeps on the post. */
  appCard?: AppCardData | null;
  /** The post announces this event, and lists show it as the event's card. */
  event?: AnnouncedEvent | null;
  topLevelCommentCount: number;
  /** The beginning of the thread, in lists only. */
  comments?: Comment[];
  viewerLastSeenAt: Instant | null;
  unreadCommentCount: number;
  can: PostPermissions;
}

export interface PostPermissions {
  react: boolean;
  comment: boolean;
  edit: boolean;
  delete: boolean;
  hide: boolean;
  unhide: boolean;
  pin: boolean;
  unpin: boolean;
  makePublic: boolean;
  makePrivate: boolean;
  flag: boolean;
  addToDocuments: boolean;
}

export interface Comment extends Writing {
  /** The comment that this one answers; null for a comment on the post itself. */
  parentId: number | null;
  /** 0 for a comment on the post itself. */
  depth: number;
  /** "removed" keeps the place of a deleted comment that has replies. Missing counts as "comment". */
  state?: "comment" | "removed";
  can: CommentPermissions;
  /** Only in a comment that was fetched alone, or reported. */
  group?: GroupReference;
  /** The post of a reported comment. */
  rootPostId?: number;
}

export interface CommentPermissions {
  react: boolean;
  reply: boolean;
  edit: boolean;
  delete: boolean;
  hide: boolean;
  unhide: boolean;
  flag: boolean;
  addToDocuments: boolean;
}

/** What the server answers when the viewer reacts to a post or a comment. */
export interface ReactionAnswer {
  postId: number;
  reactions: ReactionSummary;
}

export interface Poll {
  id: number;
  /** The question. */
  name: string;
  type: "regular" | "multiple";
  status: "open" | "closed";
  closeAt: Instant | null;
  results: PollResults;
  chartType: string;
  votersVisible: boolean;
  /** The fewest and the most answers of a "multiple" poll. Null: one, and any number. */
  min: number | null;
  max: number | null;
  /** Null while the results are withheld from this viewer. */
  voterCount: number | null;
  options: PollOption[];
  /** The digests of the viewer's answers. */
  myVotes: string[];
  can: { vote: boolean };
}

export interface PollOption {
  /** Names the option in votes. */
  digest: string;
  html: string;
  voteCount: number | null;
  voters?: Person[] | null;
}

export interface FeedEntry {
  post: Post;
  sortedAt: Instant;
}

export interface AppCardData {
  externalId?: string;
  app: { name: string; logoUrl: string | null };
  badge: { text: string; tone: string } | null;
  title: string;
  subtitle: string | null;
  fields: { label: string; value: string }[];
  body: string | null;
  actions: AppCardAction[];
  link: { url: string; label: string } | null;
  /** Tells which of two copies is newer. */
  updatedAt: Instant;
}

export interface AppCardAction {
  id: string;
  label: string;
  style: string;
  /** The question that is asked before the action is sent. */
  confirm: string | null;
}

/** The card after one of its actions, and what to tell the user. */
export interface AppCardAnswer {
  appCard: AppCardData;
  message: string | null;
}

export interface ViaApp {
  name: string;
  logoUrl: string | null;
  /** The app itself is the author; otherwise a person wrote through it. */
  postedAsApp: boolean;
}

/** What stands behind a link. Kinds that this version doesn't know aren't shown. */
export type LinkPreview =
  | {
      kind: "external";
      url: string;
      title?: string | null;
      description?: string | null;
      imageUrl?: string | null;
      siteName?: string | null;
    }
  | {
      kind: "group";
      name: string;
      slug: string;
      privacyLevel: PrivacyLevel;
      memberCount?: number | null;
      description?: string | null;
      imageUrl?: string | null;
    }
  | { kind: "invite"; groupName: string; path: string }
  | {
      kind: "document";
      id: number;
      title: string;
      extension?: string | null;
      filesize: number;
      folder?: string | null;
      groupName: string;
      groupSlug: string;
    }
  | { kind: "profile"; user: Person; bio?: string | null }
  | {
      kind: "event";
      id: number;
      title: string;
      startsAt: Instant;
      location?: string | null;
      imageUrl?: string | null;
    }
  | {
      kind: "post";
      url?: string;
      id: number;
      excerpt: string;
      author: Person | null;
      authorName: string;
      isAnonymous: boolean;
      groupName?: string | null;
      groupSlug?: string | null;
      imageUrl?: string | null;
      createdAt: Instant;
      isPublic: boolean;
    };

/** A video of the video site that a link leads to. */
export interface VideoPreview {
  title: string;
  channel: string;
}

/** The people who took part in a post, to write to them together. */
export interface PostParticipants {
  /** An existing conversation with exactly these people. */
  conversationId: number | null;
  users: Person[];
  total: number;
}

/** How far the reader has seen a post. */
export interface ReadMark {
  id: number;
  seenAt: Instant;
}

/** How a request names a finished upload that it attaches. */
export interface UploadReference {
  uploadId: number;
}

export interface NewPost {
  bodyMarkdown: string;
  title: string | null;
  attachments: UploadReference[];
  isAnonymous: boolean;
  dismissedLinkPreviewUrl: string | null;
  polls?: PollInput[];
}

export interface NewComment {
  bodyMarkdown: string;
  attachments: UploadReference[];
  isAnonymous?: true;
  dismissedLinkPreviewUrl?: string;
}

export interface PostChange {
  bodyMarkdown: string;
  attachments: UploadReference[];
  dismissedLinkPreviewUrl?: string | null;
}

export interface NewsItem {
  id: number | string;
  url: string;
  sourceId: string;
  title: string;
  summary: string | null;
  imageUrl: string | null;
  publishedAt: Instant;
  updatedAt: Instant | null;
}

export interface NewsSource {
  id: string;
  name: string;
  kind: "press" | "police";
  coverage: "national" | "local";
  iconUrl: string | null;
}

export interface NewsPrefs {
  kommuner: PlaceToken[];
  mutedSourceIds: string[];
  /** Worked out by the server from the other two; never sent. */
  chips: NewsChip[];
}

export interface NewsChip {
  kind: "local" | "national" | "all";
  kommuner: PlaceToken[];
  sourceIds: string[];
}
