/*
 * Shows the push and e-mail switches for one category of notifications. `id` is looked up in
 * `CATEGORIES`, `fieldOf` gives the preference field for each channel, and a switch sends an
 * update with that one field. Until the account's preferences are there, both switches stand at
 * off.
 */
import { Stack } from "expo-router";
import { useShell } from "@/shell/useShell";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { CATEGORIES, fieldOf } from "./categories";
import { usePrefsPage } from "./usePrefsPage";

/** How the user is told about one kind of thing. A link may name one that doesn't exist. */
export function CategoryScreen({ id }: { id: string }) {
  const { dockSpace } = useShell();
  const { t, account, update, disabled, error } = usePrefsPage();
  // An unknown id leaves this undefined: the title is then empty and the screen shows no section,
  // but it still opens.
  const category = CATEGORIES.find((one) => one.id === id);
  const title = category ? t.category(category.id) : "";
  return (
    <ListScreen dockSpace={dockSpace}>
      <Stack.Screen options={{ title }} />
      {category && (
        <Section footer={t.categoryHelp(category.id)} error={error}>
          {(["push", "email"] as const).map((channel) => (
            <SwitchRow
              key={channel}
              label={t[channel]}
              accessibilityHint={channel === "push" ? t.pushFor(title) : t.emailFor(title)}
              value={account?.[fieldOf(category, channel)] ?? false}
              disabled={disabled}
              onChange={(on) => update({ [fieldOf(category, channel)]: on })}
            />
          ))}
        </Section>
      )}
    </ListScreen>
  );
}
