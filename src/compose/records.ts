import type { Instant } from "@/session/records";

/** When the voters of a poll see its results. */
export type PollResults = "always" | "on_vote" | "on_close" | "staff_only";

/** A poll as a new post brings it. */
export interface PollInput {
  name: string;
  type: "regular" | "multiple";
  votersVisible: boolean;
  results: PollResults;
  closeAt: Instant | null;
  options: string[];
}
