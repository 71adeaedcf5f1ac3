import { envelopeOf } from "./answers";
import { isGone } from "./isGone";
import { newIdempotencyKey } from "./newIdempotencyKey";
import type { Requests, Writes } from "./requests";
import { createWriteOrder } from "./writeOrder";

/**
 * The requests as all screens send them. Networks lose answers: a write without one goes out once more, just as it was,
 * before anybody hears of a failure, unless its user has decided otherwise by then. What is to be deleted and isn't there
 * any more is deleted, whoever did it.
 */
export function withSecondTry(requests: Requests): Requests {
  const inOrder = createWriteOrder();
  const writesTwice = <None>({ post, put, patch, remove }: Writes<None>): Writes<None> => ({
    post: (path, body, key = newIdempotencyKey()) =>
      inOrder({ method: "POST", path, body }, () => post(path, body, key)),
    put: (path, body) => inOrder({ method: "PUT", path, body }, () => put(path, body)),
    patch: (path, body) => inOrder({ method: "PATCH", path, body }, () => patch(path, body)),
    remove: (path, request) => inOrder({ method: "DELETE", path, ...request }, () => remove(path, request)),
  });
  const told = writesTwice(requests.tell);
  return {
    ...requests,
    ...writesTwice(requests),
    tell: { ...told, remove: (path, request) => told.remove<never>(path, request).catch(unlessGone) },
  };
}

function unlessGone(error: unknown) {
  if (isGone(error)) return envelopeOf<never>({ status: 204, body: null });
  throw error;
}
