import { samePoint } from "@/shell/placePicker/samePoint";
import type { EventFormState } from "./formState";
import { sameGroups } from "./patch";
import type { OwnGroup } from "./publicity";

/** A form and what it was filled with. The user has changed something when the two differ. */
export interface Filling {
  form: EventFormState;
  began: EventFormState;
  /** Whether the form has chosen the user's only group by itself; null until their groups are known. */
  choseGroup: boolean | null;
  /** The pin is that of the chosen group: in a new event that nobody had begun before. */
  pinFollows: boolean;
}

/** What the form fills in by itself is no change of the user's. */
function filledIn(filling: Filling, fields: Partial<EventFormState>): Filling {
  const { form, began } = filling;
  return { ...filling, form: { ...form, ...fields }, began: { ...began, ...fields } };
}

/** A new event once the user's groups are known. */
export function withGroupsKnown(filling: Filling, groups: readonly OwnGroup[]): Filling {
  const [first, ...others] = groups;
  if (filling.choseGroup !== null || !first) return filling;
  const own = filling.pinFollows ? filling : withoutLeftGroups(filling, groups);
  const choseGroup = others.length === 0 && own.form.groupIds.length === 0;
  const chosen = choseGroup ? filledIn(own, { groupIds: [first.id] }) : own;
  return { ...withGroupsPin(chosen, groups), choseGroup };
}

/** The user may have left a group since they began the event: nothing in the form would take it out. */
function withoutLeftGroups(filling: Filling, groups: readonly OwnGroup[]): Filling {
  const { form } = filling;
  const groupIds = form.groupIds.filter((chosen) => groups.some(({ id }) => id === chosen));
  return groupIds.length < form.groupIds.length ? { ...filling, form: { ...form, groupIds } } : filling;
}

/** The form after a change of the user's. */
export function withChange(
  filling: Filling,
  change: Partial<EventFormState>,
  groups: readonly OwnGroup[],
): Filling {
  const next = { ...filling, form: { ...filling.form, ...change } };
  return sameGroups(filling.form.groupIds, next.form.groupIds) ? next : withGroupsPin(next, groups);
}

/** The only group's own place, until the user has set a pin. */
function withGroupsPin(filling: Filling, groups: readonly OwnGroup[]): Filling {
  const { form, began, pinFollows } = filling;
  if (!pinFollows || form.address !== null || !samePoint(form.point, began.point)) return filling;
  const [only, ...others] = form.groupIds;
  const group = others.length === 0 ? groups.find(({ id }) => id === only) : undefined;
  return filledIn(filling, { point: group?.point ?? null });
}
