/*
 * Shows the choices of theme, text size, bold text, contrast, vibrations and language, with a
 * sample post among them. Theme and look are read through hooks and changed through one save
 * function, so the rows hold no copy of them. Vibrations go another way, through a setting that is
 * read and written directly, and the language has its own section.
 */
import { useState } from "react";
import { useMe, useShell } from "@/shell/useShell";
import { useThemeChoice, type ThemeChoice } from "@/ui/appearance";
import { hapticsOn, selectionAsync, setHapticsOn } from "@/ui/haptics";
import { TEXT_SIZES, useLook, type TextSize } from "@/ui/look";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { useToast } from "@/ui/toast";
import { appearanceMessages } from "./appearanceMessages";
import { AppearanceSample } from "./AppearanceSample";
import { LanguageSection } from "./LanguageSection";
import { useSaveAppearance } from "./useSaveAppearance";

const THEMES: readonly ThemeChoice[] = ["system", "light", "dark"];

/** The settings page of how the app looks, feels and speaks. Each choice shows at once, on this page too. */
export function AppearanceScreen() {
  const t = useT(appearanceMessages);
  const { changeNotSaved } = useT(settingsMessages);
  const { dockSpace } = useShell();
  const me = useMe();
  const toast = useToast();
  const look = useLook();
  const theme = useThemeChoice();
  const save = useSaveAppearance();
  // For the choice rows, which get no promise back: a refused save ends here as a toast. The
  // switches below instead return the promise of the save to their row.
  const choose = (choice: { theme: ThemeChoice } | { textSize: TextSize }) => {
    save(choice).catch(() => toast(changeNotSaved));
  };

  const themeLabels = { system: t.themeSystem, light: t.themeLight, dark: t.themeDark };
  const sizeLabels = {
    small: t.textSizeSmall,
    normal: t.textSizeNormal,
    large: t.textSizeLarge,
    larger: t.textSizeLarger,
  };
  // When the phone itself asks for more contrast, the switch is locked and its hint says why. The
  // language section needs a user's id, so it is left out while there is no user.
  return (
    <ListScreen dockSpace={dockSpace}>
      <Section title={t.themeHeading} footer={t.themeIntro}>
        {THEMES.map((one) => (
          <ChoiceRow
            key={one}
            label={themeLabels[one]}
            selected={one === theme}
            onPress={() => choose({ theme: one })}
          />
        ))}
      </Section>
      <Section title={t.textSizeHeading} footer={t.textSizeIntro}>
        {TEXT_SIZES.map((size) => (
          <ChoiceRow
            key={size}
            label={sizeLabels[size]}
            selected={size === look.textSize}
            onPress={() => choose({ textSize: size })}
          />
        ))}
      </Section>
      <Section footer={t.boldTextIntro}>
        <SwitchRow label={t.boldTextHeading} value={look.bold} onChange={(boldText) => save({ boldText })} />
      </Section>
      <Section footer={t.highContrastIntro}>
        <SwitchRow
          label={t.highContrastHeading}
          hint={look.phoneContrast ? t.highContrastFromPhone : undefined}
          value={look.contrast}
          locked={look.phoneContrast}
          onChange={(highContrast) => save({ highContrast })}
        />
      </Section>
      <AppearanceSample />
      <HapticsSection />
      {me && <LanguageSection userId={me.id} />}
    </ListScreen>
  );
}

/**
 * Saves nothing to the account, in line with its footer, which says that the choice applies to
 * this phone only.
 */
function HapticsSection() {
  const t = useT(appearanceMessages);
  // The function itself is passed, so the stored setting is read once, when the section mounts;
  // from then on this state moves the switch.
  const [on, setOn] = useState(hapticsOn);
  // The setting is written before the vibration is asked for: in the other order, turning it on
  // would be met with the old setting, off. A failed vibration is ignored, since the choice has
  // already been made.
  const turn = (next: boolean) => {
    setOn(next);
    setHapticsOn(next);
    // Lets the user feel what they have chosen; off, it stays still.
    selectionAsync().catch(() => {});
  };
  return (
    <Section footer={t.hapticsIntro}>
      <SwitchRow label={t.hapticsHeading} value={on} onChange={turn} />
    </Section>
  );
}
