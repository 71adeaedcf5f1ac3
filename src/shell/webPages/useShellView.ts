import { useContext, type RefObject } from "react";
import { useNavigation, useRoute } from "expo-router";
import { StackActions } from "expo-router/react-navigation";
import { InMessagesContext, StackTabContext } from "@/shell/StackTabContext";
import type { ShellView, WebViewHandle } from "@/shell/useShell";

/** Describes the screen to the shell, as the sender of what its page says. To be called when the page has spoken. */
export function useShellView(start: string, view: RefObject<WebViewHandle | null>): () => ShellView {
  const stackTab = useContext(StackTabContext);
  const tab = useContext(InMessagesContext) ? undefined : stackTab;
  const { key } = useRoute();
  const navigation = useNavigation();
  return () => {
    const stack = navigation.getState();
    const isRoot = stack?.routes[0]?.key === key;
    const pop = () => navigation.dispatch({ ...StackActions.pop(), source: key, target: stack?.key });
    const inSight = navigation.isFocused();
    return { id: key, tab, start, view: view.current, inSight, pop: isRoot ? undefined : pop };
  };
}
