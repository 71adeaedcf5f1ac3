import { useNavigation } from "expo-router";
import type { BottomTabNavigationProp } from "expo-router/js-tabs";
import { type ParamListBase, usePreventRemove } from "expo-router/react-navigation";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { showAlert } from "@/platform/alert";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { answerLeave } from "./answerLeave";
import { isOneStepBack } from "./isOneStepBack";
import { useCloseScreen } from "./useCloseScreen";

type LeaveAction = Parameters<Parameters<typeof usePreventRemove>[1]>[0]["data"]["action"];

interface DiscardTexts {
  title: string;
  body: string;
  discard: string;
  keep: string;
}

export interface LeaveGuardOptions {
  /** The form differs from what is stored. */
  dirty: boolean;
  saving: boolean;
  /** In a form with steps: what a single step back does in place of leaving. */
  back?: (() => void) | null;
  discardText?: DiscardTexts;
  /** Runs when the user gives up the changes, before the screen is left. */
  onDiscard?: () => void;
  /** The form's own question in place of the alert; it calls `leave` when the user wants to go. */
  ask?: (leave: () => void) => void;
  /** Says that the form can't be left during a save. Without it, a way out waits for the save's end. */
  onHeld?: () => void;
}

/** Drops no changes without a question, and leaves no form in the middle of a save. */
export function useLeaveGuard({
  dirty,
  saving,
  back,
  discardText,
  onDiscard,
  ask,
  onHeld,
}: LeaveGuardOptions) {
  const navigation = useNavigation();
  const t = useT(settingsMessages);
  const texts = discardText ?? {
    title: t.discardTitle,
    body: t.discardBody,
    discard: t.discard,
    keep: t.keepEditing,
  };

  const [closing, setClosing] = useState<{ leave: () => void } | null>(null);
  const closed = useRef(false);
  /** Takes this screen away, and not one that has opened above it meanwhile. */
  const leaveBy = (action: LeaveAction) => {
    const target = action.target ?? navigation.getState()?.key;
    navigation.dispatch(navigation.isFocused() ? action : { ...action, target });
  };

  const discard = (action: LeaveAction) => {
    // The screen may have closed behind the question; the action would then leave another one.
    if (closed.current) return;
    onDiscard?.();
    leaveBy(action);
  };
  /** A way out that was tried during a save, and waits for its end. */
  const held = useRef<LeaveAction>(null);
  const tryToLeave = (action: LeaveAction) => {
    const oneStepBack = isOneStepBack(action);
    const answer = answerLeave({ oneStepBack, hasSteps: !!back, saving, dirty });
    if (answer === "stepBack") back?.();
    else if (answer === "hold" && onHeld) onHeld();
    else if (answer === "hold") held.current = action;
    else if (answer === "ask" && ask) ask(() => discard(action));
    else if (answer === "ask") askToDiscard(texts, () => discard(action));
    else if (answer === "leave") leaveBy(action);
  };
  usePreventRemove((dirty || saving || !!back) && !closing, ({ data }) => tryToLeave(data.action));
  useStaysInTab((dirty || saving) && !closing);
  // After the guard, which has been lifted by then.
  useEffect(() => {
    if (!closing) return;
    closed.current = true;
    closing.leave();
  }, [closing]);

  const leaveAfterSave = useEffectEvent(tryToLeave);
  useEffect(() => {
    const action = held.current;
    if (saving || closing || !action) return;
    held.current = null;
    leaveAfterSave(action);
  }, [saving, closing]);

  const closeScreen = useCloseScreen();
  /** Leaves the screen, by `leave` where it doesn't simply close, and lifts the guard for good. The first call wins. */
  const close = (leave = closeScreen) => setClosing((first) => first ?? { leave });
  return { close };
}

/**
 * A press on a tab opens its first page. Whoever comes back from another tab to something unfinished wants to go on
 * with it, though: only the next press leaves it.
 */
function useStaysInTab(unfinished: boolean): void {
  const navigation = useNavigation();
  useEffect(() => {
    const tab = navigation.getParent<BottomTabNavigationProp<ParamListBase>>();
    if (!unfinished || !tab) return;
    return tab.addListener("tabPress", (event) => {
      const pressed = tab.getState().routes.find(({ key }) => key === event.target);
      if (!pressed || tab.isFocused()) return;
      event.preventDefault();
      tab.jumpTo(pressed.name);
    });
  }, [navigation, unfinished]);
}

function askToDiscard({ title, body, keep, discard }: DiscardTexts, onDiscard: () => void): void {
  showAlert(title, body, [
    { text: keep, style: "cancel" },
    { text: discard, style: "destructive", onPress: onDiscard },
  ]);
}
