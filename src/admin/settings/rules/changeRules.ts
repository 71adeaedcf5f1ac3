import type { GroupRule } from "@/admin/records";
import { groupRulesKey } from "@/posts/keys";
import type { Api } from "@/session/api/createApi";
import { oncePerUser } from "@/session/cache/oncePerUser";
import { queryClient } from "@/session/cache/queryClient";
import { RecordWriter } from "@/session/cache/RecordWriter";

interface RuleList {
  rules: GroupRule[];
}

/** The rules as a write leaves them, and the request that makes them so. */
interface RuleWrite extends RuleList {
  send: () => Promise<unknown>;
}

export type RuleApi = Pick<Api, "updateRule" | "deleteRule">;

/** The group whose rules change: requests name it by its slug. */
interface Where {
  id: number;
  slug: string;
}

/** Moves a rule a place further up or down. It shows at once; fails when the server doesn't take it. */
export async function moveRule(api: RuleApi, group: Where, rule: number, offset: -1 | 1): Promise<void> {
  const shown = cachedRules(group.id);
  // Counted from what the user sees: the moves before may still be on their way.
  const from = shown.findIndex(({ id }) => id === rule);
  const index = from + offset;
  if (from < 0 || index < 0 || index >= shown.length) return;
  const send = () => api.updateRule(group.slug, rule, { position: index + 1 });
  await write(group.id, (rules) => ({ rules: withRuleAt(rules, rule, index), send }));
}

/** Takes a rule out of the list, and puts it back when the server doesn't agree. */
export async function deleteRule(api: RuleApi, group: Where, rule: number): Promise<void> {
  const send = () => api.deleteRule(group.slug, rule);
  await write(group.id, (rules) => ({ rules: numbered(rules.filter(({ id }) => id !== rule)), send }));
}

/** The writes go out one after another. Once none waits any more, the list is read again. */
async function write(groupId: number, change: (rules: GroupRule[]) => RuleWrite): Promise<void> {
  await writerOf(groupId).update(({ rules }) => change(rules));
}

const writerOf = oncePerUser(
  (groupId: number) => {
    const queryKey = groupRulesKey(groupId);
    return new RecordWriter<RuleList, RuleWrite>(
      {
        read: () => ({ rules: cachedRules(groupId) }),
        patch: ({ rules }) => {
          // An answer that was asked for before would bring the old order back.
          void queryClient.cancelQueries({ queryKey });
          queryClient.setQueryData(queryKey, rules);
        },
        settled: () => void queryClient.invalidateQueries({ queryKey }),
      },
      async ({ send, rules }) => {
        await send();
        return { rules };
      },
      ({ rules }) => ({ rules }),
    );
  },
  (groupId) => groupId,
);

function cachedRules(groupId: number): GroupRule[] {
  return queryClient.getQueryData<GroupRule[]>(groupRulesKey(groupId)) ?? [];
}

function withRuleAt(rules: readonly GroupRule[], id: number, index: number): GroupRule[] {
  const others = rules.filter((rule) => rule.id !== id);
  const rule = rules.filter((held) => held.id === id);
  return numbered([...others.slice(0, index), ...rule, ...others.slice(index)]);
}

function numbered(rules: readonly GroupRule[]): GroupRule[] {
  return rules.map((rule, index) => ({ ...rule, position: index + 1 }));
}

/**
 * Sends what the editor has written; `send` gives the rule that has come of it, which joins the list at once, unless the
 * server tells nothing of it. The list is read again in any case: a rule may have arrived of which the client never heard.
 */
export async function saveRule(groupId: number, send: () => Promise<GroupRule | null>): Promise<void> {
  const queryKey = groupRulesKey(groupId);
  const readAgain = () => queryClient.invalidateQueries({ queryKey });
  const saved = await send().catch((failure: unknown) => {
    void readAgain();
    throw failure;
  });
  // Its writer looks for it in the list.
  if (!saved) return readAgain();
  queryClient.setQueryData<GroupRule[]>(queryKey, (rules) =>
    rules?.some(({ id }) => id === saved.id)
      ? rules.map((rule) => (rule.id === saved.id ? { ...saved, position: rule.position } : rule))
      : rules && [...rules, saved],
  );
  void readAgain();
}
