/*
 * Shows a switch for the news tab to accounts that have the "news" experiment, and nothing to
 * others.
 */
import { useApi } from "@/session/api/ApiContext";
import { useAuthMaybe } from "@/session/useAuth";
import { useMe } from "@/shell/useShell";
import { Section } from "@/ui/rows/Section";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { useT } from "@/ui/text/localisation";
import { newsMessages } from "./newsMessages";
import { newsOn } from "./newsOn";

/** What the account is offered to try; nothing for most. It stands among the account's settings. */
export function ExperimentsSection() {
  const t = useT(newsMessages);
  const api = useApi();
  const auth = useAuthMaybe();
  const me = useMe();
  if (!me?.experiments?.includes("news")) return null;
  const turn = async (on: boolean) => {
    await api.setExperiment("news", on);
    // The switch takes its value from `me`, so the account is read again once the change is saved.
    // If saving throws, this isn't reached.
    await auth?.refreshMe();
  };
  return (
    <Section title={t.experimental} footer={t.experimentalFooter}>
      <SwitchRow label={t.tabNews} hint={t.newsSwitchHint} value={newsOn(me)} onChange={turn} />
    </Section>
  );
}
