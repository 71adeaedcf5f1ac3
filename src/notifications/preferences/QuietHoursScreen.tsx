/*
 * Turns the quiet hours on and off and leads to the pages where each end is chosen. No field says
 * on or off: a start hour that isn't null means on, so the switch writes both hours in one change.
 */
import { Stack } from "expo-router";
import { useShell } from "@/shell/useShell";
import { useTabPush } from "@/shell/useTabPush";
import { ListScreen } from "@/ui/rows/ListScreen";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { hourLabel } from "./summaries";
import { usePrefsPage } from "./usePrefsPage";

/**
 * What the switch sets each time it goes on, from 22 to 7. Turning it off clears both hours, so
 * earlier choices don't come back.
 */
const NIGHT = { quietHoursStart: 22, quietHoursEnd: 7 };
const NONE = { quietHoursStart: null, quietHoursEnd: null };

/** The hours in which the phone keeps quiet. */
export function QuietHoursScreen() {
  const { dockSpace } = useShell();
  const push = useTabPush();
  const { t, account, update, disabled, error } = usePrefsPage();
  // Compared with null below, not by truth: midnight is 0 and would otherwise count as off. A
  // missing account also gives null.
  const start = account?.quietHoursStart ?? null;
  return (
    <ListScreen dockSpace={dockSpace}>
      <Stack.Screen options={{ title: t.quietHours }} />
      <Section footer={t.quietFooter} error={error}>
        <SwitchRow
          label={t.quietToggle}
          value={start !== null}
          disabled={disabled}
          onChange={(on) => update(on ? NIGHT : NONE)}
        />
        {start !== null && (
          <NavRow
            label={t.from}
            value={hourLabel(start, t)}
            onPress={() => push("/indstillinger/tidspunkt/quietHoursStart")}
          />
        )}
        {start !== null && (
          <NavRow
            label={t.to}
            value={hourLabel(account?.quietHoursEnd ?? NIGHT.quietHoursEnd, t)}
            onPress={() => push("/indstillinger/tidspunkt/quietHoursEnd")}
          />
        )}
      </Section>
    </ListScreen>
  );
}
