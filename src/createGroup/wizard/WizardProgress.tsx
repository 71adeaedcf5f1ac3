/*
 * Shows how far the wizard has come, as a line of text and as a bar, both worked out from the same
 * step number.
 */
import { StyleSheet, View } from "react-native";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { WIZARD_STEPS } from "../model/wizardSteps";
import { createGroupMessages } from "../texts/createGroupMessages";

/**
 * Steps count from 1 to the length of WIZARD_STEPS, which is also the range given to screen
 * readers. The fill is the step's share of the total: out of 8 steps, the second would fill 25%,
 * and the last fills the bar. The track is one accessible element that speaks the visible text as
 * its value.
 */
export function WizardProgress({ step }: { step: number }) {
  const t = useT(createGroupMessages);
  const theme = useTheme();
  const total = WIZARD_STEPS.length;
  const text = t.wizardStepOf(step, total);
  return (
    <View style={styles.progress}>
      <Text style={[styles.text, { color: theme.muted }]}>{text}</Text>
      <View
        accessible
        accessibilityRole="progressbar"
        aria-label={t.wizardProgress}
        aria-valuemin={1}
        aria-valuemax={total}
        aria-valuenow={step}
        aria-valuetext={text}
        style={[styles.track, { backgroundColor: theme.border }]}
      >
        <View style={[styles.done, { width: `${(100 * step) / total}%`, backgroundColor: theme.primary }]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  progress: { gap: 8 },
  text: { fontSize: 14, fontWeight: "500" },
  track: { height: 4, borderRadius: 2, overflow: "hidden" },
  done: { height: 4, borderRadius: 2 },
});
