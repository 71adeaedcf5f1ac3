/*
 * Plays random sequences of writing, sending, polling and closing against a small server that
 * loses messages, and checks that each written comment ends up there exactly once. writeComments
 * takes the steps, openApp makes a new start of the app on the same server, and createServer keeps
 * the comments and the keys they were sent with. All chance comes from one seeded generator.
 */
import { type Piece, Writing, type Written } from "@/compose/writing/Writing";
import type { Comment } from "@/posts/records";
import { comment } from "@/posts/thread/testing/makeThread";
import { createThreadWrites, type CommentInput } from "@/posts/thread/threadWrites";
import { ApiError } from "@/session/api/ApiError";
import { commentsKey } from "@/session/cache/keys";
import { setOwner } from "@/session/cache/ownedFiles";
import { queryClient } from "@/session/cache/queryClient";
import { forgetEverything } from "@/session/cache/wipe";
import { getDraft, saveDrafts } from "@/session/drafts";
import { COMMENT, type CommentParts } from "./commentOn";

const POST = 100;
const ME = 1;
const SOMEBODY_ELSE = 2;

test("each comment stands there once, whatever gets lost and whenever the app is closed", async () => {
  // The seed stands in both compared objects only so that a failure names the run to repeat.
  for (let seed = 1; seed <= 200; seed += 1) {
    const { written, there } = await writeComments(randomFrom(seed));
    expect({ seed, there }).toEqual({ seed, there: written });
  }
});

/** Somebody writes, sends, tries again and closes the app at any moment, and sends what is left once the network is good. */
async function writeComments(random: () => number) {
  forgetEverything();
  setOwner(ME);
  const server = createServer(random);
  const written: string[] = [];
  let app = openApp(server);
  const running: Promise<unknown>[] = [];
  for (let step = 0; step < 25; step += 1) {
    const { writing, send, read, close } = app;
    const { isSending } = writing;
    const unsent = writing.state.get().sent.filter(({ isAway }) => !isAway);
    const choice = random();
    // A step that can't be taken falls through to the next: at 0.2 with a text already in the box,
    // this one is skipped and the text is sent instead, if nothing is being sent.
    if (choice < 0.35 && writing.isEmpty) {
      written.push(`Kommentar ${written.length}`);
      writing.change({ text: written.at(-1) });
      saveDrafts();
    } else if (choice < 0.6 && !writing.isEmpty && !isSending) running.push(send());
    else if (choice < 0.75 && unsent[0]) running.push(send(unsent[0]));
    else if (choice < 0.9) running.push(read());
    else {
      close();
      app = openApp(server);
    }
    // The step isn't waited for to its end, so the next one may come while requests are still on
    // their way.
    await turns(random() * 8);
  }

  server.network.isGood = true;
  await turns(50);
  // Polling first lets settle() compare the unsent comments with the list before the rest are sent
  // again.
  await app.read();
  for (const left of app.writing.state.get().sent) await app.send(left);
  if (!app.writing.isEmpty) await app.send();
  // Sorted on both sides, since retries may arrive in another order than they were written.
  return { written: written.sort(), there: server.comments.map(({ bodyMarkdown }) => bodyMarkdown).sort() };
}

function openApp({ connect, comments, network }: ReturnType<typeof createServer>) {
  let isOpen = true;
  const writes = createThreadWrites(
    connect(() => isOpen),
    POST,
    null,
  );
  queryClient.setQueryData(commentsKey(POST), []);
  const writing = new Writing(COMMENT, POST);
  const inputOf = ({ content }: Written<CommentParts>): CommentInput => ({
    bodyMarkdown: content.text,
    displayText: content.text,
    mentions: content.mentions,
    uploadIds: [],
    attachments: [],
    isAnonymous: false,
    dismissedLinkPreviewUrl: null,
    postedTo: POST,
  });
  return {
    writing,
    send: (again?: Piece<CommentParts>) =>
      writing.send((one) => writes.create(inputOf(one), one.memory), again),
    /** The thread is polled. */
    async read() {
      // A lost poll leaves the old list in the cache, and settle() has to cope with that.
      if (!network.loses()) queryClient.setQueryData(commentsKey(POST), [...comments]);
      await writing.settle((one) => writes.hasArrived(inputOf(one), one.memory));
    },
    /** The next start has only what lies on disk. */
    close() {
      isOpen = false;
      writing.leave();
      setOwner(SOMEBODY_ELSE);
      getDraft(POST);
      setOwner(ME);
    },
  };
}

/** A server behind a network that loses requests and answers. */
function createServer(random: () => number) {
  const comments: Comment[] = [];
  const byKey = new Map<string, Comment>();
  const network = { isGood: false, loses: () => !network.isGood && random() < 0.3 };

  /** What an app gets of it until that is closed. */
  const connect = (isOpen: () => boolean) => {
    // The network can fail on the way there or on the way back. In the second case the server has
    // done its work but the app gets an error, which is how a retry could make a duplicate.
    const ask = async (answer: () => unknown) => {
      const arrives = async () => {
        await turns(random() * 4);
        // A closed app hears neither success nor failure, so this promise never ends.
        if (!isOpen()) await new Promise(() => {});
        if (network.loses()) throw new ApiError(0, "lost");
      };
      await arrives();
      const data = answer();
      await arrives();
      return { data, meta: {} };
    };
    const make = (key: string, bodyMarkdown: string) => {
      const id = 1000 + comments.length;
      // Adding the id keeps the times apart even for comments made within the same millisecond.
      const createdAt = new Date(Date.now() + id).toISOString();
      const made = { ...comment(id, { createdAt, can: { ...comment(id).can, edit: true } }), bodyMarkdown };
      comments.push(made);
      byKey.set(key, made);
      return made;
    };
    const createComment: jest.Mock = jest.fn((_, { bodyMarkdown }: CommentInput, key: string) =>
      ask(() => byKey.get(key) ?? make(key, bodyMarkdown)),
    );
    const post: jest.Mock = jest.fn((id: number) => ask(() => comments.find((one) => one.id === id)));
    const list: jest.Mock = jest.fn(() => ask(() => [...comments]));
    return { createComment, post, comments: list, updatePost: jest.fn(), deletePost: jest.fn() };
  };
  return { comments, network, connect };
}

/** Numbers from 0 to 1, the same ones for the same seed. */
function randomFrom(seed: number): () => number {
  // For seed 1 this is 7919, and the first number is 7919 * 48271 / 2147483647, about 0.178. The
  // products stay below 2^53, so they are exact and each run can be repeated.
  let last = seed * 7919;
  return () => {
    last = (last * 48271) % 2147483647;
    return last / 2147483647;
  };
}

async function turns(count: number): Promise<void> {
  // A fraction counts as a whole turn: 2.5 waits three times.
  for (let turn = 0; turn < count; turn += 1) await new Promise(setImmediate);
}
