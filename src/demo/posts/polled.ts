import { list, ok } from "../answers";
import type { DemoAnswer } from "../area";

/** Tells the client when to ask again. */
const meta = { pollAfterMs: 10_000 };

export const polled = (data: unknown): DemoAnswer => ok(data, meta);

export const polledList = (data: unknown[]): DemoAnswer => list(data, {}, meta);
