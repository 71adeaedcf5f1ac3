import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { WHO_CHOICES, type Who } from "./whoChoices";
import { whoMessages } from "./whoMessages";
import { whoText } from "./whoText";

interface Props {
  /** The name of the group above. */
  parent: string | null;
  value: Who;
  onChange: (choice: Who) => void;
  /** The choice that is being checked; there is no other one meanwhile. */
  checking?: Who | null;
}

/** Asks who can find and join a sub-group. */
export function WhoSection({ parent, value, onChange, checking = null }: Props) {
  const t = useT(whoMessages);
  return (
    <Section title={t.whoLegend}>
      {WHO_CHOICES.map((choice) => {
        const { label, help } = whoText(t, choice, parent);
        return (
          <ChoiceRow
            key={choice}
            label={label}
            hint={help}
            selected={choice === value}
            disabled={checking !== null && checking !== choice}
            busy={checking === choice}
            onPress={() => onChange(choice)}
          />
        );
      })}
    </Section>
  );
}
