import { useNavigation } from "expo-router";
import { usePreventRemove } from "expo-router/react-navigation";
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { showAlert } from "@/platform/alert";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { useLatest } from "@/ui/useLatest";
import { answerLeave } from "./answerLeave";
import { isOneStepBack } from "./isOneStepBack";
import { SaveButton } from "./SaveButton";

type LeaveAction = Parameters<Parameters<typeof usePreventRemove>[1]>[0]["data"]["action"];

export interface SaveHeaderOptions {
  /** The form differs from what is stored. */
  dirty: boolean;
  valid?: boolean;
  saving: boolean;
  /** Null leaves the header without a button; changes are still guarded. */
  onSave: (() => void) | null;
  label?: string;
  /** In a form with steps: what a single step back does in place of leaving. */
  back?: (() => void) | null;
  /** The button also works when nothing has changed, because it starts the form over. */
  pressableClean?: boolean;
  discardText?: { title: string; body: string; discard: string; keep: string };
  /** Runs when the user gives up the changes, before the screen is left. */
  onDiscard?: () => void;
}

/**
 * Puts a form's save button in its native header, and lets nobody leave the form by accident: changes aren't
 * dropped without a question, and nothing is left in the middle of a save.
 */
export function useSaveHeader({
  dirty,
  valid = true,
  saving,
  onSave,
  label,
  back,
  pressableClean = false,
  discardText,
  onDiscard,
}: SaveHeaderOptions) {
  const navigation = useNavigation();
  const t = useT(settingsMessages);
  const [leaving, setLeaving] = useState<{ run: () => void } | null>(null);

  const hasButton = onSave !== null;
  const enabled = (dirty || pressableClean) && valid && !saving;
  // New options redraw the navigator, so typing, which makes a new `onSave` at each letter, mustn't set them.
  const save = useLatest(() => onSave?.());
  useLayoutEffect(() => {
    const button = () => <SaveButton label={label} saving={saving} disabled={!enabled} onPress={save} />;
    navigation.setOptions({ headerRight: hasButton ? button : undefined });
  }, [navigation, hasButton, label, saving, enabled, save]);

  const left = useRef(false);
  const askBeforeLeaving = (action: LeaveAction) => {
    const { title, body, keep, discard } = discardText ?? {
      title: t.discardTitle,
      body: t.discardBody,
      keep: t.keepEditing,
      discard: t.discard,
    };
    const drop = () => {
      // The screen may have closed behind the question; the action would then leave another one.
      if (left.current) return;
      onDiscard?.();
      navigation.dispatch(action);
    };
    showAlert(title, body, [
      { text: keep, style: "cancel" },
      { text: discard, style: "destructive", onPress: drop },
    ]);
  };

  const held = useRef<LeaveAction>(null);
  const tryToLeave = (action: LeaveAction) => {
    const oneStepBack = isOneStepBack(action);
    const answer = answerLeave({ oneStepBack, hasSteps: !!back, saving, dirty });
    if (answer === "stepBack") back?.();
    else if (answer === "hold") held.current = action;
    else if (answer === "ask") askBeforeLeaving(action);
    else if (answer === "leave") navigation.dispatch(action);
  };

  const guarded = (dirty || saving || !!back) && !leaving;
  usePreventRemove(guarded, ({ data }) => tryToLeave(data.action));

  const leaveAfterSave = useEffectEvent(tryToLeave);
  useEffect(() => {
    const action = held.current;
    if (saving || leaving || !action) return;
    held.current = null;
    leaveAfterSave(action);
  }, [saving, leaving]);

  useEffect(() => {
    if (!leaving) return;
    left.current = true;
    leaving.run();
  }, [leaving]);

  /** Leaves the screen, by `fn` or one step back, and lifts the guard for good. The first call wins. */
  const close = (fn?: () => void) => {
    setLeaving((first) => first ?? { run: fn ?? (() => navigation.goBack()) });
  };
  return { close };
}
