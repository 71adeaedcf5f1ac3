import { useNavigation, useRoute } from "expo-router";
import { StackActions } from "expo-router/react-navigation";
import { useFirstPage } from "./useFirstPage";

/**
 * Gives the way out of a screen and all below it, back to the tab's first page: for when the screens below show
 * something that is gone. What the user has opened above it stays.
 */
export function useLeaveStack(): () => void {
  const navigation = useNavigation();
  const firstPage = useFirstPage();
  const { key } = useRoute();
  return () => {
    const { key: target, routes = [] } = navigation.getState() ?? {};
    const [first] = routes;
    const place = routes.findIndex((route) => route.key === key);
    // A link may have led straight to a screen, with no first page below.
    if (first && first.name !== firstPage) {
      navigation.dispatch({ ...StackActions.replace(firstPage), source: first.key, target });
    }
    if (place > 0) navigation.dispatch({ ...StackActions.pop(place), source: key, target });
  };
}
