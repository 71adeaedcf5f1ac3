import type { ReactionSummary, Reactor } from "@/emoji/records";
import type { DemoWorld } from "./area";
import { demoPerson } from "./people";
import { HOUR_MINUTES, minutesBefore } from "./times";

/** The summary after the viewer has added or taken back one emoji. */
export function react(
  summary: ReactionSummary,
  emoji: string,
  wanted: boolean,
  url: string | null,
): ReactionSummary {
  const known = summary.counts.some((entry) => entry.emoji === emoji);
  const counts = summary.counts
    .map((entry) =>
      entry.emoji === emoji && entry.mine !== wanted
        ? { ...entry, count: entry.count + (wanted ? 1 : -1), mine: wanted }
        : entry,
    )
    .filter((entry) => entry.count > 0);
  if (wanted && !known) counts.push({ emoji, count: 1, mine: true, url });
  return { counts, mine: wanted ? emoji : (counts.filter((entry) => entry.mine).at(-1)?.emoji ?? null) };
}

/** As many people as the summary counts: the viewer where a reaction is theirs, and the neighbours in turn. */
export function reactors(world: DemoWorld, summary: ReactionSummary): Reactor[] {
  const neighbours = ([2, 3, 4, 5, 6] as const).map((id) => demoPerson(world, id));
  return summary.counts.flatMap(({ emoji, count, mine, url }) =>
    Array.from({ length: count }, (_, index) => ({
      user: (mine && index === 0 ? null : neighbours[index % neighbours.length]) ?? demoPerson(world, 1),
      emoji,
      url,
      createdAt: minutesBefore(world, HOUR_MINUTES),
    })),
  );
}
