import { Stack } from "expo-router";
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
  const { t, account, update, disabled } = usePrefsPage();
  const chosen = FIELDS.find(({ field }) => field === name);
  return (
    <ListScreen dockSpace={dockSpace}>
      <Stack.Screen options={{ title: chosen ? t[chosen.title] : "" }} />
      {chosen && account && (
        <Section>
          {HOURS.map((hour) => (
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
