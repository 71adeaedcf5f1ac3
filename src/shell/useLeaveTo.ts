import { useNavigation, useRoute, useRouter } from "expo-router";
import { StackActions } from "expo-router/react-navigation";
import type { Route } from "./nativeRoutes";
import { useFirstPage } from "./useFirstPage";

/**
 * Gives the way out of a screen that is done, wherever it lies by then: what the user has opened above it, or in another
 * tab, stays. Below it is the screen before or, when a link had led straight here, `fallback` in its place. Going back
 * in the tabs' own history would only show another tab, with this screen still open.
 */
export function useLeaveTo(fallback: Route): () => void {
  const navigation = useNavigation();
  const router = useRouter();
  const firstPage = useFirstPage();
  const { key } = useRoute();
  return () => {
    const stack = navigation.getState();
    const place = stack?.routes.findIndex((route) => route.key === key) ?? -1;
    const here = { source: key, target: stack?.key };
    if (place > 0) navigation.dispatch({ ...StackActions.pop(), ...here });
    else if (place === 0 && navigation.isFocused()) router.replace(fallback);
    // The router would bring the user here for it.
    else if (place === 0) navigation.dispatch({ ...StackActions.replace(firstPage), ...here });
  };
}
