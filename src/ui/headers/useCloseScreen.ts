import { useNavigation, useRoute } from "expo-router";
import { StackActions } from "expo-router/react-navigation";

/**
 * Gives the way out of a screen that is done, wherever it lies by then. With nothing below it, as after a reload in a
 * browser, the screen that it belongs to takes its place: one step back would show another tab, or nothing new at all.
 */
export function useCloseScreen(): () => void {
  const navigation = useNavigation();
  const { key, name, params = {} } = useRoute();
  return () => {
    const { key: target, routes = [], routeNames = [] } = navigation.getState() ?? {};
    const place = routes.findIndex((route) => route.key === key);
    const here = { source: key, target };
    if (place > 0) navigation.dispatch({ ...StackActions.pop(), ...here });
    if (place !== 0) return;
    const above = screenAbove(name, routeNames);
    const itsParams = Object.entries(params).filter(([param]) => above.includes(`[${param}]`));
    navigation.dispatch({ ...StackActions.replace(above, Object.fromEntries(itsParams)), ...here });
  };
}

/** By the routes' names: "regler" of "regler-rediger", else the first page of the folder around, or of the stack. */
function screenAbove(name: string, routeNames: readonly string[]): string {
  const above = name.replace(/(?:^|[/-])[^/-]*$/, "");
  if (above === "") return routeNames[0] ?? name;
  const found = routeNames.find((other) => other === above || other === `${above}/index`);
  return found ?? screenAbove(above, routeNames);
}
