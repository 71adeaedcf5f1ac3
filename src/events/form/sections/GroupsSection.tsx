/*
 * Sets the form's `groupIds` through one of three views: a fixed line with the sender, a list
 * where one group is chosen, or a list of checkboxes. An event that is edited gets the checkboxes
 * at once. A new one gets them when it has several groups already, when the user asks for more, or
 * when neither of the simpler views fits. `wantsMore` is never set back, so the view doesn't jump
 * away when boxes are unticked.
 */
import { useState } from "react";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { CheckRow } from "@/ui/rows/CheckRow";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { Label } from "@/ui/rows/Label";
import { Row } from "@/ui/rows/Row";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { eventEditMessages } from "../../eventEditMessages";
import { eventFormMessages } from "../eventFormMessages";
import type { GroupsStatus, OwnGroup } from "../model/publicity";
import type { SectionProps } from "./section";

interface Props extends SectionProps<"groupIds"> {
  groups: readonly OwnGroup[];
  /**
   * Read only while `groups` is empty, to say why.
   */
  groupsStatus: GroupsStatus;
  isNew: boolean;
  /** The group from whose page the new event was begun. */
  defaultGroupId: number | undefined;
  /** The form has chosen the user's only group by itself. */
  choseGroup: boolean;
  isMissing: boolean;
}

/** The groups in which the event is shown. A new one mostly comes from one, and offers others only when asked. */
export function GroupsSection(props: Props) {
  const { form, change, groups, isNew, defaultGroupId, choseGroup, isMissing } = props;
  const t = useT(eventFormMessages);
  // An unfinished event may have several already.
  const [wantsMore, setWantsMore] = useState(form.groupIds.length > 1);
  // `firstId` is `undefined` while nothing is chosen, and then no row is selected.
  const [firstId, ...otherIds] = form.groupIds;
  // Also `undefined` when the one chosen id isn't among `groups`, so the fixed line isn't drawn
  // without a name.
  const only = otherIds.length === 0 ? groups.find(({ id }) => id === firstId) : undefined;
  const more = <ButtonRow label={t.addMoreGroups} onPress={() => setWantsMore(true)} />;

  if (!isNew || wantsMore) return <GroupList {...props} />;
  // Only a choice that came from the page or from the form itself becomes a fixed line. One made
  // by hand keeps the list, where it can still be changed.
  if (only && (only.id === defaultGroupId || choseGroup)) {
    return (
      <Section>
        <Row accessible>
          <Label label={t.sender} hint={only.name} />
        </Row>
        {groups.length > 1 && more}
      </Section>
    );
  }
  // With default group 4 and `groupIds` [5], the fixed line above doesn't apply, and the
  // checkboxes are shown.
  if (defaultGroupId !== undefined || groups.length < 2) return <GroupList {...props} />;
  return (
    <Section title={t.senderLabel} error={isMissing ? t.senderMissing : null}>
      {groups.map(({ id, name }) => (
        <ChoiceRow
          key={id}
          label={name}
          selected={id === firstId}
          onPress={() => change({ groupIds: [id] })}
        />
      ))}
      {more}
    </Section>
  );
}

function GroupList({ form, change, groups, groupsStatus, isMissing }: Props) {
  const t = useT(eventFormMessages);
  const { groupsMissing } = useT(eventEditMessages);
  const reasons = { loading: t.groupsLoading, unreadable: t.groupsUnreadable, ready: t.noGroupsYet };
  // A newly ticked group goes last: ticking 2 in [1, 3] gives [1, 3, 2], and unticking 1 then
  // gives [3, 2]. The last one can be unticked too, which leaves an empty list.
  const toggle = (id: number) =>
    change(({ groupIds }) => ({
      groupIds: groupIds.includes(id) ? groupIds.filter((chosen) => chosen !== id) : [...groupIds, id],
    }));
  return (
    <Section title={t.groupsLabel} footer={t.groupsIntro} error={isMissing ? groupsMissing : null}>
      {groups.map(({ id, name }) => (
        <CheckRow key={id} label={name} checked={form.groupIds.includes(id)} onPress={() => toggle(id)} />
      ))}
      {groups.length === 0 && (
        <Row>
          <Label label={reasons[groupsStatus]} />
        </Row>
      )}
    </Section>
  );
}
