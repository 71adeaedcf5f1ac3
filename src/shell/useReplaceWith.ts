import { useNavigation, useRoute } from "expo-router";
import { StackActions } from "expo-router/react-navigation";

/**
 * Puts another screen in this one's place, such as what a form has made in place of the form: also when the user has
 * gone to another tab or opened something above it. `name` is the router's, such as "begivenheder/[id]/index".
 */
export function useReplaceWith(): (name: string, params: Record<string, string>) => void {
  const navigation = useNavigation();
  const { key } = useRoute();
  return (name, params) => {
    const stack = navigation.getState();
    // Whoever has left already sees another screen, which stays.
    if (!stack?.routes.some((route) => route.key === key)) return;
    navigation.dispatch({ ...StackActions.replace(name, params), source: key, target: stack.key });
  };
}
