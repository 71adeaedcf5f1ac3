/*
 * Offers up to three links in a `PromptCard`: fill in the profile, find a group, or create one.
 * Each press first marks the answer that the step may change as stale, then opens the screen, so
 * that the feed asks again when the user comes back.
 */
import { useMe, useShell } from "@/shell/useShell";
import { useT } from "@/ui/text/localisation";
import { feedPromptMessages } from "./feedPromptMessages";
import { editProfilePath } from "./ProfileNudge";
import { PromptCard, PromptStep } from "./PromptCard";
import { askOnReturn } from "./useFeedPrompts";

/** The first steps of a user who is in no group. */
export function WelcomeCard({ onDismiss }: { onDismiss: () => void }) {
  const t = useT(feedPromptMessages);
  const { openPath } = useShell();
  // The profile step needs the user's id for its path and is left out until there is one; the
  // other two don't depend on it.
  const me = useMe();
  // Returns the press handler, so calling `step` while drawing neither marks nor opens anything.
  // Finding and creating a group both bear on "hasGroups".
  const step = (changes: "profile" | "hasGroups", path: string) => () => {
    askOnReturn(changes);
    openPath(path);
  };
  return (
    <PromptCard title={t.welcomeTitle} text={t.welcomeBody} onDismiss={onDismiss}>
      {me && (
        <PromptStep
          icon="person-outline"
          label={t.stepProfileLabel}
          hint={t.stepProfileHint}
          onPress={step("profile", editProfilePath(me.id))}
        />
      )}
      <PromptStep
        icon="people-outline"
        label={t.stepExploreLabel}
        hint={t.stepExploreHint}
        onPress={step("hasGroups", "/grupper")}
      />
      <PromptStep
        icon="add-circle-outline"
        label={t.stepCreateLabel}
        hint={t.stepCreateHint}
        onPress={step("hasGroups", "/grupper/opret")}
      />
    </PromptCard>
  );
}
