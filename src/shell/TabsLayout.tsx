import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useIsFocused, useNavigation, useRoute } from "expo-router";
import { Tabs, type BottomTabBarProps } from "expo-router/js-tabs";
import { CommonActions } from "expo-router/react-navigation";
import { outOfReach } from "@/platform/spoken/outOfReach";
import { DrawingGuard } from "@/ui/panels/DrawingGuard";
import { DockBar } from "./dock/DockBar";

const dockBar = (props: BottomTabBarProps) => <DockBar {...props} />;
// The navigator calls it as a function, not as a component: it can't use hooks itself.
const inTab = ({ children }: { children: ReactNode }) => <Tab>{children}</Tab>;

/** The six tabs. Each is built when it is first shown, and keeps its own stack of screens from then on. */
export function TabsLayout() {
  return (
    <Tabs tabBar={dockBar} screenOptions={{ headerShown: false, lazy: true }} screenLayout={inTab}>
      <Tabs.Screen name="(feed)" />
      <Tabs.Screen name="(grupper)" />
      <Tabs.Screen name="(begivenheder)" />
      <Tabs.Screen name="beskeder" />
      <Tabs.Screen name="(notifikationer)" />
      <Tabs.Screen name="(profil)" />
    </Tabs>
  );
}

/** The tabs that don't show lie behind the one that does, where the keyboard would still find them. */
function Tab({ children }: { children: ReactNode }) {
  const navigation = useNavigation();
  const { key, name } = useRoute();
  const startAnew = () => {
    const tabs = navigation.getState();
    if (!tabs) return;
    // Without its state, a tab's stack begins with its first screen.
    const routes = tabs.routes.map((route) => (route.key === key ? { key, name } : route));
    navigation.dispatch(CommonActions.reset({ ...tabs, routes }));
  };
  return (
    <View {...outOfReach(!useIsFocused())} style={styles.fill}>
      <DrawingGuard onLeave={startAnew}>{children}</DrawingGuard>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
