import { runInThisContext } from "node:vm";

/** The process itself: a test is given a copy of its environment, to which the clock doesn't listen. */
const { env }: NodeJS.Process = runInThisContext("process");

/** Runs something as on a phone in another time zone. */
export function inTimeZone<Result>(zone: string, run: () => Result): Result {
  const own = env.TZ;
  env.TZ = zone;
  try {
    return run();
  } finally {
    if (own === undefined) delete env.TZ;
    else env.TZ = own;
  }
}
