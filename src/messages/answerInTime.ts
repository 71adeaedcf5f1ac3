import { ApiError } from "@/session/api/ApiError";

/** Longer than a poor network needs. A connection that has died may never say so. */
const LIMIT_MS = 30_000;

/** The answer to a request, or a failure when none has come for long. The request itself goes on. */
export function answerInTime<Answer>(answer: Promise<Answer>): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new ApiError(0, "no answer in time")), LIMIT_MS);
    answer.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
