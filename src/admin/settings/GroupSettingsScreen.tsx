/*
 * Puts together a group's settings page from small sections that each take the loaded group.
 * Simple switches write straight to the group through useUpdateGroup, while longer edits open a
 * page of their own through useAdminPush. Whether the group lies under another one decides between
 * the audience choice and the privacy choice, and its privacy level decides which switches make
 * sense. No section keeps a copy of a setting: each draws its values from the group it is given.
 */
import { approvalMessages } from "@/createGroup/approvalMessages";
import { directParent, isSubGroup } from "@/groups/hierarchy";
import { useUpdateGroup } from "@/groups/record/useUpdateGroup";
import type { Group, PrivacyLevel } from "@/groups/records";
import { useGroupRules } from "@/posts/queries";
import { plainText } from "@/richText/plainText";
import { PlaceRow } from "@/shell/placePicker/PlaceRow";
import { placePickerMessages } from "@/shell/placePicker/placePickerMessages";
import { useShell } from "@/shell/useShell";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { adminMessages } from "../frame/adminMessages";
import { useAdminGroup } from "../frame/useAdminGroup";
import { useAdminPush } from "../frame/useAdminPush";
import { Waiting } from "../frame/Waiting";
import { useWhoSwitch } from "./audience/useWhoSwitch";
import { whoOf } from "./audience/whoChoices";
import { WhoSection } from "./audience/WhoSection";
import { CoverSection } from "./CoverSection";
import { groupSettingsMessages } from "./groupSettingsMessages";
import { MAX_QUESTIONS, MAX_RULES } from "./limits";
import { moveMessages } from "./moving/moveMessages";
import { groupPrivacyMessages } from "./groupPrivacyMessages";
import { PrivacySection } from "./PrivacySection";
import { ruleMessages } from "./rules/ruleMessages";
import { useGroupPlace } from "./useGroupPlace";

/** All that a group's administrators decide about it, but for its tabs. */
export function GroupSettingsScreen({ slug }: { slug: string }) {
  const title = useT(adminMessages).adminPage("indstillinger");
  // No permission check is passed here, unlike on the requests page, which asks for mayModerate.
  const { group, wait } = useAdminGroup(slug, undefined, title);
  const { dockSpace } = useShell();
  if (!group) return <Waiting title={title} {...wait} />;
  return (
    <ListScreen dockSpace={dockSpace}>
      <CoverSection group={group} />
      <Facts group={group} />
      {isSubGroup(group) ? <SubGroupAudience group={group} /> : <Privacy group={group} />}
      <Membership group={group} />
      <Posting group={group} />
      <RulesLink group={group} />
      {group.can.move && <Moving group={group} />}
      <Deletion group={group} />
    </ListScreen>
  );
}

/**
 * Shared by the sections below; the screen renders them once the group is there, so none handles
 * its absence.
 */
interface Props {
  group: Group;
}

/**
 * Name, description and place. The first two open their own pages; the place is picked in the row,
 * and a problem with saving it shows under this section.
 */
function Facts({ group }: Props) {
  const t = useT(groupSettingsMessages);
  const { placeHelp } = useT(placePickerMessages);
  const open = useAdminPush(group.slug);
  const { place, problem, save } = useGroupPlace(group);
  // The row has room for a summary, so the rich text is flattened and cut at the first line break:
  // "Chess\nEvery Monday" shows as "Chess". An empty description gives an empty string, not
  // undefined.
  const [firstLine] = plainText(group.descriptionBlocks).split("\n");
  return (
    <Section footer={placeHelp} error={problem}>
      <NavRow label={t.name} value={group.name} onPress={() => open("indstillinger-navn")} />
      <NavRow label={t.about} value={firstLine} onPress={() => open("indstillinger-om")} />
      <PlaceRow place={place} onPick={save} />
    </Section>
  );
}

/**
 * For a group with one above it, this takes the place of the plain privacy choice, because its
 * audience also depends on membership of the parent.
 */
function SubGroupAudience({ group }: Props) {
  // The switch hook gets the push function as well, as a choice may lead to a further page instead
  // of being saved at once. While one is being checked, WhoSection disables the others.
  const { checking, set } = useWhoSwitch(group, useAdminPush(group.slug));
  // WhoSection takes null for a parent whose name isn't known.
  const parent = directParent(group)?.name ?? null;
  return <WhoSection parent={parent} value={whoOf(group)} onChange={set} checking={checking} />;
}

/**
 * The privacy choice of a group with none above it. A press asks first and writes after the
 * confirmation; until the update changes the group, the old level stays selected.
 */
function Privacy({ group }: Props) {
  const t = useT(groupPrivacyMessages);
  const { privacyFailed } = useT(groupSettingsMessages);
  const { confirm } = useConfirm();
  const showToast = useToast();
  const update = useUpdateGroup(group.slug);
  const choose = (privacyLevel: PrivacyLevel) => {
    // Choosing the present level again would otherwise ask for confirmation of a change that
    // changes nothing.
    if (privacyLevel === group.privacyLevel) return;
    // Nothing waits for this promise, so the failure has to be caught here; without the catch it
    // would go unhandled and the administrator wouldn't hear of it.
    const save = () => void update({ privacyLevel }).catch(() => showToast(privacyFailed));
    confirm(t.changePrivacy, t.privacyWarning(privacyLevel), t.changePrivacy, save, false);
  };
  return <PrivacySection value={group.privacyLevel} onChoose={choose} />;
}

/**
 * How people get in. A public group has a switch for approval, and its questions appear once that
 * is on. Any other level has no switch but does have the questions. So a public group without
 * approval shows the switch alone, and a secret one shows the questions alone.
 */
function Membership({ group }: Props) {
  const { slug, privacyLevel, requiresApproval, applicationQuestions } = group;
  const t = useT(groupSettingsMessages);
  const { requiresApprovalHelp } = useT(approvalMessages);
  const open = useAdminPush(slug);
  const update = useUpdateGroup(slug);
  const isPublic = privacyLevel === "public_group";
  // The footer explains why there is no switch, with its own wording for secret groups. Public
  // groups have the switch's hint instead, and sub-groups get no footer at either level.
  const footer =
    isPublic || isSubGroup(group) ? undefined : t.approvalRequired(privacyLevel === "secret_group");
  return (
    <Section title={t.membership} footer={footer}>
      {isPublic && (
        <SwitchRow
          label={t.requiresApproval}
          hint={requiresApprovalHelp}
          value={requiresApproval}
          onChange={(on) => update({ requiresApproval: on })}
        />
      )}
      {(!isPublic || requiresApproval) && (
        <NavRow
          label={t.applicationQuestions}
          value={`${applicationQuestions?.length ?? 0}/${MAX_QUESTIONS}`}
          accessibilityHint={t.applicationQuestionsHint}
          onPress={() => open("indstillinger-spoergsmaal")}
        />
      )}
    </Section>
  );
}

/**
 * What members may do in the group. The switch for public posts is left out in a public group.
 * Uploading is stored as a word, not a boolean: "members" counts as on, any other value shows as
 * off, and switching off writes "moderators_only".
 */
function Posting({ group }: Props) {
  const { slug, privacyLevel, allowAnonymousPosts, allowPublicPosts, documentsWhoCanUpload } = group;
  const t = useT(groupSettingsMessages);
  const update = useUpdateGroup(slug);
  return (
    <>
      <Section footer={t.allowAnonymousHelp}>
        <SwitchRow
          label={t.allowAnonymous}
          value={allowAnonymousPosts}
          onChange={(on) => update({ allowAnonymousPosts: on })}
        />
      </Section>
      {privacyLevel !== "public_group" && (
        <Section footer={t.allowPublicPostsHelp}>
          <SwitchRow
            label={t.allowPublicPosts}
            value={allowPublicPosts}
            onChange={(on) => update({ allowPublicPosts: on })}
          />
        </Section>
      )}
      <Section footer={t.membersMayUploadHelp}>
        <SwitchRow
          label={t.membersMayUpload}
          value={documentsWhoCanUpload === "members"}
          onChange={(on) => update({ documentsWhoCanUpload: on ? "members" : "moderators_only" })}
        />
      </Section>
    </>
  );
}

function RulesLink({ group }: Props) {
  const t = useT(ruleMessages);
  const open = useAdminPush(group.slug);
  // Until the rules are loaded the row has no value. An empty list is truthy, so a group without
  // rules shows 0 out of the maximum and not a blank.
  const { data: rules } = useGroupRules(group.id, true);
  return (
    <Section footer={t.rulesHelp}>
      <NavRow
        label={t.groupRules}
        value={rules && `${rules.length}/${MAX_RULES}`}
        onPress={() => open("regler")}
      />
    </Section>
  );
}

/**
 * The screen renders this when group.can.move is set. Detaching needs a parent to detach from, so
 * a top-level group gets just the row for attaching.
 */
function Moving({ group }: Props) {
  const t = useT(moveMessages);
  const open = useAdminPush(group.slug);
  return (
    <Section title={t.moveTitle}>
      {isSubGroup(group) && <NavRow label={t.detach} onPress={() => open("indstillinger-selvstaendig")} />}
      <NavRow label={t.attach} onPress={() => open("indstillinger-flyt")} />
    </Section>
  );
}

/**
 * Deletes nothing itself: it leads to the page where the name has to be typed.
 */
function Deletion({ group }: Props) {
  const t = useT(groupSettingsMessages);
  const open = useAdminPush(group.slug);
  return (
    <Section title={t.dangerZone} footer={t.deleteGroupHelp}>
      <ButtonRow destructive label={t.deleteGroup} onPress={() => open("indstillinger-slet")} />
    </Section>
  );
}
