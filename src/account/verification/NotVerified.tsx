/*
 * Draws two sections: the first says that the user isn't verified and what they would gain, the
 * second starts MitID. The run itself belongs to the shell, so nothing is kept here: `mitid.busy`
 * comes in, and `mitid.start()` goes out.
 */
import { useShell } from "@/shell/useShell";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Section } from "@/ui/rows/Section";
import { ValueRow } from "@/ui/rows/ValueRow";
import { useT } from "@/ui/text/localisation";
import { verificationMessages } from "./verificationMessages";

/** What a proof is good for, and the way to give it. */
export function NotVerified() {
  const t = useT(verificationMessages);
  const { mitid } = useShell();
  // Shown as bullets in this order, after a blank line that the empty string in the footer makes.
  const benefits = [t.benefitBadge, t.benefitTrust, t.benefitApproval];
  return (
    <>
      <Section
        title={t.mitidHeading}
        footer={[t.intro, "", ...benefits.map((benefit) => `• ${benefit}`)].join("\n")}
      >
        <ValueRow icon="shield-outline" label={t.notVerified} hint={t.notVerifiedHint} />
      </Section>
      <Section>
        <ButtonRow
          icon="finger-print-outline"
          label={t.verifyWithMitid}
          busy={mitid.busy}
          onPress={() => mitid.start()}
        />
      </Section>
    </>
  );
}
