/*
 * Makes the demo's posts, comments and attachments from short arguments, and files the first two
 * in the store. A post goes into the store's map by id; a comment is added to its post's thread
 * and then brings the counts and the preview on that same post up to date. Attachments and
 * reactions are handed back, to be placed in the fields of a post or comment. A reply needs its
 * parent in the thread already, or the parent's count stays as it was.
 */
import type { RichBlock } from "@/richText/records";
import type { ReactionSummary } from "@/emoji/records";
import type { GroupReference } from "@/groups/records";
import type { Attachment } from "@/media/records";
import type { Comment, Post } from "@/posts/records";
import type { Person } from "@/session/records";
import type { DemoWorld } from "../area";
import { makeAttachment, preparedFilm } from "../attachments";
import { reactionPicture } from "../emojis";
import { GARDEN } from "../groups";
import { makeComment, makePost, NO_COMMENT_ACTIONS, OWN_COMMENT } from "../makePost";
import { paragraph, type Part } from "../richText";
import { minutesBefore } from "../times";
import type { PostStore } from "./store";

export type Builders = ReturnType<typeof createBuilders>;

/** The makers of posts, comments and attachments. Everything gets the next id, so the order of building matters. */
export function createBuilders(world: DemoWorld, store: PostStore) {
  const attachment = (kind: Attachment["kind"], fields: Partial<Attachment>) =>
    makeAttachment(store.nextId.attachment(), kind, fields);

  // The default size and the three renditions are 4:3; another width and height change the main
  // address and not the renditions.
  function image(key: string, width = 1200, height = 900): Attachment {
    return attachment("image", {
      url: world.picture(key, width, height),
      renditions: {
        thumb: world.picture(key, 200, 150),
        grid: world.picture(key, 600, 450),
        display: world.picture(key, 1600, 1200),
      },
      filename: `${key}.jpg`,
      contentType: "image/jpeg",
      width,
      height,
    });
  }

  // The film's fields are spread last, so they win over the ones above; for another status,
  // spreading false adds nothing.
  function video(status: Attachment["status"]): Attachment {
    return attachment("video", {
      status,
      filename: "plantedag.mov",
      contentType: "video/quicktime",
      ...(status === "ready" && preparedFilm(world)),
    });
  }

  /** From emojis with their counts. The garden group's own emojis are named by their shortcodes. */
  function reactions(...entries: { emoji: string; count: number; mine?: boolean }[]): ReactionSummary {
    return {
      counts: entries.map(({ emoji, count, mine = false }) => ({
        emoji,
        count,
        mine,
        url: reactionPicture(world, emoji),
      })),
      mine: entries.find((entry) => entry.mine)?.emoji ?? null,
    };
  }

  function post(
    group: GroupReference,
    author: Person | null,
    minutes: number,
    bodyBlocks: RichBlock[] | null,
    fields: Partial<Post> = {},
  ): Post {
    const built = makePost(
      store.nextId.post(),
      group,
      author,
      minutesBefore(world, minutes),
      bodyBlocks,
      fields,
    );
    store.posts.set(built.id, built);
    return built;
  }

  /** Adds a comment to the end of the post's thread; a reply names its parent in the fields. */
  function comment(
    to: Post,
    author: Person | null,
    minutes: number,
    parts: Part[],
    fields: Partial<Comment> = {},
  ): Comment {
    const byViewer = author?.id === 1;
    // Text parts alone go into the HTML, while the block is given all parts. The fields come last
    // and override what is set here, so a reply below the first level must bring its own depth.
    const built = makeComment(store.nextId.comment(), author, minutesBefore(world, minutes), {
      bodyHtml: parts.map((part) => (typeof part === "string" ? part : "")).join(""),
      bodyBlocks: [paragraph(...parts)],
      can: {
        ...(byViewer ? OWN_COMMENT : { ...NO_COMMENT_ACTIONS, react: true, reply: true, flag: true }),
        addToDocuments: to.group.id === GARDEN.id,
      },
      depth: fields.parentId ? 1 : 0,
      ...fields,
    });
    const thread = [...(store.threads.get(to.id) ?? []), built];
    store.threads.set(to.id, thread);
    const parent = thread.find((entry) => entry.id === built.parentId);
    if (parent) parent.replyCount += 1;
    // The preview holds the first ten entries in state comment, while the count takes in the whole
    // thread: of twelve, one of them in another state, ten are shown and twelve counted.
    to.comments = thread.filter((entry) => entry.state === "comment").slice(0, 10);
    to.replyCount = thread.length;
    to.topLevelCommentCount = thread.filter((entry) => entry.parentId === null).length;
    return built;
  }

  return { attachment, image, video, reactions, post, comment };
}
