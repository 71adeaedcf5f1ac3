/*
 * Builds a sample poll and works out what a poll looks like after the viewer votes. Neither
 * changes what it is given: the caller must store the returned poll, or the vote is lost.
 */
import type { Poll } from "@/posts/records";
import type { Person } from "@/session/records";
import type { DemoWorld } from "../area";
import { demoPerson, type PersonId } from "../people";
import { DAY_MINUTES, minutesBefore } from "../times";

/**
 * `fields` is spread last and replaces whole values, so a caller that gives `options` gives all of
 * them.
 */
export function samplePoll(world: DemoWorld, id: number, fields: Partial<Poll> = {}): Poll {
  const voters = (...ids: PersonId[]) => ids.map((voter) => demoPerson(world, voter));
  return {
    id,
    name: "Hvornår skal vi holde plantedag?",
    type: "regular",
    status: "open",
    closeAt: minutesBefore(world, -3 * DAY_MINUTES),
    results: "always",
    chartType: "bar",
    votersVisible: true,
    min: null,
    max: null,
    voterCount: 7,
    options: [
      { digest: "lor", html: "Lørdag formiddag", voteCount: 4, voters: voters(2, 3, 4, 5) },
      { digest: "son", html: "Søndag formiddag", voteCount: 2, voters: voters(6, 2) },
      { digest: "hverdag", html: "En hverdagsaften", voteCount: 1, voters: voters(3) },
    ],
    myVotes: [],
    can: { vote: true },
    ...fields,
  };
}

/** The poll after the viewer has changed their votes to these. */
export function withVotes(poll: Poll, votes: string[], viewer: Person): Poll {
  // `votes` is the full new choice, not an addition. Moving from `bremser` to `gear` turns counts
  // 3, 4, 1 into 2, 5, 1 and leaves the voters at 5; an empty choice then gives 2, 4, 1 and 4
  // voters.
  return {
    ...poll,
    options: poll.options.map((option) => {
      const change = Number(votes.includes(option.digest)) - Number(poll.myVotes.includes(option.digest));
      if (change === 0) return option;
      const others = (option.voters ?? []).filter((voter) => voter.id !== viewer.id);
      return {
        ...option,
        voteCount: (option.voteCount ?? 0) + change,
        voters: change > 0 ? [viewer, ...others] : others,
      };
    }),
    voterCount: (poll.voterCount ?? 0) + Number(votes.length > 0) - Number(poll.myVotes.length > 0),
    myVotes: votes,
  };
}
