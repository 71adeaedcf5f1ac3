import { useState } from "react";
import type { GroupRule, NewRule } from "@/admin/records";
import type { Group } from "@/groups/records";
import { useGroupRules } from "@/posts/queries";
import { useApi } from "@/session/api/ApiContext";
import { keptSend } from "@/session/api/keptSend";
import { createSendOnce } from "@/session/api/sendOnce";
import { useShell } from "@/shell/useShell";
import { TextForm } from "@/ui/forms/TextForm";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useAdminGroup } from "../../frame/useAdminGroup";
import { Waiting } from "../../frame/Waiting";
import { useLeaveGone } from "../useLeaveGone";
import { saveRule } from "./changeRules";
import { ruleMessages } from "./ruleMessages";

const MAX_TITLE = 120;
const MAX_BODY = 8000;

interface Props {
  slug: string;
  /** Of the rule to change; missing for a new one. */
  id?: string;
}

/** Writes one of a group's rules. */
export function RuleScreen({ slug, id }: Props) {
  const t = useT(ruleMessages);
  const { group, wait } = useAdminGroup(slug);
  const rules = useGroupRules(group?.id ?? 0, group !== undefined);
  const found = rules.data?.find((rule) => String(rule.id) === id);
  // It may be deleted while somebody writes.
  const [rule, setRule] = useState(found);
  if (found && found !== rule) setRule(found);
  const isNew = id === undefined;
  useLeaveGone(!isNew && !rule && rules.data !== undefined, t.ruleGone);

  if (!group) return <Waiting title={t.rule} {...wait} />;
  if (!isNew && !rule) {
    return <Waiting title={t.rule} error={rules.isError} retry={rules.refetch} />;
  }
  return <RuleForm group={group} rule={rule} number={rule?.position ?? (rules.data?.length ?? 0) + 1} />;
}

interface FormProps {
  group: Group;
  rule?: GroupRule;
  /** Its place in the list, from 1. */
  number: number;
}

function RuleForm({ group, rule, number }: FormProps) {
  const t = useT(ruleMessages);
  const { save, add } = useT(commonMessages);
  const { dockSpace } = useShell();
  const draftKey = `group:${group.id}:rule:${rule?.id ?? "new"}`;
  const send = useSendRule(group.slug, draftKey, rule);
  return (
    <TextForm
      title={rule ? t.ruleN(number) : t.newRule}
      saveLabel={rule ? save : add}
      fields={[
        {
          label: t.ruleTitle,
          initial: rule?.title ?? "",
          placeholder: t.ruleTitlePlaceholder(number),
          required: true,
          maxLength: MAX_TITLE,
        },
        { label: t.ruleBody, initial: rule?.body ?? "", multiline: true, maxLength: MAX_BODY },
      ]}
      onSave={([title = "", body], changed) =>
        saveRule(group.id, () => send({ title, body: body || null }, changed))
      }
      failure={t.ruleSaveFailed}
      draftKey={draftKey}
      dockSpace={dockSpace}
    />
  );
}

/** Of a rule that stands, only what has changed is sent. */
function useSendRule(slug: string, draftKey: string, rule?: GroupRule) {
  const api = useApi();
  const [sendOnce] = useState(() => createSendOnce<NewRule, GroupRule>(keptSend(draftKey)));
  return async ({ title, body }: NewRule, [newTitle, newBody]: boolean[]): Promise<GroupRule> => {
    if (!rule) {
      return sendOnce(
        { title, body },
        {
          send: async (sent, key) => (await api.createRule(slug, sent, key)).data,
          find: async (made) => (await api.groupRules(slug)).data.find(({ id }) => id === made.id) ?? null,
          change: async (made, wanted) => {
            await api.updateRule(slug, made.id, wanted);
            return { ...made, ...wanted };
          },
        },
      );
    }
    const change = { ...(newTitle && { title }), ...(newBody && { body }) };
    await api.updateRule(slug, rule.id, change);
    return { ...rule, ...change };
  };
}
