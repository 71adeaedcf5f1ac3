import type { BottomTabBarProps } from "expo-router/js-tabs";
import { StackActions } from "expo-router/react-navigation";
import { FIXTURES, STORE_SHOTS } from "@/session/config";
import { useOffline } from "@/session/useAuth";
import { DOCKLESS_SCREENS, hidesDock, stackTabOf, TABS, type TabKey } from "@/shell/paths";
import { useKeyboardUp } from "@/shell/useKeyboardUp";
import { useMe, useShellPaths } from "@/shell/useShell";
import { selectionAsync } from "@/ui/haptics";
import { photoUrl } from "@/ui/mediaUrl";
import { Dock } from "./Dock";

type TabsState = BottomTabBarProps["state"];

const tabKeyOf = (routeName: string): TabKey => stackTabOf(routeName) ?? "beskeder";

/** The tabs' bar: it knows when the dock shows, and what a press does. */
export function DockBar({ state, navigation, insets }: BottomTabBarProps) {
  const me = useMe();
  const keyboardUp = useKeyboardUp();
  const pagePaths = useShellPaths();
  const offline = useOffline();

  if (!me || (FIXTURES && !STORE_SHOTS) || keyboardUp) return null;
  const screen = shownScreen(state);
  if (screen && DOCKLESS_SCREENS.has(screen.name)) return null;
  if (hidesDock(pagePaths.get(screen?.key ?? "") ?? "")) return null;

  const active = tabKeyOf(state.routes[state.index]?.name ?? "");
  const press = (key: TabKey) => {
    selectionAsync().catch(() => {});
    const tab = state.routes.find((route) => tabKeyOf(route.name) === key);
    if (!tab) return;
    const event = navigation.emit({ type: "tabPress", target: tab.key, canPreventDefault: true });
    // The stack that is in sight goes to its first screen by itself.
    if (event.defaultPrevented || key === active) return;
    navigation.navigate(tab.name);
    const stack = tab.state;
    if (stack?.key && (stack.index ?? 0) > 0) {
      navigation.dispatch({ ...StackActions.popToTop(), target: stack.key });
    }
  };

  return (
    <Dock
      tabs={TABS}
      active={active}
      badges={{
        beskeder: me.badges.unreadConversationCount,
        notifikationer: me.badges.unreadNotificationCount,
      }}
      avatarUrl={photoUrl(me.avatar.small)}
      offline={offline}
      bottomInset={insets.bottom}
      onPress={press}
    />
  );
}

/** The screen that shows in the shown tab's stack; a stack that has just been opened has no state yet. */
function shownScreen({ routes, index }: TabsState) {
  const stack = routes[index]?.state;
  return stack?.routes[stack.index ?? 0];
}
