import { Stack } from "expo-router";
import { headerEdges } from "@/platform/headerEdges";
import { FeedbackBulb } from "@/ui/bulb/FeedbackBulb";
import { headerBack } from "@/ui/headers/HeaderBack";
import { HEADER_TITLE } from "@/ui/typography";

/** The stack that holds every route: the tabs, and above them the post composer and the feedback form. */
export function RootStack() {
  return (
    <>
      <Stack initialRouteName="index" screenOptions={{ headerShown: false, animation: "none" }}>
        <Stack.Screen
          name="skriv"
          options={{
            presentation: "modal",
            animation: "default",
            headerShown: true,
            // Otherwise the route's own name shows until the screen has a title.
            title: "",
            headerLeft: headerBack,
            headerShadowVisible: false,
            headerTitleStyle: HEADER_TITLE,
            headerTitleAlign: "center",
            ...headerEdges,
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
