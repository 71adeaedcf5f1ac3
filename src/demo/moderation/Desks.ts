import type { BannedWord, DmReport, Flag, GroupInvite, GroupInviteLink, Member } from "@/admin/records";
import type { DemoAnswer, DemoRequest, DemoWorld } from "../area";
import type { GroupReference, PendingCounts } from "@/groups/records";
import { GARDEN, isNamed, readGroup } from "../groups";
import { firstMembers } from "../members";
import { type Method, route } from "../route";
import { sampleDesk } from "./sampleDesk";

/** What the people who run a group see and decide. */
export interface Desk {
  groupId: number;
  members: Member[];
  /** How many members more the group has by what was decided here. */
  addedMembers: number;
  flags: Flag[];
  reports: DmReport[];
  /** The latest first. */
  invites: GroupInvite[];
  inviteLink: GroupInviteLink | null;
  words: BannedWord[];
}

/** The desks of the groups that the viewer runs. Only on the garden group's is anything waiting. */
export class Desks {
  readonly garden: Desk;
  private readonly opened: Desk[];

  constructor(private readonly world: DemoWorld) {
    this.garden = sampleDesk(world);
    this.opened = [this.garden];
  }

  /** The desk of a group by its slug or id; null when the viewer doesn't run it. */
  of(reference: string): Desk | null {
    if (isNamed(GARDEN, reference)) return this.garden;
    const group = readGroup(this.world, reference);
    if (!group?.can.administer) return null;
    const known = this.find(({ groupId }) => groupId === group.id);
    if (known) return known;
    const nothing = { addedMembers: 0, flags: [], reports: [], invites: [], inviteLink: null, words: [] };
    const desk: Desk = { groupId: group.id, members: firstMembers(this.world, group), ...nothing };
    this.opened.push(desk);
    return desk;
  }

  /** What a group's record counts. Nothing waits on a desk that nobody has opened yet. */
  waitingIn({ id }: GroupReference): PendingCounts {
    const desk = this.find(({ groupId }) => groupId === id);
    return {
      requests: byStatus(desk?.members ?? [], "pending").length,
      flags: byStatus(desk?.flags ?? [], "pending").length,
      spamReports: byStatus(desk?.reports ?? [], "pending").length,
    };
  }

  addedMembersOf({ id }: GroupReference): number {
    return this.find(({ groupId }) => groupId === id)?.addedMembers ?? 0;
  }

  find(is: (desk: Desk) => boolean): Desk | undefined {
    return this.opened.find(is);
  }

  /** A route under the path of a group that the viewer runs. */
  route(
    method: Method,
    subPath: string,
    answer: (desk: Desk, request: Required<DemoRequest>) => DemoAnswer | null,
  ) {
    return route(method, `/groups/{group}${subPath}`, ({ group }, request) => {
      const desk = this.of(group);
      return desk && answer(desk, request);
    });
  }
}

/** The rows of one status: those that wait unless another is asked for. */
export function byStatus<Row extends { status: string }>(rows: Row[], status: unknown): Row[] {
  return rows.filter((row) => status === "all" || row.status === (status || "pending"));
}

export const LAST_PAGE = { nextCursor: null, hasMore: false };
