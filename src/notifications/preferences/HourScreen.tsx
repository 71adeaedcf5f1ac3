import { useRef } from "react";
import type { ScrollView } from "react-native";
import { Stack } from "expo-router";
import { useWindowSize } from "@/platform/windowSize";
import { useShell } from "@/shell/useShell";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { hourLabel } from "./summaries";
import { usePrefsPage } from "./usePrefsPage";

const HOURS = Array.from({ length: 24 }, (_, hour) => hour);
/** The settings that are an hour, with their names in the catalog. */
const FIELDS = [
  { field: "quietHoursStart", title: "from" },
  { field: "quietHoursEnd", title: "to" },
  { field: "digestHour", title: "digestTime" },
] as const;

/** Chooses the hour of one setting. A link may name one that doesn't exist. */
export function HourScreen({ field: name }: { field: string }) {
  const { dockSpace } = useShell();
  const { height } = useWindowSize();
  const { t, account, update, disabled, error } = usePrefsPage();
  const chosen = FIELDS.find(({ field }) => field === name);
  const scroller = useRef<ScrollView>(null);
  /** The evening's hours lie below the screen's end: the page opens with the chosen one in its middle. */
  const showChosen = (_width: number, pageHeight: number) => {
    const hour = (chosen && account?.[chosen.field]) ?? 0;
    scroller.current?.scrollTo({ y: (pageHeight * hour) / HOURS.length - height / 2, animated: false });
  };
  return (
    <ListScreen ref={scroller} dockSpace={dockSpace} onContentSizeChange={showChosen}>
      <Stack.Screen options={{ title: chosen ? t[chosen.title] : "" }} />
      {chosen && (
        <Section error={error}>
          {account &&
            HOURS.map((hour) => (
              <ChoiceRow
                key={hour}
                label={hourLabel(hour, t)}
                selected={account[chosen.field] === hour}
                disabled={disabled}
                onPress={() => void update({ [chosen.field]: hour })}
              />
            ))}
        </Section>
      )}
    </ListScreen>
  );
}
