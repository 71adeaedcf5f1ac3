/*
 * Lists a group's rules with their numbers and lets them be opened, moved, deleted and added to.
 * Control passes through three components: one waits for the group, the next for its rules, and
 * the last draws the list. Moves and deletions go to `changeRules`, which changes the cached list
 * that this screen reads, so the rows follow without any state of their own here.
 */
import type { GroupRule } from "@/admin/records";
import type { Group } from "@/groups/records";
import { useGroupRules } from "@/posts/queries";
import { useApi } from "@/session/api/ApiContext";
import { serverMessage } from "@/session/api/serverMessage";
import { useShell } from "@/shell/useShell";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { Loader } from "@/ui/waiting/Loader";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { OrderedRow } from "../../frame/OrderedRow";
import { QueueState } from "../../frame/QueueState";
import { useAdminGroup } from "../../frame/useAdminGroup";
import { useAdminPush } from "../../frame/useAdminPush";
import { useEditMode } from "../../frame/useEditMode";
import { Waiting } from "../../frame/Waiting";
import { MAX_RULES } from "../limits";
import { deleteRule, moveRule } from "./changeRules";
import { ruleMessages } from "./ruleMessages";

/** The numbered rules of a group, which moderators cite. */
export function RulesScreen({ slug }: { slug: string }) {
  const { groupRules: title } = useT(ruleMessages);
  const { group, wait } = useAdminGroup(slug, undefined, title);
  if (!group) return <Waiting title={title} {...wait} />;
  return <Rules group={group} />;
}

function Rules({ group }: { group: Group }) {
  const t = useT(ruleMessages);
  const { dockSpace } = useShell();
  const { data: rules, isPending, refetch } = useGroupRules(group.id, true);
  const { show } = useLoadGate(!isPending);
  // Once the gate opens, missing rules mean that the reading failed. A later reading that fails
  // leaves the earlier data in place, so the list stays on screen.
  if (show && rules) return <RuleList group={group} rules={rules} />;
  return (
    <ListScreen dockSpace={dockSpace}>
      {show ? (
        <QueueState loading={false} failed failedText={t.rulesLoadFailed} empty="" onRetry={refetch} />
      ) : (
        <Loader label={t.loadingRules} />
      )}
    </ListScreen>
  );
}

interface ListProps {
  group: Group;
  rules: GroupRule[];
}

function RuleList({ group, rules }: ListProps) {
  const t = useT(ruleMessages);
  const { delete: remove } = useT(commonMessages);
  const { dockSpace } = useShell();
  const { confirm } = useConfirm();
  const open = useAdminPush(group.slug);
  const { move, erase } = useChangeRules(group);
  // With fewer than two rules there is nothing to reorder.
  const editing = useEditMode(rules.length > 1);

  // The position and title are those at the time of the press and serve the question alone. The
  // deletion goes by id, so it still hits the right rule if the list is renumbered while the user
  // decides.
  const askToDelete = ({ id, position, title }: GroupRule) =>
    confirm(t.deleteRuleTitle, t.deleteRuleBody(position, title), remove, () => erase(id));
  return (
    <ListScreen dockSpace={dockSpace}>
      <Section
        title={t.rulesCount(rules.length, MAX_RULES)}
        footer={rules.length === 0 ? t.noRulesYet : t.rulesHelp}
      >
        {rules.map((rule, index) => {
          // Rights are held per rule, so one row may offer editing where its neighbour doesn't.
          // `position` counts from 1 and is what the user reads, while `index` counts from 0.
          const { id, position, title, body, can } = rule;
          return (
            <OrderedRow
              key={id}
              index={index}
              count={rules.length}
              label={`${position}. ${title}`}
              hint={body ?? undefined}
              editing={editing}
              onOpen={can.edit ? () => open(`regler-rediger?id=${id}`) : undefined}
              onMove={can.edit ? (offset) => move(id, offset) : undefined}
              onDelete={can.delete ? () => askToDelete(rule) : undefined}
            />
          );
        })}
      </Section>
      <Section>
        <ButtonRow
          icon="add-circle-outline"
          label={t.addRule}
          disabled={rules.length >= MAX_RULES}
          onPress={() => open("regler-rediger")}
        />
      </Section>
    </ListScreen>
  );
}

/**
 * Binds the two writes to the group and turns a failure into a toast. The list itself needs no
 * repair here, as a refused change is taken back where it was made.
 */
function useChangeRules(group: Group) {
  const api = useApi();
  const showToast = useToast();
  const { ruleSaveFailed } = useT(ruleMessages);
  const sayFailed = (error: unknown) => showToast(serverMessage(error, ruleSaveFailed));
  return {
    // A move past an end, or of a rule that is gone, resolves without a request and so shows no
    // toast.
    move: (rule: number, offset: -1 | 1) => void moveRule(api, group, rule, offset).catch(sayFailed),
    erase: (rule: number) => void deleteRule(api, group, rule).catch(sayFailed),
  };
}
