import type { Instant, Person } from "@/session/records";

/** The reactions to a post, a comment or a message. */
export interface ReactionSummary {
  /** In the server's order; a new emoji goes last, and an emoji that nobody uses any more is taken out. */
  counts: ReactionCount[];
  /** The viewer's latest reaction. */
  mine: string | null;
}

export interface ReactionCount {
  /** The emoji itself, or the shortcode of a group's own emoji, which then has a `url`. */
  emoji: string;
  count: number;
  url: string | null;
  mine: boolean;
}

/** Who reacted with what, to a post, a comment or a message. */
export interface Reactor {
  user: Person;
  emoji: string;
  url: string | null;
  createdAt?: Instant;
}

/** An emoji that the user often reacts with. */
export interface EmojiFrequency {
  emoji: string;
  url: string | null;
  count: number;
}
