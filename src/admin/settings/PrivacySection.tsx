/*
 * Draws one row per privacy level and reports a press to its parent, which owns the value and
 * decides what to do with it.
 */
import { groupsMessages } from "@/groups/groupsMessages";
import type { PrivacyLevel } from "@/groups/records";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { PRIVACY_LEVELS } from "./privacyLevels";
import { groupPrivacyMessages } from "./groupPrivacyMessages";

interface Props {
  value: PrivacyLevel;
  /**
   * Presses on the selected level aren't filtered out here; the settings page compares before it
   * asks for confirmation.
   */
  onChoose: (level: PrivacyLevel) => void;
  /**
   * Applies to every row alike, the selected one included.
   */
  disabled?: boolean;
}

/** Asks who can find a group that has none above it. */
export function PrivacySection({ value, onChoose, disabled }: Props) {
  const { visibility } = useT(groupPrivacyMessages);
  const { privacy } = useT(groupsMessages);
  return (
    <Section title={visibility}>
      {PRIVACY_LEVELS.map((level) => (
        <ChoiceRow
          key={level}
          label={privacy(level)}
          selected={level === value}
          disabled={disabled}
          onPress={() => onChoose(level)}
        />
      ))}
    </Section>
  );
}
