/*
 * Shows that the group has been created and offers ways to fill it. It needs both the finished
 * group, for its name and address, and the answers, from which it reads whether new members must
 * be approved. Links to the group's administration are pushed in the current tab, while the ways
 * to the group itself go through the caller's `onGroup`.
 */
import type { RefObject } from "react";
import { StyleSheet, View, type Text as PlatformText } from "react-native";
import { approvalNeeded } from "@/groups/approvalNeeded";
import { groupAddress } from "@/groups/groupAddress";
import type { Group } from "@/groups/records";
import { useTabPush } from "@/shell/useTabPush";
import { Button } from "@/ui/controls/Button";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useStorePart } from "@/ui/store";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { softHyphens } from "@/ui/text/softHyphens";
import { useTheme } from "@/ui/theme";
import type { AnswerStore } from "../answers";
import { stepOf } from "../model/wizardSteps";
import { Help } from "../parts/Field";
import { FormCard } from "../parts/FormCard";
import { LinkedText } from "../parts/LinkedText";
import { createGroupMessages } from "../texts/createGroupMessages";
import { InviteWays } from "./InviteWays";
import { TopicTip } from "./TopicTip";
import { WizardProgress } from "./WizardProgress";

interface Props {
  answers: AnswerStore;
  /**
   * Sits on the line with the group's name and not on the step's question, although the question
   * comes first on the screen.
   */
  group: Group;
  /** Of the line that says that the group is made: the reader begins there. */
  heading: RefObject<PlatformText | null>;
  /**
   * Called both by the button at the bottom and by the link in the advice about a first post, so
   * the two do the same.
   */
  onGroup: () => void;
}

/** The last step of the guided way. The group is made, and waits for people. */
export function InviteStep({ answers, group, heading, onGroup }: Props) {
  const t = useT(createGroupMessages);
  const theme = useTheme();
  const push = useTabPush();
  // Worked out from the entered fields, not from `group`, so the answers must still be in the
  // store while this step is shown.
  const approves = useStorePart(answers, ({ fields }) => approvalNeeded(fields));
  // Makes a link to a page below the group's address, such as "admin" or "admin/invitationer". The
  // path and the action share one address, so the link can't show one place and open another.
  const linkTo = (page: string) => {
    const path = groupAddress(group.slug, page);
    return { path, open: () => push(path) };
  };
  return (
    <FormCard>
      <WizardProgress step={stepOf("invite")} />
      <Text accessibilityRole="header" aria-level={2} style={[styles.question, { color: theme.text }]}>
        {t.stepInviteQuestion}
      </Text>
      <TopicTip answers={answers} topic="invite" />
      <View style={[styles.created, { backgroundColor: theme.greenBg, borderColor: theme.greenBorder }]}>
        <Ionicons name="checkmark-circle" size={24} color={theme.green} />
        <Text
          ref={heading}
          tabIndex={-1}
          aria-live="polite"
          android_hyphenationFrequency="normal"
          style={[styles.name, { color: theme.text }]}
        >
          {softHyphens(t.inviteCreated(group.name))}
        </Text>
      </View>
      <Help>{t.inviteIntro}</Help>
      <LinkedText
        text={t.createdChangeLater}
        links={[linkTo("admin")]}
        style={[styles.text, { color: theme.muted }]}
      />
      <InviteWays
        group={group}
        approves={approves}
        toGroup={{ path: groupAddress(group.slug), open: onGroup }}
        toInvites={linkTo("admin/invitationer")}
      />
      <Button
        label={t.goToGroup}
        iconEnd={<Ionicons name="chevron-forward" size={17} color={theme.primaryText} />}
        onPress={onGroup}
        style={styles.on}
      />
    </FormCard>
  );
}

/**
 * `name` has `flex: 1` and `minWidth: 0` so that a long group name wraps beside the icon instead
 * of pushing out of the box. Its outline of width 0 hides the browser's focus ring, since the line
 * can be focused from code.
 */
const styles = StyleSheet.create({
  question: { fontSize: 22, lineHeight: 28, fontWeight: "600" },
  created: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    padding: 12,
    borderWidth: 1,
    borderRadius: 12,
  },
  name: { flex: 1, minWidth: 0, fontSize: 17, fontWeight: "600", outlineStyle: "solid", outlineWidth: 0 },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
  on: { alignSelf: "flex-end" },
});
