import { WriteChain } from "../cache/WriteChain";
import { NoLongerWanted } from "./NoLongerWanted";
import { twice } from "./twice";
import { isReplacedBy, subjectOf, type Write } from "./writeSubject";

interface Line {
  chain: WriteChain;
  /** Those that wait for their turn or their answer, in the order in which the user made them. */
  writes: readonly Write[];
}

/**
 * Gives the way in which writes go out: a second time where no answer comes, and about one thing one after another.
 * Somebody is blocked, and unblocked while that has no answer yet. Sent again now, the block would be the last word: so it
 * isn't, it ends as no longer wanted, and only then the other goes out.
 */
export function createWriteOrder() {
  /** By what the writes are about. */
  const lines = new Map<string, Line>();

  return async <Answer>(write: Write, send: () => Promise<Answer>): Promise<Answer> => {
    const subject = subjectOf(write);
    if (subject === null) return twice(send);
    const line = lines.get(subject) ?? { chain: new WriteChain(), writes: [] };
    lines.set(subject, line);
    line.writes = [...line.writes, write];

    const isReplaced = () =>
      line.writes.slice(line.writes.indexOf(write) + 1).some((later) => isReplacedBy(write, later));
    const sendWanted = () =>
      send().catch((error: unknown) => {
        throw isReplaced() ? new NoLongerWanted() : error;
      });
    try {
      return await line.chain.add(() => twice(sendWanted)).answer;
    } finally {
      line.writes = line.writes.filter((other) => other !== write);
      if (line.writes.length === 0) lines.delete(subject);
    }
  };
}
