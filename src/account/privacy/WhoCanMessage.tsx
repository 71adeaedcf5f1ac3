/*
 * Offers two choices, everyone or only people with a shared group, and saves the one that is
 * pressed. The outer component draws nothing until there is an account with the setting; the inner
 * one shows the held value and sends a change only when the row that isn't selected is pressed.
 */
import { useUpdateMe } from "@/account/useUpdateMe";
import type { Me } from "@/session/records";
import { useMe } from "@/shell/useShell";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { Section } from "@/ui/rows/Section";
import { useHeldChange } from "@/ui/rows/useHeldChange";
import { useT } from "@/ui/text/localisation";
import { privacyMessages } from "./privacyMessages";

/** Whether strangers may start a conversation with the user. An account that doesn't have the setting isn't asked. */
export function WhoCanMessage() {
  const me = useMe();
  // Only undefined hides the section. False is a real answer and shows "everyone" as selected.
  return me?.dmSharedGroupsOnly === undefined ? null : <Choice me={me} />;
}

/**
 * Stands apart because its hooks need a `me`, and hooks mustn't come after an early return.
 */
function Choice({ me }: { me: Me }) {
  const t = useT(privacyMessages);
  const updateMe = useUpdateMe(me.id);
  const { shown: sharedGroupsOnly, change } = useHeldChange(me.dmSharedGroupsOnly ?? false, (only: boolean) =>
    updateMe({ dmSharedGroupsOnly: only }),
  );
  return (
    <Section title={t.whoCanMessageHeading} footer={t.whoCanMessageHelp}>
      <ChoiceRow
        label={t.whoCanMessageEveryone}
        selected={!sharedGroupsOnly}
        onPress={() => sharedGroupsOnly && void change(false)}
      />
      <ChoiceRow
        label={t.whoCanMessageSharedGroups}
        selected={sharedGroupsOnly}
        onPress={() => !sharedGroupsOnly && void change(true)}
      />
    </Section>
  );
}
