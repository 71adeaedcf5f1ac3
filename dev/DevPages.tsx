/*
 * Shows one development page at a time under a chosen look, with the address holding every choice.
 * At the start the query is read into settings, checked against the known values and applied;
 * after that each press in the bar applies, stores and writes back the whole set. Palette, text
 * size and bold type are set by calls outside React's tree, while the locale goes down through its
 * provider. The list of pages is filtered once, as the module loads, so the bar and the lookup
 * agree on which names exist.
 */
import { useState, type ReactNode } from "react";
import { Pressable, ScrollView, View } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { overrideColourScheme } from "@/platform/colourScheme";
import { FollowReducedMotion } from "@/ui/FollowReducedMotion";
import { addFonts } from "@/ui/fonts";
import { LookProvider, setLookChoice, TEXT_SIZES, type TextSize } from "@/ui/look";
import { Text } from "@/ui/Text";
import { LOCALES, LocaleProvider, type Locale } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { pages, type DevPage } from "./pages";

addFonts();

/**
 * `apply` reads each name in two parts: its start gives light or dark, its end tells whether
 * contrast is high. A new palette has to follow that pattern.
 */
const PALETTES = ["light", "dark", "light-contrast", "dark-contrast"] as const;

/** Everything that can be set from the address: `?page=colours&palette=dark&size=large&bold=1&locale=kl&bar=0`. */
interface Settings {
  page: string;
  palette: (typeof PALETTES)[number];
  size: TextSize;
  bold: boolean;
  locale: Locale;
  /** The row of switches on top; screenshots leave it out. */
  bar: boolean;
}

// While one page is bundled by itself, the others are there without their content.
const shown = Object.entries<DevPage>(pages).filter(([, page]) => page.Page);

/**
 * Whatever is missing or unknown falls back, so `?palette=blue&bold=yes` gives the light palette
 * without bold type. The bar goes away only for exactly `bar=0`.
 */
function settingsFromAddress(): Settings {
  const query = new URLSearchParams(globalThis.location.search);
  const oneOf = <Value extends string>(name: string, values: readonly Value[], otherwise: Value) =>
    values.find((value) => value === query.get(name)) ?? otherwise;
  const names = shown.map(([name]) => name);
  return {
    page: oneOf("page", names, names[0] ?? ""),
    palette: oneOf("palette", PALETTES, "light"),
    size: oneOf("size", TEXT_SIZES, "normal"),
    bold: query.get("bold") === "1",
    locale: oneOf("locale", LOCALES, "da"),
    bar: query.get("bar") !== "0",
  };
}

/**
 * Sets all four choices every time, the false ones too: going from `dark-contrast` to `light` has
 * to turn high contrast off again.
 */
function apply({ palette, size, bold }: Settings): void {
  overrideColourScheme(palette.startsWith("dark") ? "dark" : "light");
  setLookChoice("highContrast", palette.endsWith("contrast"));
  setLookChoice("textSize", size);
  setLookChoice("boldText", bold);
}

/**
 * Serves as the initial state's function, so the look is applied before anything below is rendered
 * for the first time.
 */
function openSettings(): Settings {
  const settings = settingsFromAddress();
  apply(settings);
  return settings;
}

export function DevPages() {
  const [settings, setSettings] = useState(openSettings);
  const change = (changed: Partial<Settings>) => {
    const next = { ...settings, ...changed };
    apply(next);
    setSettings(next);
    // Booleans are written as 1 and 0 because `settingsFromAddress` reads them so; `bold=true`
    // would come back as not bold.
    const query = new URLSearchParams(
      Object.entries(next).map(([name, value]) => [
        name,
        typeof value === "boolean" ? (value ? "1" : "0") : value,
      ]),
    );
    // Replacing the entry neither reloads the page nor fills the history, and a reload brings back
    // the same view.
    globalThis.history.replaceState(null, "", `?${query}`);
  };
  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <SafeAreaProvider>
        <LookProvider>
          <FollowReducedMotion />
          <LocaleProvider locale={settings.locale}>
            {settings.bar && <SettingsBar settings={settings} change={change} />}
            <ShownPage name={settings.page} />
          </LocaleProvider>
        </LookProvider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

function ShownPage({ name }: { name: string }) {
  const theme = useTheme();
  const page = shown.find(([shownName]) => shownName === name)?.[1];
  // Both the address and the bar take their names from `shown`, so this happens only when that
  // list is empty.
  if (!page) return null;
  // Such a page gets the height that is left on the screen. In a scroll view it would have no
  // fixed height to fill.
  if (page.fillsScreen)
    return (
      <View style={{ flex: 1, backgroundColor: theme.bg }}>
        <page.Page />
      </View>
    );
  return (
    <ScrollView testID="dev-page" style={{ flex: 1, backgroundColor: theme.bg }}>
      <page.Page />
    </ScrollView>
  );
}

/**
 * Keeps no state: each press hands over just the field that changes, and `change` merges it into
 * the rest.
 */
function SettingsBar({
  settings,
  change,
}: {
  settings: Settings;
  change: (changed: Partial<Settings>) => void;
}) {
  const theme = useTheme();
  return (
    <View
      style={{
        padding: 6,
        gap: 4,
        backgroundColor: theme.cardStrip,
        borderBottomWidth: 1,
        borderColor: theme.border,
      }}
    >
      <Row>
        {shown.map(([name, { title }]) => (
          <Choice
            key={name}
            text={title}
            on={settings.page === name}
            onPress={() => change({ page: name })}
          />
        ))}
      </Row>
      <Row>
        {PALETTES.map((palette) => (
          <Choice
            key={palette}
            text={palette}
            on={settings.palette === palette}
            onPress={() => change({ palette })}
          />
        ))}
        {TEXT_SIZES.map((size) => (
          <Choice key={size} text={size} on={settings.size === size} onPress={() => change({ size })} />
        ))}
        <Choice text="bold" on={settings.bold} onPress={() => change({ bold: !settings.bold })} />
        {LOCALES.map((locale) => (
          <Choice
            key={locale}
            text={locale}
            on={settings.locale === locale}
            onPress={() => change({ locale })}
          />
        ))}
      </Row>
    </View>
  );
}

function Row({ children }: { children: ReactNode }) {
  return <View style={{ flexDirection: "row", flexWrap: "wrap", gap: 4 }}>{children}</View>;
}

function Choice({ text, on, onPress }: { text: string; on: boolean; onPress: () => void }) {
  const theme = useTheme();
  return (
    <Pressable
      role="button"
      aria-pressed={on}
      onPress={onPress}
      style={{
        paddingHorizontal: 8,
        paddingVertical: 4,
        borderRadius: 6,
        backgroundColor: on ? theme.primary : theme.fill,
      }}
    >
      <Text allowFontScaling={false} style={{ fontSize: 12, color: on ? theme.primaryText : theme.text }}>
        {text}
      </Text>
    </Pressable>
  );
}
