import { useRouter } from "expo-router";
import { useContext } from "react";
import { stackHref } from "./paths";
import { StackTabContext } from "./StackTabContext";

/** Opens a settings page of the app, such as "/indstillinger/stille-timer", on the stack of the tab around. */
export function useSettingsPush(): (path: string) => void {
  const router = useRouter();
  const tab = useContext(StackTabContext);
  return (path) => router.push(stackHref(tab, path));
}
