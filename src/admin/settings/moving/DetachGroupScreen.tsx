/*
 * Lets somebody take a sub-group out from under its parent and choose the visibility it will have
 * on its own. The chosen level goes into `useMove` with a null parent, so both are part of one
 * move. The same level decides which lines stand under the button.
 */
import { useState } from "react";
import { isSubGroup } from "@/groups/hierarchy";
import type { Group, PrivacyLevel } from "@/groups/records";
import { useShell } from "@/shell/useShell";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { useAdminGroup } from "../../frame/useAdminGroup";
import { Waiting } from "../../frame/Waiting";
import { PrivacySection } from "../PrivacySection";
import { moveMessages } from "./moveMessages";
import { useMove } from "./useMove";
import { useSpokenLines } from "./useSpokenLines";

/** Takes a sub-group out from under the group above it. */
export function DetachGroupScreen({ slug }: { slug: string }) {
  const { detach: title } = useT(moveMessages);
  const { group, wait } = useAdminGroup(slug, mayDetach, title);
  if (!group) return <Waiting title={title} {...wait} />;
  return <Detachment group={group} />;
}

/**
 * Both are needed: the right to move the group, and a group above it to leave.
 */
const mayDetach = (group: Group) => group.can.move && isSubGroup(group);

function Detachment({ group }: { group: Group }) {
  const t = useT(moveMessages);
  const { dockSpace } = useShell();
  // Starts from the present level, or private when there is none. Later changes to the group don't
  // reset the choice.
  const [privacyLevel, setPrivacyLevel] = useState<PrivacyLevel>(group.privacyLevel ?? "private_group");
  const { consequences, refusal, moving, button } = useMove(group, {
    to: { parentGroupId: null, privacyLevel },
    label: t.detach,
    done: t.detached,
  });
  // Only the public level adds the line that everyone can see the group.
  const text = useSpokenLines([privacyLevel === "public_group" && t.visibleToAll, ...consequences]);
  return (
    <ListScreen dockSpace={dockSpace}>
      <PrivacySection value={privacyLevel} onChoose={setPrivacyLevel} disabled={moving} />
      <Section footer={text} error={refusal}>
        <ButtonRow {...button} />
      </Section>
    </ListScreen>
  );
}
