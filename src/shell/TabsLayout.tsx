import { Tabs, type BottomTabBarProps } from "expo-router/js-tabs";
import { DockBar } from "./DockBar";

const dockBar = (props: BottomTabBarProps) => <DockBar {...props} />;

/** The six tabs. Each is built when it is first shown, and keeps its own stack of screens from then on. */
export function TabsLayout() {
  return (
    <Tabs tabBar={dockBar} screenOptions={{ headerShown: false, lazy: true }}>
      <Tabs.Screen name="(feed)" />
      <Tabs.Screen name="(grupper)" />
      <Tabs.Screen name="(begivenheder)" />
      <Tabs.Screen name="beskeder" />
      <Tabs.Screen name="(notifikationer)" />
      <Tabs.Screen name="(profil)" />
    </Tabs>
  );
}
