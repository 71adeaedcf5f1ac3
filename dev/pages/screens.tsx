/*
 * A small app of its own for trying headers, long lists, tabs, loading and saving. Page registers
 * the screens under a Stack layout, and First opens them and sets how slow the shared source is
 * and whether it fails. The lists, the waiting screen and the form go through load, which reads
 * that source, so a switch on the first screen affects them without being passed along. The tabbed
 * page differs from the rest: its tab describes a list, and the page around it draws that list.
 */
import { useEffect, useState, type ReactElement, type ReactNode } from "react";
import { FlatList, View } from "react-native";
import { useRouter } from "expo-router";
import { Stack } from "expo-router/stack";
import { followBackKey } from "@/platform/backKey";
import { headerEdges } from "@/platform/headerEdges";
import { ApiError } from "@/session/api/ApiError";
import { FeedbackBulb } from "@/ui/bulb/FeedbackBulb";
import { Button } from "@/ui/controls/Button";
import { BarHeader } from "@/ui/headers/BarHeader";
import { headerBack } from "@/ui/headers/HeaderBack";
import { HeaderIconButton } from "@/ui/headers/HeaderIconButton";
import { HeaderSpace, HidingHeader, useHidingScroll } from "@/ui/headers/HidingHeader";
import { BAR_HEADER_H, PAGE_HEADER_H } from "@/ui/headers/measures";
import { PageHeader } from "@/ui/headers/PageHeader";
import { TabPage } from "@/ui/headers/TabPage";
import { useSaveHeader } from "@/ui/headers/useSaveHeader";
import { CARD_INSET, EDGE } from "@/ui/layout";
import { PageFooter } from "@/ui/lists/PageFooter";
import { TabList, TabListHost, type TabListDescription } from "@/ui/lists/TabList";
import { useRefresh } from "@/ui/lists/useRefresh";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { FieldRow } from "@/ui/rows/FieldRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { TabRow } from "@/ui/tabs/TabRow";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { ToastProvider, useToast } from "@/ui/toast";
import { DISPLAY, HEADER_TITLE } from "@/ui/typography";
import { Arrive } from "@/ui/waiting/Arrive";
import { markTap } from "@/ui/waiting/loadClock";
import { Loader } from "@/ui/waiting/Loader";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { Routes } from "../Routes";

// Runs when the module is loaded, before a screen is rendered, and not from a component, so
// renders don't repeat it.
followBackKey();

export const title = "Screens";
export const fillsScreen = true;

/** A source of data whose speed and luck are set on the first screen. */
const source = { slow: false, failing: false };

/**
 * Waits 2000 milliseconds when the source is slow and 60 otherwise, then resolves or rejects with
 * an ApiError. The speed is read at the start but the luck after the wait, so switching failure on
 * during a slow load still makes that load fail.
 */
async function load(): Promise<void> {
  await new Promise((done) => setTimeout(done, source.slow ? 2000 : 60));
  if (source.failing) throw new ApiError(503, null);
}

function Layout() {
  const theme = useTheme();
  // The first four screens bring their own headers, so the Stack's header is hidden for them; the
  // last three use it and need a title here. The names must match the keys that Page gives to
  // Routes. ToastProvider is outside the Stack so that screens can call useToast, and the bulb
  // stands beside the Stack and isn't tied to one screen.
  return (
    <ToastProvider>
      <Stack
        screenOptions={{
          ...headerEdges,
          title: "",
          headerTitleAlign: "center",
          headerTitleStyle: { ...HEADER_TITLE, color: theme.text },
          headerStyle: { backgroundColor: theme.ground },
          headerShadowVisible: false,
          headerLeft: headerBack,
        }}
      >
        <Stack.Screen name="index" options={{ headerShown: false }} />
        <Stack.Screen name="list" options={{ headerShown: false }} />
        <Stack.Screen name="group" options={{ headerShown: false }} />
        <Stack.Screen name="feed" options={{ headerShown: false }} />
        <Stack.Screen name="feedback" options={{ title: "Giv feedback" }} />
        <Stack.Screen name="waiting" options={{ title: "Noget, der indlæses" }} />
        <Stack.Screen name="form" options={{ title: "Formular" }} />
      </Stack>
      <FeedbackBulb />
    </ToastProvider>
  );
}

function First() {
  const router = useRouter();
  // Starts from the module's object, so a newly mounted first screen shows the settings made
  // earlier.
  const [{ slow, failing }, setSource] = useState(source);
  // Object.assign changes the shared source, which is where load reads it. The spread then makes a
  // new object, because React skips the update when it gets the same one back. After change({
  // slow: true }) the next load takes 2000 milliseconds and failing is as it was.
  const change = (changed: Partial<typeof source>) => setSource({ ...Object.assign(source, changed) });
  const open = (path: string) => {
    // Marked before the push, so the mark is set by the time the new screen mounts.
    markTap();
    router.push(path);
  };
  return (
    <TabPage
      title="Skærme"
      actions={
        <>
          <HeaderIconButton icon="search" label="Søg" onPress={() => {}} />
          <HeaderIconButton icon="add" label="Opret" onPress={() => {}} />
        </>
      }
    >
      {({ top, ...scroll }) => (
        <ListScreen {...scroll} contentContainerStyle={{ paddingTop: top + 12 }}>
          <Section title="Kilden" footer="Gælder for alt, der indlæses og gemmes på de andre skærme.">
            <SwitchRow label="Langsom" value={slow} onChange={(on) => change({ slow: on })} />
            <SwitchRow label="Fejler" value={failing} onChange={(on) => change({ failing: on })} />
          </Section>
          <Section>
            <NavRow label="Liste med 1.000 rækker" onPress={() => open("/list")} />
            <NavRow label="Noget, der indlæses" onPress={() => open("/waiting")} />
            <NavRow label="Forside med pære" onPress={() => open("/feed")} />
            <NavRow label="Side med lister i faner" onPress={() => open("/group")} />
            <NavRow label="Formular" onPress={() => open("/form")} />
          </Section>
        </ListScreen>
      )}
    </TabPage>
  );
}

/**
 * The ids run from 1 to 1000. The array is shared by the lists and must not be changed in place.
 */
const ROWS = Array.from({ length: 1000 }, (_, index) => ({ id: index + 1 }));

function LongList() {
  return (
    <HidingHeader header={<BarHeader title="Liste med 1.000 rækker" />} height={BAR_HEADER_H}>
      <Rows />
    </HidingHeader>
  );
}

function Rows() {
  // top is taken out so that it doesn't reach FlatList as a prop. The room under the header comes
  // from HeaderSpace instead, whereas First adds top to its padding.
  const { top: _top, ...scroll } = useHidingScroll();
  // Starts as loading although nothing has been fetched, so the footer shows that state until the
  // end of the list is first reached.
  const [paging, setPaging] = useState<"loading" | "failed" | "end">("loading");
  // Used both at the end of the list and by the footer's retry. No rows are added: success just
  // ends the paging, and failure offers another try.
  const more = () => {
    setPaging("loading");
    load().then(
      () => setPaging("end"),
      () => setPaging("failed"),
    );
  };
  // useRefresh is a hook called inside the props. That is allowed because it runs on each render,
  // in the same order; it must not be moved into a condition.
  return (
    <FlatList
      {...scroll}
      data={ROWS}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <RowCard id={item.id} />}
      refreshControl={useRefresh(load)}
      ListHeaderComponent={HeaderSpace}
      onEndReached={more}
      ListFooterComponent={
        <PageFooter loading={paging === "loading"} failed={paging === "failed"} onRetry={more} />
      }
    />
  );
}

function RowCard({ id }: { id: number }) {
  const theme = useTheme();
  return (
    <View
      style={{
        marginHorizontal: CARD_INSET,
        marginBottom: 8,
        padding: 14,
        borderRadius: 12,
        backgroundColor: theme.card,
      }}
    >
      <Text style={{ color: theme.text, fontSize: 16 }}>Række {id}</Text>
      <Text style={{ color: theme.muted }}>Træk ned for at opdatere</Text>
    </View>
  );
}

function Front() {
  // Rows is the same list that LongList places under a HidingHeader, here with the header that
  // TabPage brings.
  return (
    <TabPage title="Kavro">
      <Rows />
    </TabPage>
  );
}

/**
 * The two badges, 4 and 120, try a number of one digit and one of three.
 */
const TABS = [
  { key: "opslag", label: "Opslag" },
  { key: "begivenheder", label: "Begivenheder", badge: 4 },
  { key: "medlemmer", label: "Medlemmer" },
  { key: "dokumenter", label: "Dokumenter" },
  { key: "om", label: "Om" },
  { key: "chat", label: "Chat", badge: 120 },
];

/** One scrolling list for the page and the tab in it; its small header pops in further down. */
function Group() {
  const theme = useTheme();
  // Selects both the marked tab and the list. GroupTab has it as its key, so picking another tab
  // mounts a new one instead of updating the old.
  const [active, setActive] = useState("opslag");
  const top = (
    <View style={{ paddingTop: 24, gap: 12 }}>
      <Text style={[DISPLAY, { paddingHorizontal: EDGE, fontSize: 32, color: theme.text }]}>
        Strikkeklubben
      </Text>
      <TabRow tabs={TABS} active={active} onPick={setActive} ground={theme.ground} />
    </View>
  );
  return (
    <HidingHeader popIn header={<PageHeader title="Strikkeklubben" />} height={PAGE_HEADER_H}>
      <GroupList top={top}>
        <GroupTab key={active} name={active} />
      </GroupList>
    </HidingHeader>
  );
}

/** A component of its own, so that the list it receives doesn't draw the tab anew. */
function GroupList({ top, children }: { top: ReactElement; children: ReactNode }) {
  const { top: _top, ...scroll } = useHidingScroll();
  // Filled from below: TabListHost passes setList down, and the TabList inside children hands its
  // description up. Setting it renders GroupList again, but children is still the same element
  // from Group, so React leaves the tab alone and the two don't set each other off in a loop.
  const [list, setList] = useState<TabListDescription | null>(null);
  // The order of the props matters. The tab's description may override the scroll props, and
  // ListHeaderComponent comes last so that the page's top is put above the tab's own header
  // instead of being replaced by it.
  return (
    <>
      <TabListHost value={setList}>{children}</TabListHost>
      {/* Not before the list is there: one that gets its refresh control later is built twice, and scrolls heavily. */}
      {list && (
        <FlatList
          {...scroll}
          {...list}
          ListHeaderComponent={
            <>
              {top}
              {list.ListHeaderComponent}
            </>
          }
        />
      )}
    </>
  );
}

function GroupTab({ name }: { name: string }) {
  // The about tab has three rows, the others a thousand, so a page that hardly scrolls can be
  // tried too. The tab's name is part of the key because one FlatList serves the tabs in turn: row
  // 1 is opslag-1 in one and medlemmer-1 in another, and React won't take them for the same row.
  return (
    <TabList
      data={name === "om" ? ROWS.slice(0, 3) : ROWS}
      keyExtractor={({ id }) => `${name}-${id}`}
      renderItem={({ item }) => <RowCard id={item.id} />}
      refreshControl={useRefresh(load)}
    />
  );
}

/**
 * Serves two routes, feedback and waiting.
 */
function Waiting() {
  const theme = useTheme();
  const { state, reload } = useLoading();
  // A failed load counts as finished as well; otherwise the gate would wait on and the failure
  // could not be shown.
  const { show, fade } = useLoadGate(state !== "loading");
  // The error shown is made here, with the same status that load throws, since useLoading keeps
  // the outcome but not the error itself.
  return (
    <View style={{ flex: 1, backgroundColor: theme.ground }}>
      {!show && <Loader />}
      {show && state === "failed" && (
        <LoadFailed
          error={new ApiError(503, null)}
          onRetry={reload}
          failed={{ title: "Siden kunne ikke indlæses", text: "Tjek din forbindelse, og prøv igen." }}
        />
      )}
      {show && state === "loaded" && (
        <Arrive fade={fade} style={{ padding: EDGE, gap: 12 }}>
          <RowCard id={1} />
          <RowCard id={2} />
          <Button label="Indlæs igen" onPress={reload} />
        </Arrive>
      )}
    </View>
  );
}

function useLoading() {
  const [state, setState] = useState<"loading" | "loaded" | "failed">("loading");
  // The state is also the trigger. Mounting with loading starts the first load, and its outcome
  // runs the effect again, which then returns at once. Setting loading anew starts another. Asking
  // for a reload during a load changes nothing, so a second one isn't started.
  useEffect(() => {
    if (state !== "loading") return;
    load().then(
      () => setState("loaded"),
      () => setState("failed"),
    );
  }, [state]);
  const reload = () => {
    markTap();
    setState("loading");
  };
  return { state, reload };
}

function Form() {
  const toast = useToast();
  // stored is what was last saved and name is what stands in the field. The form is dirty as long
  // as they differ, so typing the old name back makes it unchanged again.
  const [stored, setStored] = useState("Fællesspisning");
  const [name, setName] = useState(stored);
  const [saving, setSaving] = useState(false);
  const dirty = name !== stored;
  const save = async () => {
    setSaving(true);
    // The rejection is turned into false, so saving is cleared on the next line whether the load
    // succeeded or not.
    const saved = await load().then(
      () => true,
      () => false,
    );
    setSaving(false);
    // On failure neither stored nor name is touched. The text stays in the field, the form stays
    // dirty, and saving can be tried again.
    if (!saved) return toast("Ændringen blev ikke gemt");
    // Stores the name as it was when the save began, because the function keeps the value from
    // that render.
    setStored(name);
    close();
  };
  // close is used in save above this line, which works because save runs after the render has
  // assigned it. save must therefore not be called during render. The test for valid matches the
  // error on the field: without a name, the field shows its message and the form isn't valid.
  const { close } = useSaveHeader({ dirty, valid: name !== "", saving, onSave: save });
  return (
    <ListScreen>
      <Section title="Begivenhed" footer="Prøv at gå tilbage med ændringer, og mens der gemmes.">
        <FieldRow
          label="Navn"
          value={name}
          onChangeText={setName}
          error={name ? undefined : "Skriv et navn"}
        />
      </Section>
    </ListScreen>
  );
}

export function Page() {
  // The keys are the paths that First pushes, so /list opens the entry list. _layout isn't a
  // screen to open but the frame around the others. A new screen needs an entry here, and one in
  // Layout if it wants a title or hides the Stack's header.
  return (
    <Routes
      screens={{
        _layout: Layout,
        index: First,
        list: LongList,
        group: Group,
        feed: Front,
        feedback: Waiting,
        waiting: Waiting,
        form: Form,
      }}
    />
  );
}
