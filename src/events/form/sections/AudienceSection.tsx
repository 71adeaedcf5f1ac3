/*
 * Draws its rows from two sources: the form holds what the user chose, and `publicity` holds what
 * that comes to with the chosen groups. Changes go up through `change` and come back as new props,
 * so no state is kept here. The parts build on each other: sign-up appears when `publicity` offers
 * it, and the choice of a group when it is also switched on. The link needs, on top of that, an
 * event that is saved with open sign-up.
 */
import { copyText } from "@/platform/clipboard";
import { KAVRO_URL } from "@/session/config";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { CheckRow } from "@/ui/rows/CheckRow";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { FieldRow } from "@/ui/rows/FieldRow";
import { Row } from "@/ui/rows/Row";
import { Section } from "@/ui/rows/Section";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useToast } from "@/ui/toast";
import { eventMessages } from "../../eventMessages";
import { eventSignupPagePath } from "../../eventPaths";
import type { EventRecord } from "../../records";
import { eventFormMessages } from "../eventFormMessages";
import { signupCandidates } from "../model/groupChoices";
import type { OwnGroup, PublicityState } from "../model/publicity";
import type { SectionProps } from "./section";

interface Props extends SectionProps<"capacity" | "openSignup" | "groupIds" | "signupGroupId"> {
  publicity: PublicityState;
  groups: readonly OwnGroup[];
  /** As it is saved; none for a new event. */
  event: EventRecord | undefined;
}

/** How many may come, who sees the event, and whether anyone can sign up. */
export function AudienceSection({ form, change, publicity, groups, event }: Props) {
  const t = useT(eventFormMessages);
  // The switch shows `publicOn` and not `form.isPublic`, which is null until somebody decides:
  // until then the groups or the saved event do.
  const { publicOn, locked, helper, signupOffered } = publicity;
  // Both are needed, because `form.openSignup` can stay true after a change of groups has ended
  // the offer. An event saved without open sign-up gets a footer about the link in place of the
  // link itself.
  const signsUp = signupOffered && form.openSignup;
  return (
    <>
      <Section footer={signsUp && event && !event.openSignup ? t.signupPageLinkAfterSave : undefined}>
        <FieldRow
          label={t.capacityLabel}
          placeholder={t.capacityPlaceholder}
          value={form.capacity}
          onChangeText={(typed) => change({ capacity: typed.replace(/\D/g, "") })}
          keyboardType="number-pad"
        />
        <SwitchRow
          label={t.publicEvent}
          hint={t[helper]}
          value={publicOn}
          disabled={locked}
          onChange={(isPublic) => change({ isPublic })}
        />
        {signupOffered && (
          <SwitchRow
            label={t.openSignup}
            hint={t.openSignupHelp}
            value={form.openSignup}
            onChange={(openSignup) => change({ openSignup })}
          />
        )}
      </Section>
      {signsUp && event?.openSignup && <SignupLink eventId={event.id} />}
      {signsUp && <SignupGroup form={form} change={change} groups={groups} event={event} />}
    </>
  );
}

function SignupLink({ eventId }: { eventId: number }) {
  const t = useT(eventFormMessages);
  const { copyLink, linkCopied, couldNotCopy } = useT(eventMessages);
  const theme = useTheme();
  const showToast = useToast();
  const link = KAVRO_URL + eventSignupPagePath(eventId);
  // Success and failure are both handled in one `then`, so a failed copy ends in a toast and not
  // in a rejected promise, and the caller may drop the result.
  const copy = () =>
    copyText(link).then(
      () => showToast(linkCopied),
      () => showToast(couldNotCopy),
    );
  return (
    <Section title={t.signupPageLink}>
      <Row>
        <Text selectable style={{ flex: 1, color: theme.text, fontSize: 15, fontWeight: "400" }}>
          {link}
        </Text>
      </Row>
      <ButtonRow icon="link-outline" label={copyLink} onPress={() => void copy()} />
    </Section>
  );
}

/** The group that people who sign up join as well. */
function SignupGroup({ form, change, groups, event }: Omit<Props, "publicity">) {
  const t = useT(eventFormMessages);
  const candidates = signupCandidates(form, groups, event);
  // A group id in the form that isn't among the candidates leaves this undefined. The rows then
  // show no group as chosen, though the form still holds the id.
  const chosen = candidates.find(({ id }) => id === form.signupGroupId);
  const footer = chosen?.joinsAsRequest ? t.signupJoinIsRequest : undefined;
  // Without candidates there is nothing to ask. A single one needs just a box, which switches
  // between its id and null, and several become a list that starts with a row for no group.
  const [only, ...others] = candidates;
  if (!only) return null;
  if (others.length === 0) {
    return (
      <Section footer={footer}>
        <CheckRow
          label={t.signupJoinsGroup(only.name)}
          checked={chosen !== undefined}
          onPress={() => change({ signupGroupId: chosen ? null : only.id })}
        />
      </Section>
    );
  }
  return (
    <Section title={t.signupJoinsGroupLabel} footer={footer}>
      <ChoiceRow
        label={t.signupJoinsNoGroup}
        selected={!chosen}
        onPress={() => change({ signupGroupId: null })}
      />
      {candidates.map(({ id, name }) => (
        <ChoiceRow
          key={id}
          label={name}
          selected={id === chosen?.id}
          onPress={() => change({ signupGroupId: id })}
        />
      ))}
    </Section>
  );
}
