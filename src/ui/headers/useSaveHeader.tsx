import { useNavigation } from "expo-router";
import { useLayoutEffect } from "react";
import { useLatest } from "@/ui/useLatest";
import { SaveButton } from "./SaveButton";
import { useLeaveGuard, type LeaveGuardOptions } from "./useLeaveGuard";
import { useTitleBesideButton } from "./useTitleBesideButton";

export interface SaveHeaderOptions extends LeaveGuardOptions {
  valid?: boolean;
  /** Null leaves the header without a button; changes are still guarded. */
  onSave: (() => void) | null;
  label?: string;
  /** The button also works when nothing has changed, because it starts the form over. */
  pressableClean?: boolean;
}

/** Puts a form's save button in its native header, and lets nobody leave the form by accident. */
export function useSaveHeader({
  valid = true,
  onSave,
  label,
  pressableClean = false,
  ...guard
}: SaveHeaderOptions) {
  const { dirty, saving } = guard;
  const navigation = useNavigation();
  const hasButton = onSave !== null;
  const enabled = (dirty || pressableClean) && valid && !saving;
  // New options redraw the navigator, so typing, which makes a new `onSave` at each letter, mustn't set them.
  const save = useLatest(() => onSave?.());
  useLayoutEffect(() => {
    const button = () => <SaveButton label={label} saving={saving} disabled={!enabled} onPress={save} />;
    navigation.setOptions({ headerRight: hasButton ? button : undefined });
  }, [navigation, hasButton, label, saving, enabled, save]);
  const headerTitle = useTitleBesideButton();
  useLayoutEffect(() => {
    if (hasButton) navigation.setOptions({ headerTitle });
  }, [navigation, hasButton, headerTitle]);

  return useLeaveGuard(guard);
}
