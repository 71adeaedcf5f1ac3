import { NavigationContext } from "expo-router/react-navigation";
import { use } from "react";
import { KeptShown } from "./tabs/KeptPages";
import { useLatest } from "./useLatest";
import { useStillShown } from "./useStillShown";

/**
 * Tells, when a request has ended, whether the user still has the screen or sheet before them that sent it: it may also
 * lie below another screen, or in a tab that isn't shown.
 */
export function useStillInSight(): () => boolean {
  const navigation = use(NavigationContext);
  const inShownPage = use(KeptShown) !== false;
  const isShown = useStillShown();
  return useLatest(() => isShown() && inShownPage && navigation?.isFocused() !== false);
}
