/*
 * Compares coordinates exactly, without tolerance; two nulls are equal too.
 */
import type { MapPoint } from "@/session/records";

export function samePoint(a: MapPoint | null, b: MapPoint | null): boolean {
  return a === b || (a !== null && b !== null && a.lat === b.lat && a.lng === b.lng);
}
