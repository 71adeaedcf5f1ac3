/*
 * Plays the server in tests of writing comments, keeping comments, uploads and keys in memory. An
 * app reaches it through connect, where a call travels out, is answered and travels back. The
 * random numbers passed in decide whether a journey is slow or fails, until network.isGood is set.
 * What is stored outlasts a connection, so an app can be closed and another opened on the same
 * server, and the test can compare what was made with what the writer saw.
 */
import type { DraftAttachment } from "@/compose/attachments/draftAttachment";
import type { Comment, NewComment, PostChange } from "@/posts/records";
import { comment } from "@/posts/thread/testing/makeThread";
import { ApiError } from "@/session/api/ApiError";
import { createWriteOrder } from "@/session/api/writeOrder";

export const POST = 100;
export const ME = 1;
const FIRST = 1000;

/** What somebody sees of a text that they write, or of one that is there. */
export interface Said {
  text: string;
  files: string[];
  isAnonymous: boolean;
  answers: number | null;
}

let told = 0;

/** No two comments come to be at one time. */
function now(): number {
  // The clock can give the same millisecond twice: with told at 500 and a clock of 500, this gives
  // 501.
  told = Math.max(Date.now(), told + 1);
  return told;
}

export type CommentServer = ReturnType<typeof createServer>;

/** A server behind a network that loses requests and answers, and has some wait for long. */
export function createServer(random: () => number) {
  const network = { isGood: false };
  const uploads = new Map<number, string>();
  const comments: Comment[] = [];
  const made: Said[] = [];
  const elsewhere: string[] = [];
  const byKey = new Map<string, Comment>();
  let nextUpload = 1;

  const store = (name: string) => {
    uploads.set(nextUpload, name);
    return nextUpload++;
  };
  const attached = (ids: PostChange["attachments"]) => {
    // One unknown upload refuses the whole list, and this happens before a comment is stored or
    // changed.
    if (ids.some(({ uploadId }) => !uploads.has(uploadId))) {
      throw new ApiError(422, { error: { code: "attachmentNotOwned" } });
    }
    return ids.map(({ uploadId }) => ({
      ...file,
      id: uploadId,
      uploadId,
      filename: uploads.get(uploadId) ?? "",
    }));
  };
  const make = (postedTo: number, said: Pick<NewComment, "bodyMarkdown" | "attachments" | "isAnonymous">) => {
    const id = FIRST + comments.length;
    const parentId = postedTo === POST ? null : postedTo;
    const there: Comment = {
      ...comment(id, { createdAt: new Date(now()).toISOString(), parentId }),
      bodyMarkdown: said.bodyMarkdown,
      attachments: attached(said.attachments),
      isAnonymous: said.isAnonymous ?? false,
    };
    comments.push(there);
    return there;
  };
  const saidOf = ({ bodyMarkdown, attachments, isAnonymous, parentId }: Comment): Said => ({
    text: bodyMarkdown ?? "",
    files: attachments.map(({ filename }) => filename ?? ""),
    isAnonymous,
    answers: parentId,
  });
  const first = make(POST, { bodyMarkdown: "Kl. 17", attachments: [{ uploadId: store("gammel") }] });

  /** What an app gets of it until that is closed. */
  const connect = (isOpen: () => boolean) => {
    const inOrder = createWriteOrder();
    const travel = async () => {
      // On a bad network one draw settles the journey: below 0.1 it takes 60 turns but isn't lost,
      // above 0.7 it fails after a short wait.
      const fate = random();
      await turns(!network.isGood && fate < 0.1 ? 60 : random() * 4);
      // A closed app must hear neither an answer nor an error, so this waits for ever. On the way
      // out it also keeps the request from being carried out.
      if (!isOpen()) await new Promise(() => {});
      if (!network.isGood && fate > 0.7) throw new ApiError(0, "lost");
    };
    const ask = async <Data>(answer: () => Data) => {
      await travel();
      let data: Data | undefined;
      let refusal: unknown;
      try {
        // Later edits change the server's records in place, and the clone keeps them from showing
        // through in the app.
        data = structuredClone(answer());
      } catch (error) {
        // Held until the way back is travelled, so a refusal can get lost as an answer can. If
        // that journey fails, the app gets error 0 although the change may have been made.
        refusal = error;
      }
      await travel();
      if (refusal) throw refusal;
      return { data: data as Data, meta: {} };
    };
    const write = <Data>(method: "POST" | "PATCH", path: string, body: object, answer: () => Data) =>
      inOrder({ method, path, query: {}, body }, () => ask(answer));
    const api = {
      createComment: (postedTo: number, said: NewComment, key: string) =>
        write("POST", `/posts/${postedTo}/comments`, said, () => {
          // A repeated key gets the comment from the first time, whatever is said now. A refusal
          // throws before the key is stored, so the same key can be tried again.
          const there = byKey.get(key) ?? make(postedTo, said);
          if (!byKey.has(key)) made.push(saidOf(there));
          byKey.set(key, there);
          return there;
        }),
      updatePost: (id: number, change: PostChange) =>
        write("PATCH", `/posts/${id}`, change, () => {
          const there = comments.find((one) => one.id === id);
          const { bodyMarkdown, attachments } = change;
          // The record is changed in place because first must stay the same object that record
          // reads.
          return Object.assign(there ?? {}, { bodyMarkdown, attachments: attached(attachments) });
        }),
      post: (id: number) => ask(() => comments.find((one) => one.id === id)),
      comments: () => ask(() => comments),
      deletePost: jest.fn(),
    };
    const read = () =>
      ask(() => comments).then(
        ({ data }) => data,
        () => null,
      );
    return {
      api: api as never,
      read,
      upload: async ({ name }: DraftAttachment) => (await ask(() => store(name))).data,
    };
  };
  return {
    network,
    connect,
    first: FIRST,
    /** The comments that were made, each as it was then. */
    made: () => made,
    record: () => saidOf(first),
    /** It keeps nothing for long that belongs to nothing. */
    giveUpUploads() {
      const used = comments.flatMap(({ attachments }) => attachments.map(({ uploadId }) => uploadId));
      for (const id of uploads.keys()) if (!used.includes(id)) uploads.delete(id);
    },
    /** The same person adds a file on another phone. */
    addElsewhere(name: string) {
      // The id is read before store raises nextUpload, so both ids are the same number.
      first.attachments.push({ ...file, id: nextUpload, uploadId: store(name), filename: name });
      elsewhere.push(name);
    },
    elsewhere: () => elsewhere,
  };
}

const file = {
  kind: "file" as const,
  position: 0,
  status: "ready" as const,
  url: "",
  renditions: null,
  posterUrl: null,
  hlsUrl: null,
  durationSeconds: null,
  contentType: "text/plain",
  filesize: 0,
  width: null,
  height: null,
};

/** Numbers from 0 to 1, the same ones for the same seed. */
export function randomFrom(seed: number): () => number {
  // Seed 1 starts at 7919, and its first number is 382258049 / 2147483647, about 0.178. Seed 0
  // would give 0 for ever.
  let last = seed * 7919;
  return () => {
    last = (last * 48271) % 2147483647;
    return last / 2147483647;
  };
}

export async function turns(count: number): Promise<void> {
  // A fraction rounds up: 3.2 gives four turns, and 0 gives none.
  for (let turn = 0; turn < count; turn += 1) await new Promise(setImmediate);
}
