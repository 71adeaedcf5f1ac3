import type { GroupReference } from "@/groups/records";
import { isRecord } from "@/session/isRecord";
import { dataOf, refused } from "../answers";
import type { AreaHandler, DemoAnswer, DemoGroup } from "../area";
import { CLIMATE_GROUP, GROUPS, isNamed } from "../groups";
import { CLIMATE_SUB_GROUPS, placeUnder } from "./newGroups";

/** The answer about a group, or a rule of one, that isn't there any more. */
export const GONE = refused(404, "notFound", "Ikke fundet");

export interface FoundGroup {
  /** The group with all that was changed about it. */
  group: DemoGroup;
  /** It was made here: no other area knows it. */
  isOwn: boolean;
  isChanged: boolean;
  isDeleted: boolean;
}

/** The groups that were made in the demo, and what was changed about any group that the viewer runs. */
export class GroupBook {
  /** The climate group, then the others, newest first. */
  private own: DemoGroup[] = [];
  private changes = new Map<number, Partial<DemoGroup>>();
  private deleted = new Set<number>();

  /** The areas that hold the other groups. */
  constructor(private askLater: AreaHandler) {}

  /** By slug or id, as a path names it. */
  find(reference: string): FoundGroup | null {
    const own = this.own.find((group) => isNamed(group, reference));
    const path = `/groups/${encodeURIComponent(reference)}`;
    const record = own ?? dataOf<DemoGroup>(this.askLater({ method: "GET", path }));
    if (!record) return null;
    const changes = this.changes.get(record.id);
    return {
      group: this.placed({ ...record, ...changes }),
      isOwn: own !== undefined,
      isChanged: changes !== undefined,
      isDeleted: this.deleted.has(record.id),
    };
  }

  /** A group below those above it as they are now: they may have moved, or changed their names. */
  private placed(group: DemoGroup): DemoGroup {
    const parent = group.parentGroup && this.find(group.parentGroup.slug);
    const placed = { ...group, ...(parent && placeUnder(parent.group)) };
    const { can, depth = 1 } = placed;
    return { ...placed, can: { ...can, createSubGroup: can.administer && depth < 3 } };
  }

  /** The groups as they are now, less those that were deleted. */
  living(groups: GroupReference[]): DemoGroup[] {
    return groups
      .map(({ slug }) => this.find(slug))
      .flatMap((found) => (found && !found.isDeleted ? found.group : []));
  }

  /** The groups that were made here and still exist. */
  made(): DemoGroup[] {
    return this.living(this.own);
  }

  subGroupsOf({ id }: GroupReference): DemoGroup[] {
    const placed = [...this.made(), ...this.living(GROUPS)].filter(
      ({ parentGroup }) => parentGroup?.id === id,
    );
    return id === CLIMATE_GROUP.id ? [...placed, ...this.living(CLIMATE_SUB_GROUPS)] : placed;
  }

  /** Answers for a group that the viewer runs, and leaves every other to the areas that know it. */
  ifRun(reference: string, answer: (found: FoundGroup) => DemoAnswer | null): DemoAnswer | null {
    const found = this.find(reference);
    if (found?.isDeleted) return GONE;
    return found?.group.can.administer ? answer(found) : null;
  }

  add(group: DemoGroup): void {
    this.own.splice(1, 0, group);
  }

  addUnder(parent: GroupReference, group: DemoGroup): DemoGroup {
    this.add(group);
    this.count(parent, 1);
    return this.placed(group);
  }

  change({ id }: GroupReference, fields: Partial<DemoGroup>): void {
    this.changes.set(id, { ...this.changes.get(id), ...fields });
  }

  /** A copy of any area's answer. Its records name their groups in short form: renamed ones get their new names. */
  withPresentNames({ status, body }: DemoAnswer): DemoAnswer {
    const copy: unknown = JSON.parse(JSON.stringify(body), (_, value: unknown) => {
      if (!isRecord(value) || !("slug" in value)) return value;
      const name = this.changes.get(Number(value.id))?.name;
      return name ? { ...value, name } : value;
    });
    return { status, body: copy };
  }

  delete({ id, parentGroup }: DemoGroup): void {
    this.deleted.add(id);
    this.count(parentGroup, -1);
    if (CLIMATE_SUB_GROUPS.some((group) => group.id === id)) this.count(CLIMATE_GROUP, -1);
  }

  /** A sub-group came or went. */
  count(parent: GroupReference | null, difference: 1 | -1): void {
    const found = parent && this.find(parent.slug);
    if (found) this.change(found.group, { subGroupCount: found.group.subGroupCount + difference });
  }
}
