import { Stack } from "expo-router";
import { headerEdges } from "@/platform/headerEdges";
import { headerBack } from "@/ui/headers/HeaderBack";
import { InMessagesContext } from "@/shell/StackTabContext";
import { HEADER_TITLE } from "@/ui/typography";

/** The messages tab's own stack; profiles and posts opened from a conversation stay in it. */
export function BeskederLayout() {
  return (
    <InMessagesContext value>
      <Stack
        screenOptions={{
          ...headerEdges,
          title: "",
          headerTitleAlign: "center",
          headerTitleStyle: HEADER_TITLE,
          headerShadowVisible: false,
          headerLeft: headerBack,
        }}
      >
        <Stack.Screen name="index" options={{ headerShown: false }} />
        <Stack.Screen name="tilfoej" options={{ presentation: "modal" }} />
      </Stack>
    </InMessagesContext>
  );
}
