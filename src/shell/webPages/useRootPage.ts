import { useCallback, useEffect, type RefObject } from "react";
import { useFocusEffect, useNavigation, useRoute } from "expo-router";
import type { BottomTabNavigationProp } from "expo-router/js-tabs";
import type { ParamListBase } from "expo-router/react-navigation";
import { onBackKey } from "@/platform/backKey";
import type { WebViewHandle } from "@/shell/useShell";

/**
 * A server page that is the root of a tab has no screen beneath it to go back to: the back key leads through the
 * page's own history, and a press on the tab brings the page back to its start.
 */
export function useRootPage(path: string, view: RefObject<WebViewHandle | null>): void {
  const navigation = useNavigation();
  const { key } = useRoute();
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
      if (navigation.isFocused()) view.current?.replace(path);
    });
  }, [navigation, isRoot, path, view]);
}
