/*
 * Keeps the groups' rules in a map by group id and answers requests to read, add, change, move and
 * delete them. A group without an entry reads the sample's rules, built anew on each call, and the
 * first write stores the resulting list. A write puts a new list in the map instead of altering
 * the held one, and after a change or deletion the positions are numbered again from 1.
 */
import type { GroupRule, NewRule } from "@/admin/records";
import type { GroupReference } from "@/groups/records";
import { created, list, ok, refused } from "../answers";
import type { DemoAnswer, DemoWorld } from "../area";
import { GONE } from "../groupRecords/GroupBook";
import { polledList } from "../posts/polled";
import { sampleRules } from "../rules";
import { now } from "../times";
import { textOf, textOrNull } from "../values";

const MAX_RULES = 15;
const EDITABLE = { edit: true, delete: true };

/** The numbered rules of the groups. Until somebody names a group's own, it has the sample's. */
export class GroupRules {
  private lists = new Map<number, GroupRule[]>();

  constructor(
    private world: DemoWorld,
    private nextId: () => number,
  ) {}

  start(group: GroupReference, rules: NewRule[]): void {
    this.lists.set(
      group.id,
      rules.map((rule, index) => this.newRule(rule, index + 1)),
    );
  }

  /** Whoever doesn't run a group only reads its rules. */
  answerReader(group: GroupReference | null, method: string): DemoAnswer | null {
    if (method !== "GET") return null;
    const rules = this.rulesOf(group);
    // Copies, so the stored rules keep their rights for whoever runs the group.
    return polledList(rules.map((rule) => ({ ...rule, can: { edit: false, delete: false } })));
  }

  answerList(group: GroupReference, method: string, body: Record<string, unknown>): DemoAnswer {
    const rules = this.rulesOf(group);
    if (method !== "POST") return list(rules);
    if (rules.length >= MAX_RULES) {
      return refused(422, "unprocessable", `En gruppe kan højst have ${MAX_RULES} regler.`);
    }
    const rule = this.newRule({ title: textOf(body.title), body: textOrNull(body.body) }, rules.length + 1);
    this.lists.set(group.id, [...rules, rule]);
    return created(rule);
  }

  answerRule(
    group: GroupReference,
    id: number,
    method: string,
    body: Record<string, unknown>,
  ): DemoAnswer | null {
    const rules = this.rulesOf(group);
    const rule = rules.find((held) => held.id === id);
    if (!rule) return GONE;
    // Compared by identity, so it must filter the same array that find searched: another call of
    // rulesOf can build new objects.
    const others = rules.filter((held) => held !== rule);
    if (method === "DELETE") {
      this.lists.set(group.id, numbered(others));
      return ok(null);
    }
    if (method !== "PATCH") return null;
    const changed: GroupRule = {
      ...rule,
      ...(typeof body.title === "string" && { title: body.title }),
      ...("body" in body && { body: textOrNull(body.body) }),
    };
    // Positions count from 1, the index from 0. When 902 in 900, 901, 902 gets position 1, index 0
    // puts it before the other two. A position past the end lands last.
    const index = typeof body.position === "number" ? Math.max(body.position - 1, 0) : rules.indexOf(rule);
    const moved = numbered([...others.slice(0, index), changed, ...others.slice(index)]);
    this.lists.set(group.id, moved);
    // Looked up again because numbered makes copies: changed still has the old position.
    return ok(moved.find((held) => held.id === id));
  }

  private rulesOf(group: GroupReference | null): GroupRule[] {
    const held = group && this.lists.get(group.id);
    // An empty list counts as held, so a group created without rules has none instead of the
    // sample's.
    return held ?? sampleRules(this.world).map((rule) => ({ ...rule, can: EDITABLE }));
  }

  private newRule(rule: NewRule, position: number): GroupRule {
    return { id: this.nextId(), position, ...rule, createdAt: now(this.world), can: EDITABLE };
  }
}

function numbered(rules: GroupRule[]): GroupRule[] {
  return rules.map((rule, index) => ({ ...rule, position: index + 1 }));
}
