/*
 * Builds the form that makes a group below another one. The slug is first turned into the parent
 * group, and a waiting view stands in until that group is there. The inner form then collects
 * three texts, which `create` turns into one request body. A single draft key ties together the
 * settled check, the send-once memory and the text form, so these must keep sharing it.
 */
import { useState } from "react";
import { makingGroup } from "@/createGroup/makingGroup";
import type { SubGroupCreateBody } from "@/createGroup/records";
import { groupsMessages } from "@/groups/groupsMessages";
import { afterMove } from "@/groups/record/readAgain";
import type { Group } from "@/groups/records";
import { useApi } from "@/session/api/ApiContext";
import { createSendOnce } from "@/session/api/sendOnce";
import { useShell } from "@/shell/useShell";
import { TextForm } from "@/ui/forms/TextForm";
import { draftMemory, useSettledDraft } from "@/ui/forms/useSettledDraft";
import { useT } from "@/ui/text/localisation";
import { useAdminGroup } from "../../frame/useAdminGroup";
import { Waiting } from "../../frame/Waiting";
import { WHO_CHOICES, WHO_PAIRS, type Who } from "../audience/whoChoices";
import { WhoSection } from "../audience/WhoSection";
import { subGroupMessages } from "./subGroupMessages";

const MAX_NAME = 255;

/** Makes a sub-group from a name and who may join; everything else it takes from the group above. */
export function CreateSubGroupScreen({ slug }: { slug: string }) {
  const { createSubGroup: title } = useT(groupsMessages);
  const { group, wait } = useAdminGroup(slug, mayCreate);
  if (!group) return <Waiting title={title} {...wait} />;
  return <SubGroupForm parent={group} title={title} />;
}

const mayCreate = ({ can }: Group) => can.createSubGroup;

function SubGroupForm({ parent, title }: { parent: Group; title: string }) {
  const api = useApi();
  const t = useT(subGroupMessages);
  const { dockSpace, openPath } = useShell();
  // Keyed by the parent's id, so a draft begun under one group doesn't turn up under another: id
  // 12 gives `group:12:subgroup`.
  const draftKey = `group:${parent.id}:subgroup`;
  const making = makingGroup<SubGroupCreateBody>(api, openPath);
  const settled = useSettledDraft(draftKey, making);
  // The initialiser runs on the first render only, so later renders keep the same sender instead
  // of replacing it between two presses.
  const [sendOnce] = useState(() => createSendOnce<SubGroupCreateBody, Group>(draftMemory(draftKey)));

  // The texts arrive in the order of `fields` below, so a field that moves there must move here
  // too. An empty description is sent as null.
  const create = async ([name = "", description, who = ""]: string[]) => {
    const group = {
      name,
      description: description || null,
      ...WHO_PAIRS[whoIn(who)],
      parentGroupId: parent.id,
    };
    try {
      // Nothing is caught here: a failure passes on to the form, which holds the text for it.
      await sendOnce(group, making);
    } finally {
      // After a failure too: the group may be there although the answer was lost.
      void afterMove(parent.slug);
    }
  };
  if (!settled) return <Waiting title={title} />;
  return (
    <TextForm
      title={title}
      saveLabel={t.create}
      fields={[
        {
          label: t.name,
          initial: "",
          placeholder: t.subGroupNamePlaceholder,
          required: true,
          maxLength: MAX_NAME,
        },
        { label: t.descriptionOptional, initial: "" },
        {
          label: "who",
          initial: "members",
          render: (who, change) => <WhoSection parent={parent.name} value={whoIn(who)} onChange={change} />,
        },
      ]}
      onSave={create}
      failure={t.createSubGroupFailed}
      draftKey={draftKey}
      dockSpace={dockSpace}
    />
  );
}

/**
 * Narrows a field's text to a known choice, for showing as well as for saving. Text that matches
 * none of them counts as "members", the field's initial value.
 */
function whoIn(text: string): Who {
  return WHO_CHOICES.find((who) => who === text) ?? "members";
}
