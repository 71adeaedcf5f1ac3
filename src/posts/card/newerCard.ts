import type { AppCardData } from "@/posts/records";

/** The later of two copies of an app's card; `a` when they are equally old. */
export function newerCard(a: AppCardData | null | undefined, b: AppCardData): AppCardData {
  return a && Date.parse(a.updatedAt) >= Date.parse(b.updatedAt) ? a : b;
}
