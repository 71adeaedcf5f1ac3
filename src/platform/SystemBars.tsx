import { NavigationBar } from "expo-navigation-bar";
import { StatusBar } from "expo-status-bar";

/** The marks on the phone's own bars, above and below the app: light ones for a dark screen. */
export function SystemBars({ onDark }: { onDark: boolean }) {
  const style = onDark ? "light" : "dark";
  return (
    <>
      <StatusBar style={style} />
      <NavigationBar style={style} />
    </>
  );
}
