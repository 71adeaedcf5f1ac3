/*
 * Shows one member of a group and lets a moderator change their role, lift a suspension or go on
 * to a sanction. The screen waits until useMember has the member, then hands it to three parts:
 * Status tells what is out of the ordinary, Role shows or sets the role, and Actions offers what
 * the can flags permit. Changes made here go through useDecision, which sends the request and
 * passes its promise to useAfterDecision. Suspending, expelling and banning are only opened from
 * here, as they need a form of their own.
 */
import { Stack } from "expo-router";
import type { MemberRole } from "@/groups/records";
import { useApi } from "@/session/api/ApiContext";
import { useShell } from "@/shell/useShell";
import { Avatar } from "@/ui/Avatar";
import { useSubmit } from "@/ui/forms/useSubmit";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { ValueRow } from "@/ui/rows/ValueRow";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { commonMessages } from "@/ui/text/commonMessages";
import { formatShortDate } from "@/ui/text/dates";
import { useLocale, useT } from "@/ui/text/localisation";
import { useAdminPush } from "../frame/useAdminPush";
import { Waiting } from "../frame/Waiting";
import type { Member } from "../records";
import { memberLabel, sanctionOf } from "./memberFacts";
import { memberPageMessages } from "./memberPageMessages";
import { useAfterDecision, useMember } from "./queries";

interface Props {
  slug: string;
  userId: number;
}

/** One member: what they are to the group, and what a moderator can do about it. */
export function MemberScreen({ slug, userId }: Props) {
  const t = useT(memberPageMessages);
  const { unknown } = useT(commonMessages);
  const { dockSpace, openPath } = useShell();
  const { ref, member, wait } = useMember(slug, userId);
  if (!member) return <Waiting title="" {...wait} />;
  const name = member.user.name || unknown;
  // The parts get ref under the name slug, so their requests and pages go by what useMember gave
  // back and not by the slug in the props.
  const part = { slug: ref, member, name };
  return (
    <ListScreen dockSpace={dockSpace}>
      <Stack.Screen options={{ title: name }} />
      <Section>
        <NavRow
          leading={<Avatar user={member.user} size={44} />}
          label={name}
          accessibilityHint={t.opensProfile}
          onPress={() => openPath(`/profil/${userId}`)}
        />
      </Section>
      <Status member={member} />
      <Role {...part} />
      <Actions {...part} />
    </ListScreen>
  );
}

function Status({ member }: { member: Member }) {
  const t = useT(memberPageMessages);
  const locale = useLocale();
  const { until, reason } = sanctionOf(member);
  // An active member who is neither a bot nor suspended has nothing to tell here; their role is
  // shown by Role. A suspended member still has the status "active", so suspendedUntil has to be
  // asked about separately.
  if (member.status === "active" && !member.user.isBot && !member.suspendedUntil) return null;
  return (
    <Section>
      <ValueRow label={t.status} value={memberLabel(member, t)} />
      {until && <ValueRow label={t.until} value={formatShortDate(until, locale)} />}
      {reason && <ValueRow label={t.reason} hint={reason} />}
    </Section>
  );
}

interface PartProps {
  slug: string;
  member: Member;
  name: string;
}

/**
 * The order in which the choices are listed, from the fewest rights to the most.
 */
const ROLES: readonly MemberRole[] = ["member", "moderator", "admin"];

function Role({ slug, member, name }: PartProps) {
  const { user, role, status, can } = member;
  const t = useT(memberPageMessages);
  const api = useApi();
  const { confirm } = useConfirm();
  // The hooks stand before the returns below, since React needs them called in the same order on
  // each render, also when a fresh member is a bot or can.changeRole has changed.
  const { running, decide } = useDecision<MemberRole>(slug, user.id);
  if (user.isBot) return null;
  // Without the right to change it the role is plain text, and only for an active member: somebody
  // invited, waiting or removed has none in force. A suspended moderator still reads as moderator
  // here, while Status calls them suspended.
  if (!can.changeRole) {
    return (
      <Section>{status === "active" && <ValueRow label={t.roleHeading} value={t.role(role)} />}</Section>
    );
  }
  // While a choice is being saved it is already shown as selected. Once running is null again the
  // role of the member counts, so a failed change falls back to the old one.
  const shown = running ?? role;
  const choose = (chosen: MemberRole) => {
    const save = () => {
      void decide(chosen, async () => (await api.setRole(slug, user.id, chosen)).data, t.roleFailed);
    };
    // Only making somebody an admin asks first; the other two roles are saved at once.
    if (chosen === "admin") confirm(t.makeAdminTitle(name), t.makeAdminBody, t.makeAdmin, save);
    else save();
  };
  return (
    <Section title={t.roleHeading}>
      {ROLES.map((choice) => (
        <ChoiceRow
          key={choice}
          label={t.role(choice)}
          selected={choice === shown}
          disabled={running !== null}
          onPress={() => choice !== shown && choose(choice)}
        />
      ))}
    </Section>
  );
}

function Actions({ slug, member, name }: PartProps) {
  const { user, can } = member;
  const t = useT(memberPageMessages);
  const api = useApi();
  const { confirm } = useConfirm();
  const open = useAdminPush(slug);
  const { running, decide } = useDecision<"lift">(slug, user.id);
  // The sanction becomes the last part of the path, so the strings below have to match those
  // SanctionScreen compares with, such as "suspender" and "bortvis".
  const impose = (sanction: string) => open(`medlem/${user.id}/${sanction}`);

  // The answer to this request isn't used, so the changed fields are written out here. can is
  // spread because it is one nested object: with liftSuspension alone, the other permissions would
  // be missing from it.
  const lift = async () => {
    await api.liftSuspension(slug, user.id);
    return { suspendedUntil: null, suspensionReason: null, can: { ...can, liftSuspension: false } };
  };
  const askToLift = () =>
    confirm(t.liftSuspension, t.liftSuspensionBody(name), t.lift, () => {
      void decide("lift", lift, t.actionFailed);
    });
  return (
    <Section title={t.actions}>
      {can.liftSuspension && (
        <ButtonRow label={t.liftSuspension} busy={running !== null} onPress={askToLift} />
      )}
      {can.suspend && <ButtonRow destructive label={t.tempBan} onPress={() => impose("suspender")} />}
      {can.expel && <ButtonRow destructive label={t.expel} onPress={() => impose("bortvis")} />}
      {can.ban && <ButtonRow destructive label={t.banPermanently} onPress={() => impose("udeluk")} />}
    </Section>
  );
}

/** Decides on a member by a press, one at a time. */
function useDecision<Name extends string>(slug: string, userId: number) {
  const afterDecision = useAfterDecision(slug, userId);
  const { running, submit } = useSubmit<Name>({ tells: "toast" });
  // send is called inside the submitted function, so nothing is sent before submit runs it.
  // afterDecision gets the promise, not the finished answer, and its result is what submit waits
  // for.
  const decide = (name: Name, send: () => Promise<Partial<Member>>, failed: string) =>
    submit(name, () => afterDecision(send()), failed);
  return { running, decide };
}
