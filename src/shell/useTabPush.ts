import { useNavigation, useRouter } from "expo-router";
import { useContext } from "react";
import { stackHref } from "./paths";
import { StackTabContext } from "./StackTabContext";

/**
 * Opens a screen of the app, such as "/indstillinger/stille-timer", on the stack of the tab around. It doesn't ask which
 * screen a path has, as the shell's `openPath` does.
 */
export function useTabPush(): (route: string) => void {
  const router = useRouter();
  const tab = useContext(StackTabContext);
  const navigation = useNavigation();
  return (route) => {
    // The second tap of a double tap can still reach the screen that is being covered.
    if (navigation.isFocused()) router.push(stackHref(tab, route));
  };
}
