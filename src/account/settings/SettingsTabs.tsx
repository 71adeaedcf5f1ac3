import { TabRow } from "@/ui/tabs/TabRow";
import { newTabRowMemory } from "@/ui/tabs/tabRowMemory";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { settingsPageMessages } from "./settingsPageMessages";

/** The settings pages, as the last word of their paths. */
export type SettingsPageKey = "konto" | "notifikationer" | "udseende" | "privatliv" | "verificering";

interface Props {
  active: SettingsPageKey;
  onPick: (key: SettingsPageKey) => void;
}

/** One for all settings screens: each begins where the user has last left the row. */
const memory = { current: newTabRowMemory() };

export function SettingsTabs({ active, onPick }: Props) {
  const t = useT(settingsPageMessages);
  const { ground } = useTheme();
  return (
    <TabRow
      tabs={[
        { key: "konto", label: t.account },
        { key: "notifikationer", label: t.notifications },
        { key: "udseende", label: t.appearance },
        { key: "privatliv", label: t.privacy },
        { key: "verificering", label: t.verification },
      ]}
      active={active}
      onPick={onPick}
      ground={ground}
      memory={memory}
    />
  );
}
