/*
 * Draws the navigation stack and, beside it, the feedback bulb. Screens have neither header nor
 * animation unless their own options say otherwise, and guardedScreen lays out each one. The two
 * routes named here are listed just to override those defaults.
 */
import { Stack } from "expo-router";
import { FeedbackBulb } from "@/ui/bulb/FeedbackBulb";
import { STACK_HEADER } from "@/ui/headers/stackHeader";
import { guardedScreen } from "@/ui/panels/guardedScreen";

/** The stack that holds every route: the tabs, and above them the post composer and the feedback form. */
export function RootStack() {
  // The bulb is a sibling of the Stack and no part of a route, so it stays mounted while routes
  // change.
  return (
    <>
      <Stack
        initialRouteName="index"
        screenOptions={{ headerShown: false, animation: "none" }}
        screenLayout={guardedScreen}
      >
        <Stack.Screen
          name="skriv"
          options={{
            ...STACK_HEADER,
            presentation: "modal",
            animation: "default",
            headerShown: true,
          }}
        />
        <Stack.Screen
          name="feedback"
          options={{
            presentation: "transparentModal",
            animation: "fade",
            contentStyle: { backgroundColor: "transparent" },
          }}
        />
      </Stack>
      <FeedbackBulb />
    </>
  );
}
