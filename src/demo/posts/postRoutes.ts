/*
 * Answers the requests that read and change posts, comments, reactions and votes. Each handler
 * looks its target up in the shared store and mostly changes the stored object in place, so the
 * feed and the group lists see the change at their next read. Posts and comments are reached
 * through the same paths, with the post tried first. Answers that need more than the stored
 * object, such as the markdown source, are built as copies.
 */
import type { Comment, Post } from "@/posts/records";
import type { Person } from "@/session/records";
import { created, done, missing, refused } from "../answers";
import type { AreaHandler, DemoAnswer, DemoWorld } from "../area";
import { groupEmojiPicture } from "../emojis";
import { GARDEN } from "../groups";
import { VIDEO_A } from "../outsideLinks";
import { demoPerson, fullName, PEOPLE } from "../people";
import { react, reactors } from "../reactions";
import { route } from "../route";
import { now } from "../times";
import { recordsOf, textOf, textsOf } from "../values";
import { polled, polledList } from "./polled";
import { withVotes } from "./polls";
import { countInEvent, findComment, latestPosts, type PostStore } from "./store";
import { markdownOf, type Writers } from "./writing";

/** The feed, posts with their comments, and everything that is done to them. */
export function postRoutes(world: DemoWorld, store: PostStore, write: Writers): AreaHandler[] {
  return [
    route("GET", "/feed", () =>
      polledList(latestPosts(world, store).map((post) => ({ sortedAt: post.bumpedAt, post }))),
    ),

    route("any", "/posts/{id}", ({ id }, { method, body }) => {
      // The id may be a post's or a comment's. A post is answered here only for GET and DELETE;
      // other methods on it return null instead of an answer.
      const post = store.posts.get(id);
      if (post) {
        if (method === "GET") return polled(wholePost(store, post));
        if (method !== "DELETE") return null;
        store.posts.delete(id);
        // A post under an event is also counted there, so removing it from the store alone would
        // leave the event's number one too high.
        countInEvent(world, store, id, -1);
        return done();
      }
      const found = findComment(store, id);
      if (!found) return missing();
      const { comment, postId } = found;
      if (method === "GET") return polled(wholeComment(store, comment, postId));
      if (method === "PATCH") {
        // The comment is changed in place, which is why the same object can be read again for the
        // answer.
        write.updateComment(comment, body);
        return polled(wholeComment(store, comment, postId));
      }
      if (method !== "DELETE") return missing();
      // Whether the comment disappears or stays as a removed one depends on its replies, so the
      // writer decides and the route doesn't touch the thread.
      write.deleteComment(comment, postId);
      return done();
    }),

    route("POST", "/posts/{id}/comments", ({ id }, { body }) => {
      // The id may also be a comment's, which makes the new comment a reply to it.
      const comment = write.createComment(id, body);
      return comment ? created(comment) : missing();
    }),
    route("GET", "/posts/{id}/comments", ({ id }) => polledList(store.threads.get(id) ?? [])),

    route("GET", "/posts/{id}/participants", ({ id }) => {
      const post = store.posts.get(id);
      if (!post) return missing();
      const users = new Map<number, Person>();
      // The map counts a person once however often they write, with the post's author first. The
      // viewer, who has id 1, is left out, and so are anonymous writers, whose names must not leak
      // through this list.
      for (const { author, isAnonymous } of [post, ...(store.threads.get(id) ?? [])]) {
        if (author && !isAnonymous && author.id !== 1) users.set(author.id, author);
      }
      return polled({ conversationId: null, users: [...users.values()], total: users.size });
    }),

    ...moderation(store, "hide", (post, isHidden) => {
      post.isHidden = isHidden;
      // Both permissions turn with the state, so a hidden post offers only `unhide`. The other
      // permissions are carried over.
      post.can = { ...post.can, hide: !isHidden, unhide: isHidden };
    }),
    ...moderation(store, "pin", (post, isPinned) => {
      post.isPinned = isPinned;
      post.can = { ...post.can, pin: !isPinned, unpin: isPinned };
    }),
    ...moderation(store, "make-public", (post, isPublic) => {
      post.isPublic = isPublic;
      post.can = { ...post.can, makePublic: !isPublic, makePrivate: isPublic };
    }),

    route("POST", "/posts/{id}/flags", () => created({ id: 1 })),

    route("any", "/posts/{id}/reaction", ({ id }, { method, query, body }) => {
      const target = findWriting(store, id);
      if (!target) return missing();
      const adds = method === "PUT";
      // PUT names the emoji in its body. Other methods take a reaction back: the one in the query,
      // or the viewer's current one when the query names none.
      const emoji = textOf(adds ? body.emoji : (query.emoji ?? target.reactions.mine));
      // A comment has no entry in `store.posts`, so its group, and with it the group's own emojis,
      // is found through the post it belongs to.
      const postId = findComment(store, id)?.postId ?? id;
      const picture = groupEmojiPicture(world, store.posts.get(postId)?.group ?? GARDEN, emoji);
      target.reactions = react(target.reactions, emoji, adds, picture);
      return polled({ postId: id, reactions: target.reactions });
    }),
    route("GET", "/posts/{id}/reactions", ({ id }) => {
      const target = findWriting(store, id);
      // An unknown id gives an empty list here, not a missing answer.
      return polledList(target ? reactors(world, target.reactions) : []);
    }),

    route("any", "/posts/{id}/polls/{pollId}/vote", ({ id, pollId }, { method, body }) => {
      const post = store.posts.get(id);
      const poll = post?.polls.find((entry) => entry.id === pollId);
      if (!post || !poll) return missing();
      // PUT replaces the viewer's whole choice; another method clears it by voting for nothing.
      const changed = withVotes(
        poll,
        method === "PUT" ? textsOf(body.optionDigests) : [],
        demoPerson(world, 1),
      );
      // `withVotes` returns a new poll, so it has to be put back in the post for later reads to
      // see the vote.
      post.polls = post.polls.map((entry) => (entry.id === pollId ? changed : entry));
      return polled(changed);
    }),

    route("POST", "/posts/{id}/card/actions/{action}", ({ id, action }) =>
      pressCardAction(world, store.posts.get(id), action),
    ),

    route("POST", "/posts/read", (_, { body }) => {
      // Each mark gets its own result, so an unknown post doesn't stop the others. The id is made
      // a number only for the lookup and goes back as it came.
      const results = recordsOf(body.marks).map(({ id, seenAt }) => {
        const post = store.posts.get(Number(id));
        if (post) Object.assign(post, { viewerLastSeenAt: seenAt, unreadCommentCount: 0 });
        return { id, status: post ? "marked" : "not_found" };
      });
      return polled({ results, okCount: results.length, failedCount: 0 });
    }),

    route("GET", "/link-previews", (_, { query }) => {
      const preview = store.previews.get(textOf(query.url));
      return preview ? polled(preview) : missing();
    }),
    route("GET", "/link-previews/youtube/{video}", ({ video }) =>
      polled(video === VIDEO_A.id ? { title: VIDEO_A.title, channel: VIDEO_A.channel } : null),
    ),
  ];
}

/** The two routes of a switch on a post: `hide` and `unhide`, `pin` and `unpin`, `make-public` and `make-private`. */
function moderation(
  store: PostStore,
  action: "hide" | "pin" | "make-public",
  change: (post: Post, on: boolean) => void,
): AreaHandler[] {
  const answer = (id: number, on: boolean) => {
    const post = store.posts.get(id);
    if (!post) return missing();
    change(post, on);
    return polled(wholePost(store, post));
  };
  // The path decides the state: `pin` sets it on and `unpin` off, so pressing the same one twice
  // changes nothing more. `make-public` has an opposite that no prefix can form.
  const opposite = action === "make-public" ? "make-private" : (`un${action}` as const);
  return [
    route("POST", `/posts/{id}/${action}`, ({ id }) => answer(id, true)),
    route("POST", `/posts/{id}/${opposite}`, ({ id }) => answer(id, false)),
  ];
}

/** A post as its own page reads it: its comments are fetched apart, and its source is there for who may edit. */
export function wholePost(store: PostStore, post: Post): Post {
  // A copy is returned, so the stored post keeps its comments for the feed.
  return { ...post, comments: undefined, bodyMarkdown: post.can.edit ? markdownOf(store, post) : null };
}

function wholeComment(store: PostStore, comment: Comment, postId: number): Comment {
  return {
    ...comment,
    group: store.posts.get(postId)?.group ?? GARDEN,
    bodyMarkdown: markdownOf(store, comment),
  };
}

function findWriting(store: PostStore, id: number): Post | Comment | null {
  return store.posts.get(id) ?? findComment(store, id)?.comment ?? null;
}

/** One action of the sample card works, one comes too late, and the app doesn't answer the third. */
function pressCardAction(world: DemoWorld, post: Post | undefined, action: string): DemoAnswer {
  const card = post?.appCard;
  if (!card) return missing();
  // The refusals return before anything is written, so the card keeps its buttons and can still be
  // approved.
  if (action === "afvis") {
    return refused(409, "appRefused", `Lånet er allerede behandlet af ${fullName(6)}.`);
  }
  if (action === "spoerg") {
    return refused(502, "appUnavailable", `${card.app.name} svarede ikke. Prøv igen.`);
  }
  // Every action but the two above lands here and approves. Emptying `actions` takes the buttons
  // away, and the approver is added after the card's existing fields.
  post.appCard = {
    ...card,
    badge: { text: "Godkendt", tone: "success" },
    fields: [...card.fields, { label: "Godkendt af", value: fullName(1) }],
    actions: [],
    updatedAt: now(world),
  };
  return polled({ appCard: post.appCard, message: `Lånet er godkendt. ${PEOPLE[2].first} får besked.` });
}
