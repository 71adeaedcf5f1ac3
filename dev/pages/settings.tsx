/*
 * Shows tabs, segmented controls, settings rows, text fields and panels on one scrolling page,
 * filled with fixed samples so that their states can be tried by hand. `Page` gives `Everything`
 * to `Routes` as its index screen, and `Everything` stacks the groups inside one `ToastProvider`.
 * A group keeps its choices in its own state, so a press in one doesn't touch the others. Handlers
 * here set that state, wait on a timer or do nothing.
 */
import { useState } from "react";
import { ScrollView, View } from "react-native";
import { ApiError } from "@/session/api/ApiError";
import { IntroBubble } from "@/ui/bulb/IntroBubble";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Empty } from "@/ui/panels/Empty";
import { LoadFailed, NOT_FOUND } from "@/ui/panels/LoadFailed";
import { OfflineState } from "@/ui/panels/OfflineState";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { CheckRow } from "@/ui/rows/CheckRow";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { FieldRow } from "@/ui/rows/FieldRow";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { ValueRow } from "@/ui/rows/ValueRow";
import { KeptPages, visit } from "@/ui/tabs/KeptPages";
import { Segmented } from "@/ui/tabs/Segmented";
import { TabRow, type TabRowItem } from "@/ui/tabs/TabRow";
import { newTabRowMemory } from "@/ui/tabs/tabRowMemory";
import { useTheme } from "@/ui/theme";
import { ToastProvider } from "@/ui/toast";
import { Routes } from "../Routes";

export const title = "Tabs, settings and panels";
export const fillsScreen = true;

/**
 * Handler for samples with no state to change: pressing one of them leaves this page as it is.
 */
const nothing = () => {};

/** Tabs, every kind of settings row, and the panels that stand where there is nothing to show. */
export function Page() {
  return <Routes screens={{ index: Everything }} />;
}

/**
 * The provider wraps all the groups, so whatever in them asks for the toast context finds the same
 * one. The bubble's `onClose` does nothing, so closing it doesn't make this page take it away.
 */
function Everything() {
  const theme = useTheme();
  return (
    <ToastProvider>
      <ScrollView testID="dev-page" style={{ backgroundColor: theme.ground }}>
        <TabRows />
        <SegmentedControls />
        <Rows />
        <Fields />
        <Panels />
        <View style={{ height: 380 }}>
          <IntroBubble onClose={nothing} />
        </View>
      </ScrollView>
    </ToastProvider>
  );
}

const TWO_TABS = [
  { key: "grupper", label: "Grupper" },
  { key: "nyheder", label: "Nyheder" },
];
const FEW_TABS = [
  { key: "alle", label: "Alle" },
  { key: "ulaeste", label: "Ulæste", badge: 7 },
  { key: "arkiv", label: "Arkiv" },
];
/**
 * The annotation is what types `colour` in the icon function below; without it the parameter would
 * have no type to take. The keys serve twice: as tabs in the row and as the page names that
 * `KeptPage` looks up here.
 */
const MANY_TABS: TabRowItem[] = [
  { key: "opslag", label: "Opslag" },
  { key: "om", label: "Om" },
  { key: "begivenheder", label: "Begivenheder", badge: 4 },
  { key: "medlemmer", label: "Medlemmer" },
  { key: "dokumenter", label: "Dokumenter" },
  {
    key: "chat",
    label: "Chat",
    badge: 120,
    icon: (colour) => <Ionicons name="chatbubbles-outline" size={16} color={colour} />,
  },
];

/**
 * Kept outside the components because picking a tab changes the `key` of the last `TabRow`, which
 * mounts a new row and drops whatever the old one held in its own state. It has the shape of a
 * ref, so the row can be handed the same object on each mount.
 */
const memory = { current: newTabRowMemory() };

/**
 * Picking "chat" in the third row sets `active`, which does two things in one render: a new row is
 * mounted under that key, and `KeptPages` is told to show the page of the same name.
 */
function TabRows() {
  const [half, setHalf] = useState("grupper");
  const [few, setFew] = useState("ulaeste");
  const [active, setActive] = useState("opslag");
  // One set for the life of the component, made by the initialiser on the first render. The setter
  // isn't taken because the set doesn't cause renders: `setActive` does, and the set is then
  // passed through `visit` with the new key.
  const [visited] = useState(() => new Set<string>());
  const { ground } = useTheme();
  return (
    <>
      <TabRow fill tabs={TWO_TABS} active={half} onPick={setHalf} ground={ground} />
      <TabRow tabs={FEW_TABS} active={few} onPick={setFew} ground={ground} />
      {/* A new row for each page, as where pages replace one another: the memory makes it look like one. */}
      <TabRow
        key={active}
        tabs={MANY_TABS}
        active={active}
        onPick={setActive}
        memory={memory}
        ground={ground}
      />
      <View style={{ height: 120, marginTop: 12 }}>
        <KeptPages
          active={active}
          visited={visit(visited, active)}
          render={(key) => <KeptPage name={key} />}
        />
      </View>
    </>
  );
}

/** Keeps what was written in it while another page is shown. */
function KeptPage({ name }: { name: string }) {
  // Plain component state, so the text lasts just as long as this page stays mounted. A page that
  // was unmounted on a tab change would come back with an empty field.
  const [text, setText] = useState("");
  const label = MANY_TABS.find(({ key }) => key === name)?.label ?? name;
  return (
    <Section title={label}>
      <FieldRow label="Bliver stående" value={text} onChangeText={setText} />
    </Section>
  );
}

/**
 * Each starting value must equal the key of one of its options. In the last control the keys are
 * made from the labels, so "Afventer" becomes "afventer", and renaming a label there also changes
 * the value to start from.
 */
function SegmentedControls() {
  const [when, setWhen] = useState("kommende");
  const [kind, setKind] = useState("tekst");
  const [state, setState] = useState("afventer");
  return (
    <>
      <Segmented
        accessibilityLabel="Hvornår"
        options={[
          { key: "kommende", label: "Kommende" },
          { key: "tidligere", label: "Tidligere" },
          { key: "mine", label: "Mine" },
        ]}
        value={when}
        onChange={setWhen}
      />
      <Segmented
        fill
        accessibilityLabel="Tekst eller stemme"
        options={[
          { key: "tekst", label: "Tekst" },
          { key: "stemme", label: "Stemmebesked" },
        ]}
        value={kind}
        onChange={setKind}
      />
      <Segmented
        fill
        accessibilityLabel="Tilstand"
        options={["Afventer", "Beholdt", "Skjult", "Slettet", "Alle"].map((label) => ({
          key: label.toLowerCase(),
          label,
        }))}
        value={state}
        onChange={setState}
      />
    </>
  );
}

function Rows() {
  const [mail, setMail] = useState(true);
  // One string for the whole group, so picking one row unpicks the other. The third row is fixed
  // as unselected and has no key here.
  const [choice, setChoice] = useState("alle");
  const [checked, setChecked] = useState(true);
  const [open, setOpen] = useState(false);
  const [busy, setBusy] = useState(false);
  // Lets the switch wait and then fail: the promise it gets back rejects after the delay. The
  // value stays `false` throughout, since nothing here sets it.
  const refuse = async () => {
    await soon();
    throw new Error("refused");
  };
  // Busy is set before the wait and cleared after it. No catch is needed because `soon` has no way
  // to reject.
  const work = () => {
    setBusy(true);
    void soon().then(() => setBusy(false));
  };
  return (
    <View style={{ paddingTop: 12 }}>
      <Section title="Konto" footer="Din e-mail ses kun af administratorer i de grupper, du er med i.">
        <NavRow label="E-mail" icon="mail-outline" value="astrid.lindholm@eksempel.dk" onPress={nothing} />
        <NavRow label="Anmodninger" hint="Personer, der gerne vil være med" badge={120} onPress={nothing} />
        <NavRow label="Vilkår" external onPress={nothing} />
        <NavRow label="Kan ikke åbnes nu" disabled onPress={nothing} />
      </Section>
      <Section title="Notifikationer">
        <SwitchRow label="Mail" hint="Et ugentligt overblik" value={mail} onChange={setMail} />
        <SwitchRow label="Kan ikke gemmes" value={false} onChange={refuse} />
        <SwitchRow label="Fed tekst" hint="Styres af telefonen" value locked onChange={nothing} />
        <SwitchRow label="Ikke tilgængelig" value disabled onChange={nothing} />
      </Section>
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
        <ChoiceRow label="Kun administratorer" selected={false} disabled onPress={nothing} />
      </Section>
      <Section title="Mere">
        <CheckRow label="Send mig en kopi" checked={checked} onPress={() => setChecked(!checked)} />
        <CheckRow label="Skjul for nye" icon="eye-off-outline" checked={false} disabled onPress={nothing} />
        <ValueRow label="Version" value="1.0.0 (1)" hint="Hold fingeren på for at kopiere" />
        <ButtonRow
          label="Vis flere muligheder"
          icon="options-outline"
          expanded={open}
          onPress={() => setOpen(!open)}
        />
        {open && <ButtonRow label="Ikke nu" disabled onPress={nothing} />}
        <ButtonRow label="Hent mine data" busy={busy} onPress={work} />
        <ButtonRow label="Slet konto" icon="trash-outline" destructive onPress={nothing} />
      </Section>
      <Section title="Uden rækker" footer="En sektion kan nøjes med en overskrift og en forklaring." />
    </View>
  );
}

/**
 * Resolves after 1.5 seconds, long enough for a waiting state to be seen.
 */
function soon(): Promise<void> {
  return new Promise((done) => setTimeout(done, 1500));
}

/**
 * The sample password has 8 characters, below the limit of 10, so the error shows from the start.
 * Two more characters make it 10, `error` becomes `undefined` and the message goes.
 */
function Fields() {
  const [name, setName] = useState("Astrid Lindholm");
  const [password, setPassword] = useState("hemmelig");
  const [about, setAbout] = useState("");
  const [town, setTown] = useState("");
  return (
    <Section title="Felter">
      <FieldRow label="Navn" value={name} onChangeText={setName} hint="Vises på din profil" />
      <FieldRow
        label="Adgangskode"
        value={password}
        onChangeText={setPassword}
        secureTextEntry
        error={password.length < 10 ? "Adgangskoden er for kort" : undefined}
      />
      <FieldRow
        label="Om gruppen"
        labelHidden
        placeholder="Skriv lidt om gruppen"
        multiline
        value={about}
        onChangeText={setAbout}
      />
      <FieldRow label="By" labelHidden placeholder="Skriv en by" value={town} onChangeText={setTown} />
    </Section>
  );
}

/**
 * Both failure panels share the general texts in `failed`. The first also gets an answer under 404
 * to go with `NOT_FOUND`; the second is built with 500, has no answer of its own and is shown
 * busy.
 */
function Panels() {
  const failed = {
    title: "Opslaget kunne ikke indlæses",
    text: "Tjek din internetforbindelse og prøv igen.",
  };
  return (
    <>
      <Empty
        icon="calendar-outline"
        title="Ingen begivenheder endnu"
        text="Nye begivenheder kommer frem her."
      />
      <OfflineState onRetry={nothing} />
      <LoadFailed
        error={NOT_FOUND}
        onRetry={nothing}
        failed={failed}
        answers={{ 404: { title: "Opslaget findes ikke", text: "Det er måske blevet slettet." } }}
      />
      <LoadFailed error={new ApiError(500, null)} onRetry={nothing} busy failed={failed} />
    </>
  );
}
