import { useFocusEffect } from "expo-router";
import { useCallback, useEffect, useRef, useState } from "react";
import { onForeground } from "@/platform/appState";
import { askPushPermission, readPushPermission } from "@/platform/push";
import { useAuthMaybe } from "@/session/useAuth";
import { useLatest } from "@/ui/useLatest";

interface PushView {
  granted: boolean;
  canAskAgain: boolean;
  /** The user has allowed it since the page was opened. */
  justGranted: boolean;
}

/**
 * Whether the phone lets the app notify the user; null while that isn't known. The user may change it outside the app, so
 * it is read with every return. Once it is allowed, the phone is registered for push.
 */
export function usePushPermission() {
  const registerPush = useAuthMaybe()?.registerPush;
  const [view, setView] = useState<PushView | null>(null);
  const last = useRef<boolean | null>(null);

  const read = useLatest(async () => {
    const permission = await readPushPermission().catch(() => null);
    if (!permission) return setView(null);
    const { granted, canAskAgain } = permission;
    const now = granted && last.current === false;
    last.current = granted;
    setView((before) => ({
      granted,
      canAskAgain,
      justGranted: now || (granted && before?.justGranted === true),
    }));
    if (now) registerPush?.();
  });
  useFocusEffect(useCallback(() => void read(), [read]));
  useEffect(() => onForeground((foreground) => foreground && void read()), [read]);

  const ask = async () => {
    await askPushPermission().catch(() => null);
    await read();
  };
  return { view, ask };
}
