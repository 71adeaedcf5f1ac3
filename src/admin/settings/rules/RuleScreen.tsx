/*
 * Shows the form for a new rule or for one that stands, which is looked up by id in the group's
 * list. A new rule is sent through `sendOnce`, after any earlier draft has settled; for an
 * existing one just the changed fields go out. Both ways end in `saveRule`, which updates the
 * cached list and has it read again.
 */
import { useState } from "react";
import type { GroupRule, NewRule } from "@/admin/records";
import type { Group } from "@/groups/records";
import { useGroupRules } from "@/posts/queries";
import { useApi } from "@/session/api/ApiContext";
import { createSendOnce, type Making } from "@/session/api/sendOnce";
import { useShell } from "@/shell/useShell";
import { TextForm } from "@/ui/forms/TextForm";
import { draftMemory, useSettledDraft } from "@/ui/forms/useSettledDraft";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useAdminGroup } from "../../frame/useAdminGroup";
import { useAdminPush } from "../../frame/useAdminPush";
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
  // The id comes as text, so the numbers are turned into text to compare: "07" doesn't find rule
  // 7.
  const found = rules.data?.find((rule) => String(rule.id) === id);
  // It may be deleted while somebody writes.
  const [rule, setRule] = useState(found);
  // Keeps the last copy found, so the form stays when the rule drops out of the list. The
  // comparison ends the repeated rendering that setting state here sets off.
  if (found && found !== rule) setRule(found);
  const isNew = id === undefined;
  // Until the list has loaded, a missing rule doesn't yet mean a deleted one.
  useLeaveGone(!isNew && !rule && rules.data !== undefined, t.ruleGone);

  if (!group) return <Waiting title={t.rule} {...wait} />;
  if (!isNew && !rule) {
    return <Waiting title={t.rule} error={rules.isError} retry={rules.refetch} />;
  }
  // A new rule is numbered behind the others: with four rules it is 5, and 1 while the list is
  // unknown.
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
  const openPage = useAdminPush(group.slug);
  const api = useApi();
  const draftKey = `group:${group.id}:rule:${rule?.id ?? "new"}`;
  const making: Making<NewRule, GroupRule | null> = {
    send: async (sent, key) => (await api.createRule(group.slug, sent, key)).data,
    // Title and body must both be equal. An empty body is sent as null, so it is null that gets
    // compared here.
    seek: async ({ title, body }) =>
      (await api.groupRules(group.slug)).data.find((one) => one.title === title && one.body === body) ?? null,
    open: () => openPage("regler"),
  };
  const settled = useSettledDraft(rule ? null : draftKey, making);
  // Made in the state's initializer, so that one sender lasts as long as the form instead of a new
  // one for each rendering.
  const [sendOnce] = useState(() => createSendOnce<NewRule, GroupRule | null>(draftMemory(draftKey)));
  /** Of a rule that stands, only what has changed is sent. */
  const send = async (
    { title, body }: NewRule,
    [newTitle, newBody]: boolean[],
  ): Promise<GroupRule | null> => {
    if (!rule) return sendOnce({ title, body }, making);
    // Spreading false adds nothing: with flags true and false the request is { title } alone, and
    // a body that somebody else has changed isn't overwritten.
    const change = { ...(newTitle && { title }), ...(newBody && { body }) };
    await api.updateRule(group.slug, rule.id, change);
    return { ...rule, ...change };
  };
  if (!settled) return <Waiting title={t.newRule} />;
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
