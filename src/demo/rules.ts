/*
 * Gives the demo's group rules as full records, dated 100 days before the demo began and neither
 * editable nor deletable.
 */
import type { GroupRule, RuleReference } from "@/admin/records";
import type { DemoWorld } from "./area";
import { DAY_MINUTES, minutesBefore } from "./times";

/**
 * The same object stands second in `RULES`, so a change here shows there too.
 */
export const NO_SELLING: RuleReference = { id: 901, position: 2, title: "Ingen salg" };

const RULES: RuleReference[] = [
  { id: 900, position: 1, title: "Vær venlig" },
  NO_SELLING,
  { id: 902, position: 3, title: "Hold det relevant" },
];

export function sampleRules(world: DemoWorld): GroupRule[] {
  const createdAt = minutesBefore(world, 100 * DAY_MINUTES);
  return RULES.map((rule) => ({ ...rule, body: null, createdAt, can: { edit: false, delete: false } }));
}
