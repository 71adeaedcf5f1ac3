import { useEffect } from "react";
import { Stack, useNavigation } from "expo-router";
import { headerEdges } from "@/platform/headerEdges";
import { headerBack } from "@/ui/headers/HeaderBack";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { HEADER_TITLE } from "@/ui/typography";
import { stackTabOf } from "./paths";
import { StackTabContext } from "./StackTabContext";
import { useShell } from "./useShell";

/** The stack of one tab. All but the messages tab share it; `segment` says which tab this one is for. */
export function TabStack({ segment }: { segment: string }) {
  const tab = stackTabOf(segment) ?? "feed";
  const { registerStack } = useShell();
  const tabs = useNavigation<{ navigate: (route: string) => void }>();
  const colours = useTheme();
  const t = useT(commonMessages);

  useEffect(() => {
    registerStack(tab, () => tabs.navigate(`(${tab})`));
    return () => registerStack(tab, null);
  }, [registerStack, tab, tabs]);

  return (
    <StackTabContext value={tab}>
      <Stack
        initialRouteName={tab}
        screenOptions={({ route }) => ({
          ...headerEdges,
          title: "",
          headerTitleAlign: "center",
          headerBackButtonDisplayMode: "minimal",
          headerBackTitle: t.back,
          headerShadowVisible: false,
          headerStyle: { backgroundColor: colours.ground },
          headerTitleStyle: HEADER_TITLE,
          headerLeft: headerBack,
          animation: hasParam(route.params, "fane") ? "none" : undefined,
        })}
      >
        <Stack.Screen name={tab} options={{ headerShown: false }} />
      </Stack>
    </StackTabContext>
  );
}

/** Tabs of one page are routes of their own: between them nothing slides. */
function hasParam(params: object | undefined, name: string): boolean {
  return params !== undefined && name in params;
}
