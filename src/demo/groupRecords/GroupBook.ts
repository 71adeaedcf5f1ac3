import type { GroupReference, PendingCounts } from "@/groups/records";
import { isRecord } from "@/session/isRecord";
import { refused } from "../answers";
import type { DemoAnswer, DemoGroup, DemoWorld, PostArea } from "../area";
import { CLIMATE_GROUP, GARDEN, isNamed, shortForm, WORKSHOP } from "../groups";
import type { HeldGroup } from "./heldGroup";
import { sampleGroups } from "./sampleGroups";

/** The answer about a group, or a rule of one, that isn't there any more. */
export const GONE = refused(404, "notFound", "Ikke fundet");

/** Two groups of the sample's community that also belong to the climate group. */
const ALSO_CLIMATE = [GARDEN.id, WORKSHOP.id];

/** What a group's record counts, but others hold. */
export interface GroupCounts {
  unreadIn: PostArea["unreadIn"];
  waitingIn: (group: GroupReference) => PendingCounts;
  addedMembersOf: (group: GroupReference) => number;
}

type Place = Required<Pick<DemoGroup, "parentGroup" | "ancestors" | "depth">>;

type Answer = (group: DemoGroup, held: HeldGroup) => DemoAnswer | null;

/** Every group of the demo: its record, its settings of every kind and the viewer's membership. */
export class GroupBook {
  private sample: HeldGroup[];
  /** Those that were made in the demo, newest first. */
  private made: HeldGroup[] = [];
  private deleted: GroupReference[] = [];

  constructor(
    private world: DemoWorld,
    private counts: GroupCounts,
  ) {
    this.sample = sampleGroups(world);
  }

  all(): DemoGroup[] {
    return [...this.sample, ...this.made].map((held) => this.whole(held));
  }

  subGroupsOf(parent: GroupReference): DemoGroup[] {
    return this.heldUnder(parent).map((held) => this.whole(held));
  }

  /** Answers for a group by its slug or id, as a path names it; null when there never was one. */
  ifKnown(reference: string, answer: Answer): DemoAnswer | null {
    const held = this.find((group) => isNamed(group, reference));
    if (held) return answer(this.whole(held), held);
    return this.deleted.some((group) => isNamed(group, reference)) ? GONE : null;
  }

  /** Answers only for a group that the viewer runs. */
  ifRun(reference: string, answer: Answer): DemoAnswer | null {
    return this.ifKnown(reference, (group, held) => (group.can.administer ? answer(group, held) : null));
  }

  /** The record as the server would send it now. */
  whole(held: HeldGroup): DemoGroup {
    const { parentId, isFounder, visitedAt, ...kept } = held;
    const { viewerMembership, requiresApproval } = kept;
    const place = this.placeUnder(parentId);
    const active = viewerMembership?.status === "active";
    const moderate = active && viewerMembership.role !== "member";
    const administer = active && viewerMembership.role === "admin";
    return {
      ...kept,
      ...place,
      // The store's pictures show the garden group by itself.
      ...(this.world.storeShots && held.id === GARDEN.id && { parentGroup: null, ancestors: [] }),
      memberCount: kept.memberCount + this.counts.addedMembersOf(held),
      subGroupCount: this.heldUnder(held).length,
      isFavourite: viewerMembership?.isFavourite ?? false,
      unreadCount: active ? this.counts.unreadIn(held, visitedAt) : 0,
      pendingCounts: moderate ? this.counts.waitingIn(held) : null,
      can: {
        readContent: active || !requiresApproval,
        createPost: active,
        comment: active,
        react: active,
        join: !viewerMembership,
        withdraw: viewerMembership?.status === "pending",
        leave: active && !isFounder,
        uploadDocument: active,
        moderate,
        administer,
        move: administer,
        createSubGroup: administer && place.depth < 3,
      },
    };
  }

  add(held: HeldGroup): DemoGroup {
    this.made.unshift(held);
    return this.whole(held);
  }

  change(held: HeldGroup, fields: Partial<HeldGroup>): DemoGroup {
    return this.whole(Object.assign(held, fields));
  }

  delete(held: HeldGroup): void {
    const isOther = (group: HeldGroup) => group !== held;
    this.sample = this.sample.filter(isOther);
    this.made = this.made.filter(isOther);
    this.deleted.push(held);
  }

  /** A copy of any area's answer. Its records name their groups in short form: renamed ones get their new names. */
  withPresentNames({ status, body }: DemoAnswer): DemoAnswer {
    const copy: unknown = JSON.parse(JSON.stringify(body), (_, value: unknown) => {
      if (!isRecord(value) || !("slug" in value) || !("name" in value)) return value;
      const held = this.find(({ id, slug }) => id === value.id && slug === value.slug);
      return held ? { ...value, name: held.name } : value;
    });
    return { status, body: copy };
  }

  private find(is: (held: HeldGroup) => boolean): HeldGroup | undefined {
    return this.sample.find(is) ?? this.made.find(is);
  }

  private heldUnder({ id }: GroupReference): HeldGroup[] {
    return [...this.made, ...this.sample].filter(
      (held) => held.parentId === id || (id === CLIMATE_GROUP.id && ALSO_CLIMATE.includes(held.id)),
    );
  }

  /** The groups above are named as they are now: they may have moved, or changed their names. */
  private placeUnder(parentId: number | null): Place {
    const parent = this.find(({ id }) => id === parentId);
    if (!parent) return { parentGroup: null, ancestors: [], depth: 1 };
    const { ancestors, depth } = this.placeUnder(parent.parentId);
    const parentGroup = shortForm(parent);
    return {
      parentGroup,
      ancestors: [...ancestors, { ...parentGroup, depth }],
      depth: depth + 1,
    };
  }
}
