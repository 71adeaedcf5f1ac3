import { NavigationBar } from "expo-navigation-bar";
import { StatusBar } from "expo-status-bar";

interface SystemBarsProps {
  onDark: boolean;
  /** Takes the upper bar away for as long as this is drawn. */
  withoutStatus?: true;
}

/** The marks on the phone's own bars, above and below the app: light ones for a dark screen. */
export function SystemBars({ onDark, withoutStatus }: SystemBarsProps) {
  const style = onDark ? "light" : "dark";
  return (
    <>
      <StatusBar style={style} hidden={withoutStatus} />
      <NavigationBar style={style} />
    </>
  );
}
