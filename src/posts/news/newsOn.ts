import type { Me } from "@/session/records";

/** Whether the account has turned the news on. */
export function newsOn(me: Me | null): boolean {
  return me?.enabledExperiments?.includes("news") ?? false;
}
