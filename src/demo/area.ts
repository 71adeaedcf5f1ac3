import type { LocalFile } from "@/session/api/records";

/** A request as the demo data sees it: what the server client was asked to send, less its transport details. */
export interface DemoRequest {
  method: string;
  path: string;
  query: Record<string, unknown>;
  body?: Record<string, unknown>;
}

export interface DemoAnswer {
  status: number;
  body: unknown;
}

/** One area of sample data. It answers the requests that are its own, and null for all others. */
export type AreaHandler = (request: DemoRequest) => DemoAnswer | null;

/** What an area is handed when it is built: the areas reach each other through this, never by import. */
export interface DemoWorld {
  /** The moment when the sample data was built, in milliseconds; sample times count from it. */
  startedAt: number;
  now: () => number;
  /** Leaves out avatars, some test content and the experiments, for store screenshots. */
  storeShots: boolean;
  /** The files that were uploaded, by upload id. */
  uploads: Map<number, LocalFile>;
  /** Answers any request, whichever area holds it. */
  handle: (request: DemoRequest) => DemoAnswer;
  /** Asks the areas in order from index `from`; null when none answers. */
  askAreas: (request: DemoRequest, from?: number) => DemoAnswer | null;
}
