import { NoLongerWanted } from "./NoLongerWanted";
import { twice } from "./twice";
import { isAboutSame, isReplacedBy, type Write } from "./writeSubject";

interface Sending {
  write: Write;
  answer: Promise<unknown>;
}

/**
 * Gives the way in which writes go out: a second time where no answer comes, and about one thing one after another.
 * Somebody is blocked, and unblocked while that has no answer yet. Sent again now, the block would be the last word: so it
 * isn't, it ends as no longer wanted, and only then the other goes out.
 */
export function createWriteOrder() {
  /** Those that wait for their turn or their answer, in the order in which the user made them. */
  let sendings: readonly Sending[] = [];

  return async <Answer>(write: Write, send: () => Promise<Answer>): Promise<Answer> => {
    const before = sendings.filter((earlier) => isAboutSame(earlier.write, write));
    const isReplaced = () =>
      sendings.slice(sendings.indexOf(own) + 1).some((later) => isReplacedBy(write, later.write));
    const sendWanted = () =>
      send().catch((error: unknown) => {
        throw isReplaced() ? new NoLongerWanted() : error;
      });
    const answer = Promise.allSettled(before.map((earlier) => earlier.answer)).then(() => twice(sendWanted));
    const own = { write, answer };
    sendings = [...sendings, own];
    try {
      return await answer;
    } finally {
      sendings = sendings.filter((other) => other !== own);
    }
  };
}
