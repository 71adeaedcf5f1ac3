import { useState } from "react";
import { View } from "react-native";
import { ApiError } from "@/session/api/ApiError";
import { Empty } from "@/ui/panels/Empty";
import { LoadFailed, NOT_FOUND } from "@/ui/panels/LoadFailed";
import { OfflineState } from "@/ui/panels/OfflineState";
import { ButtonRow } from "@/ui/settings/ButtonRow";
import { CheckRow } from "@/ui/settings/CheckRow";
import { ChoiceRow } from "@/ui/settings/ChoiceRow";
import { FieldRow } from "@/ui/settings/FieldRow";
import { NavRow } from "@/ui/settings/NavRow";
import { Section } from "@/ui/settings/Section";
import { SwitchRow } from "@/ui/settings/SwitchRow";
import { ValueRow } from "@/ui/settings/ValueRow";
import { useTheme } from "@/ui/theme";
import { ToastProvider } from "@/ui/toast";

export const title = "Settings and panels";

const nothing = () => {};

/** Every kind of settings row, and the panels that stand where there is nothing to show. */
export function Page() {
  const theme = useTheme();
  return (
    <ToastProvider>
      <View style={{ paddingTop: 12, backgroundColor: theme.ground }}>
        <Section title="Konto" footer="Din e-mail ses kun af administratorer i de grupper, du er med i.">
          <NavRow label="E-mail" icon="mail-outline" value="astrid.lindholm@eksempel.dk" onPress={nothing} />
          <NavRow label="Anmodninger" hint="Personer, der gerne vil være med" badge={120} onPress={nothing} />
          <NavRow label="Vilkår" external onPress={nothing} />
          <NavRow label="Kan ikke åbnes nu" disabled onPress={nothing} />
        </Section>
        <Switches />
        <Choices />
        <Section title="Felter">
          <FieldRow label="Navn" value="Astrid Lindholm" hint="Vises på din profil" />
          <FieldRow label="Adgangskode" value="hemmelig" secureTextEntry error="Adgangskoden er for kort" />
          <FieldRow label="Om gruppen" labelHidden placeholder="Skriv lidt om gruppen" multiline value="" />
          <FieldRow label="By" labelHidden placeholder="Skriv en by" value="" />
        </Section>
        <Section title="Handlinger">
          <ValueRow label="Version" value="1.0.0 (1)" hint="Hold fingeren på for at kopiere" />
          <ButtonRow label="Vis flere muligheder" icon="options-outline" expanded={false} onPress={nothing} />
          <ButtonRow label="Gemmer ændringerne" busy onPress={nothing} />
          <ButtonRow label="Slet konto" icon="trash-outline" destructive onPress={nothing} />
        </Section>
        <Empty
          icon="calendar-outline"
          title="Ingen begivenheder endnu"
          text="Nye begivenheder kommer frem her."
        />
        <OfflineState onRetry={nothing} />
        <LoadFailed
          error={NOT_FOUND}
          onRetry={nothing}
          failed={{ title: "Opslaget kunne ikke indlæses" }}
          answers={{ 404: { title: "Opslaget findes ikke", text: "Det er måske blevet slettet." } }}
        />
        <LoadFailed
          error={new ApiError(500, null)}
          onRetry={nothing}
          busy
          failed={{
            title: "Opslaget kunne ikke indlæses",
            text: "Tjek din internetforbindelse og prøv igen.",
          }}
        />
      </View>
    </ToastProvider>
  );
}

function Switches() {
  const [mail, setMail] = useState(true);
  const refuse = async () => {
    await new Promise((done) => setTimeout(done, 800));
    throw new Error("refused");
  };
  return (
    <Section title="Notifikationer">
      <SwitchRow label="Mail" hint="Et ugentligt overblik" value={mail} onChange={setMail} />
      <SwitchRow label="Kan ikke gemmes" value={false} onChange={refuse} />
      <SwitchRow label="Fed tekst" hint="Styres af telefonen" value locked onChange={nothing} />
      <SwitchRow label="Ikke tilgængelig" value disabled onChange={nothing} />
    </Section>
  );
}

function Choices() {
  const [choice, setChoice] = useState("alle");
  const [checked, setChecked] = useState(true);
  return (
    <Section title="Hvem kan se gruppen?">
      <ChoiceRow
        label="Alle"
        hint="Også personer uden konto"
        tag="Anbefalet"
        selected={choice === "alle"}
        onPress={() => setChoice("alle")}
      />
      <ChoiceRow
        label="Kun medlemmer"
        selected={choice === "medlemmer"}
        onPress={() => setChoice("medlemmer")}
      />
      <CheckRow label="Send mig en kopi" checked={checked} onPress={() => setChecked(!checked)} />
      <CheckRow label="Skjul for nye" checked={!checked} onPress={() => setChecked(!checked)} />
    </Section>
  );
}
