/*
 * Draws the buttons that move through the wizard and, on the review, the one that creates the
 * group. Steps are plain numbers here: back and next call go with one less or one more, and stepOf
 * gives the number of the review. The store tells whether a cover is uploading and whether the
 * name is missing; the rest comes from the caller.
 */
import { StyleSheet, View } from "react-native";
import { Button } from "@/ui/controls/Button";
import { Ionicons } from "@/ui/icons/Ionicons";
import { PathIcon } from "@/ui/icons/PathIcon";
import { useStorePart } from "@/ui/store";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { isNameless, type AnswerStore } from "../answers";
import { stepOf } from "../model/wizardSteps";
import { TO_END_ICON } from "../parts/icons";
import { TextButton } from "../parts/TextButton";
import { WarnNotice } from "../parts/WarnNotice";
import { createGroupMessages } from "../texts/createGroupMessages";

interface Props {
  answers: AnswerStore;
  step: number;
  /** The user comes from the review and can go straight back to it. */
  fromReview: boolean;
  saving: boolean;
  /**
   * Gets the number of the step to show. Back is absent on step 1 and next on the review, so
   * neither leads past those ends.
   */
  go: (step: number) => void;
  /**
   * The way out of the missing name notice, kept apart from go so that the caller can do more than
   * change the step.
   */
  toName: () => void;
  onCreate: () => void;
}

/** The ways on and back, until the group is made. */
export function WizardFoot({ answers, step, fromReview, saving, go, toName, onCreate }: Props) {
  const t = useT(createGroupMessages);
  const theme = useTheme();
  const review = stepOf("review");
  const isReview = step === review;
  // An upload holds up creation just as saving does, but only saving changes the button's label.
  // The hook must stay on the left here and in the next line: behind a short-circuiting operator
  // it would be skipped on some renders, which React forbids.
  const busy = useStorePart(answers, ({ coverUploading }) => coverUploading !== null) || saving;
  // True on the review alone, so earlier steps show the plain line even without a name. The press
  // handler below checks it as well, so onCreate does not run without a name, whatever the button
  // lets through.
  const lacksName = useStorePart(answers, isNameless) && isReview;
  const onwards = <Ionicons name="chevron-forward" size={17} color={theme.primaryText} />;
  return (
    <View style={styles.foot}>
      {lacksName ? (
        <WarnNotice title={t.nameMissingTitle} text={t.nameMissingText}>
          <TextButton icon="chevron-back" label={t.nameMissingGo} onPress={toName} />
        </WarnNotice>
      ) : (
        <View style={[styles.line, { backgroundColor: theme.border }]} />
      )}
      <View style={styles.ways}>
        {step > 1 && (
          <TextButton
            muted
            icon="chevron-back"
            label={t.wizardBack}
            disabled={saving}
            onPress={() => go(step - 1)}
          />
        )}
        <View style={styles.on}>
          {isReview ? (
            <Button
              label={saving ? t.creating : t.createGroup}
              iconEnd={busy ? undefined : onwards}
              busy={busy}
              // Still in readers' reach, so that they can say what it waits for.
              waiting={lacksName}
              accessibilityHint={lacksName ? t.nameMissingText : undefined}
              onPress={() => !lacksName && onCreate()}
            />
          ) : (
            <Button label={t.wizardNext} iconEnd={onwards} onPress={() => go(step + 1)} />
          )}
        </View>
      </View>
      {fromReview && !isReview && (
        <Button
          label={t.wizardBackToSummary}
          variant="secondary"
          iconEnd={<PathIcon paths={TO_END_ICON} size={16} color={theme.text} />}
          onPress={() => go(review)}
          style={styles.toReview}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { gap: 16 },
  line: { height: StyleSheet.hairlineWidth },
  // Large text puts the way on below the way back.
  ways: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12 },
  on: { flexGrow: 1, maxWidth: "100%", alignItems: "flex-end" },
  toReview: { alignSelf: "flex-end" },
});
