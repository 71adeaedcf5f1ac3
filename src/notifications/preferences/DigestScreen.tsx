/*
 * Lets the user turn the daily e-mail on or off and choose its hour. Switch and hour both read
 * from the account's preferences, and the switch writes back through `update`. The hour is chosen
 * on another screen, which the row opens.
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

/** The e-mail that sums up each day. */
export function DigestScreen() {
  const { dockSpace } = useShell();
  const push = useTabPush();
  // `account` may be undefined: the switch then stands at off and the row for the hour is absent.
  // That row shows only while the digest is on.
  const { t, account, update, disabled, error } = usePrefsPage();
  return (
    <ListScreen dockSpace={dockSpace}>
      <Stack.Screen options={{ title: t.digest }} />
      <Section footer={t.digestFooter} error={error}>
        <SwitchRow
          label={t.digestToggle}
          value={account?.dailyDigest ?? false}
          disabled={disabled}
          onChange={(dailyDigest) => update({ dailyDigest })}
        />
        {account?.dailyDigest && (
          <NavRow
            label={t.digestTime}
            value={hourLabel(account.digestHour, t)}
            onPress={() => push("/indstillinger/tidspunkt/digestHour")}
          />
        )}
      </Section>
    </ListScreen>
  );
}
