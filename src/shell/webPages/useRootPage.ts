import { useCallback, useEffect, type RefObject } from "react";
import { useFocusEffect, useNavigation, useRoute } from "expo-router";
import type { BottomTabNavigationProp } from "expo-router/js-tabs";
import type { NavigationProp, ParamListBase } from "expo-router/react-navigation";
import { onBackKey } from "@/platform/backKey";
import { TABS } from "@/shell/paths";
import type { WebViewHandle } from "@/shell/useShell";

/**
 * A server page that is the root of a tab has no screen beneath it to go back to: the back key leads through the
 * page's own history, and a press on the tab brings the page back to its start.
 */
export function useRootPage(path: string, view: RefObject<WebViewHandle | null>): void {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const { key, name, params } = useRoute();
  const isRoot = navigation.getState()?.routes[0]?.key === key;

  useFocusEffect(
    useCallback(
      () => (isRoot ? onBackKey(() => view.current?.goBack() ?? false) : undefined),
      [isRoot, view],
    ),
  );
  useEffect(() => {
    if (!isRoot) return;
    const tabs = navigation.getParent<BottomTabNavigationProp<ParamListBase>>();
    return tabs?.addListener("tabPress", () => {
      if (!navigation.isFocused()) return;
      // What a link asked of the tab's own page holds no longer. Any other page is named by its parameters.
      const isOwnPage = TABS.some((tab) => tab.key === name);
      const asked = Object.entries(params ?? {}).filter(([, value]) => isOwnPage && value !== undefined);
      const nothing = Object.fromEntries(asked.map(([param]) => [param, undefined]));
      if (asked.length > 0) navigation.setParams(nothing);
      else view.current?.replace(path);
    });
  }, [navigation, isRoot, name, params, path, view]);
}
