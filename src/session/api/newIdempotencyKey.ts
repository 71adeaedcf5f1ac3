import { randomDigits } from "./randomDigits";

/** Marks a write, so that the server carries it out once however often it arrives. */
export function newIdempotencyKey(): string {
  return `m-${Date.now().toString(36)}-${randomDigits(8)}`;
}
