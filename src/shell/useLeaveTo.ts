import { useNavigation, useRoute, useRouter } from "expo-router";
import type { Route } from "./nativeRoutes";

/**
 * Gives the way out of a screen that is done: back to the one below or, when a link had led straight here, to
 * `fallback` in its place. Going back in the tabs' own history would only show another tab, with this screen still open.
 */
export function useLeaveTo(fallback: Route): () => void {
  const navigation = useNavigation();
  const router = useRouter();
  const { key } = useRoute();
  return () => {
    const routes = navigation.getState()?.routes ?? [];
    const place = routes.findIndex((route) => route.key === key);
    if (place > 0) navigation.goBack();
    // Whoever has left already sees another screen, which stays.
    else if (place === 0) router.replace(fallback);
  };
}
