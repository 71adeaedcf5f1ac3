import { useNavigation } from "expo-router";
import { CommonActions, StackActions } from "expo-router/react-navigation";
import { useContext } from "react";
import { StackTabContext } from "./StackTabContext";

/**
 * Gives the way out of all that is open in the tab around, back to the tab's first page: for when the screens below
 * show something that is gone.
 */
export function useLeaveStack(): () => void {
  const navigation = useNavigation();
  const tab = useContext(StackTabContext);
  return () => {
    const stack = navigation.getState();
    // A link may have led straight to a screen, with no first page below.
    const action =
      stack?.routes[0]?.name === tab
        ? StackActions.popToTop()
        : CommonActions.reset({ index: 0, routes: [{ name: tab }] });
    navigation.dispatch({ ...action, target: stack?.key });
  };
}
