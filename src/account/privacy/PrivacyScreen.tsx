import { useShell } from "@/shell/useShell";
import { ListScreen } from "@/ui/rows/ListScreen";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { ExportSections } from "./ExportSections";
import { privacyMessages } from "./privacyMessages";
import { WhoCanMessage } from "./WhoCanMessage";

/** The settings page on who may write to the user, and on what the service knows of them. */
export function PrivacyScreen() {
  const t = useT(privacyMessages);
  const { dockSpace, openWeb } = useShell();
  return (
    <ListScreen dockSpace={dockSpace}>
      <WhoCanMessage />
      <ExportSections />
      <Section>
        <NavRow external label={t.privacyPolicy} onPress={() => openWeb("/privatlivspolitik")} />
      </Section>
    </ListScreen>
  );
}
