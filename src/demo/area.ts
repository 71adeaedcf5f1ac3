import type { NotificationPreferences } from "@/notifications/records";
import type { EventRecord } from "@/events/records";
import type { Group, GroupPermissions, GroupReference, ViewerMembership } from "@/groups/records";
import type { Post } from "@/posts/records";
import type { LocalFile } from "@/session/api/records";
import type { Instant } from "@/session/records";

/** A request as the demo data sees it: what the server client was asked to send, less its transport details. */
export interface DemoRequest {
  method: string;
  path: string;
  query?: Record<string, unknown>;
  body?: Record<string, unknown>;
}

export interface DemoAnswer {
  status: number;
  body: unknown;
}

/** One area of sample data. It answers the requests that are its own, and null for all others. */
export type AreaHandler = (request: DemoRequest) => DemoAnswer | null;

/** What an area is handed when it is built: the areas reach each other through this, never by import. */
export interface DemoWorld {
  /** The moment when the sample data was built, in milliseconds; sample times count from it. */
  startedAt: number;
  now: () => number;
  /** Leaves out avatars, some test content and the experiments, for store screenshots. */
  storeShots: boolean;
  /** The service's own address, without a trailing slash: sample links are built on it, whatever server is configured. */
  origin: string;
  /** The address of the configured server, without a trailing slash. */
  serverUrl: string;
  /** The address of a sample picture; the same key always gives the same picture. */
  picture: (key: string, width: number, height: number) => string;
  /** The addresses of the few sample files that are not pictures. */
  files: { video: string; audio: string; document: string };
  /** The files that were uploaded, by upload id. */
  uploads: Map<number, LocalFile>;
  /** Answers any request, whichever area holds it. */
  handle: (request: DemoRequest) => DemoAnswer;
}

/** A group as the demo holds it, with the fields that the server sends but no screen reads. */
export interface DemoGroup extends Group {
  descriptionHtml: string | null;
  memberCountBasis: string;
  coverThumbUrl: string | null;
  coverThumbUrl2x: string | null;
  isFavourite: boolean;
  viewerMembership:
    | (ViewerMembership & { isFavourite: boolean; showWelcome: boolean; suspensionReason: string | null })
    | null;
  can: GroupPermissions & { comment: boolean; react: boolean };
}

/** The posts area, with what other areas take from it directly. */
export interface PostArea {
  handlePostRequest: AreaHandler;
  /** How many of a group's posts have something that the viewer hasn't seen since their visit. */
  unreadIn: (group: GroupReference, visitedAt: Instant | null) => number;
  /** A file of a post or comment lies among the documents of its group from now on. */
  markFiled: (uploadId: number) => void;
  /** The first event of the sample. */
  sampleEvent: EventRecord;
  /** The one notification preferences record of the demo: areas change it in place. */
  PREFS: NotificationPreferences;
  fixtureCreatePost: (group: GroupReference, body: Record<string, unknown>) => Post;
  /** The changed post as its own page reads it, or null when no post has the id. */
  fixtureUpdatePost: (id: number, body: Record<string, unknown>) => Post | null;
}
