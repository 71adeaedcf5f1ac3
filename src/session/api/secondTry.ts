import { envelopeOf } from "./answers";
import { isGone } from "./isGone";
import { mayHaveArrived } from "./mayHaveArrived";
import { newIdempotencyKey } from "./newIdempotencyKey";
import type { Requests, Writes } from "./requests";
import { createWriteOrder } from "./writeOrder";

/**
 * The requests as all screens send them. Networks lose answers: a write without one goes out once more, just as it was,
 * before anybody hears of a failure, unless its user has decided otherwise by then. What is to be deleted and isn't there
 * any more is deleted, whoever did it.
 */
export function withSecondTry(requests: Requests): Requests {
  const entries = createEntryKeys();
  const inOrder = createWriteOrder();
  const writesTwice = <None>({ post, put, patch, remove }: Writes<None>): Writes<None> => ({
    post: (path, body, idempotencyKey) =>
      entries.send(path, body, idempotencyKey, (key) =>
        inOrder({ method: "POST", path, body }, () => post(path, body, key)),
      ),
    put: (path, body) => inOrder({ method: "PUT", path, body }, () => put(path, body)),
    patch: (path, body) => inOrder({ method: "PATCH", path, body }, () => patch(path, body)),
    remove: (path, request) => inOrder({ method: "DELETE", path, ...request }, () => remove(path, request)),
  });
  const told = writesTwice(requests.tell);
  return {
    get: (path, query, signal) => entries.read(path, requests.get(path, query, signal)),
    getMaybe: requests.getMaybe,
    ...writesTwice(requests),
    tell: { ...told, remove: (path, request) => told.remove<never>(path, request).catch(unlessGone) },
  };
}

function unlessGone(error: unknown) {
  if (isGone(error)) return envelopeOf<never>({ status: 204, body: null });
  throw error;
}

/**
 * A post to the address of a list adds an entry to it. One that stays unanswered is sent again with its key when the
 * user adds the same once more, until the list has been read: then they have seen whether it is there, and whoever has
 * taken it out since means a new one.
 */
function createEntryKeys() {
  /** By the address of each list that was read, the keys of such entries by their content. */
  const lists = new Map<string, Map<string, string>>();
  return {
    async read<Answer>(path: string, asked: Promise<Answer>): Promise<Answer> {
      const before = Array.from(lists.get(path)?.keys() ?? []);
      const answer = await asked;
      const entries = lists.get(path) ?? new Map<string, string>();
      before.forEach((content) => entries.delete(content));
      lists.set(path, entries);
      return answer;
    },

    async send<Answer>(
      path: string,
      body: unknown,
      givenKey: string | undefined,
      post: (key: string) => Promise<Answer>,
    ): Promise<Answer> {
      if (givenKey !== undefined) return post(givenKey);
      const content = JSON.stringify(body);
      const entries = lists.get(path);
      const key = entries?.get(content) ?? newIdempotencyKey();
      entries?.delete(content);
      try {
        return await post(key);
      } catch (error) {
        if (mayHaveArrived(error)) entries?.set(content, key);
        throw error;
      }
    },
  };
}
