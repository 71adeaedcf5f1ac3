import { useEffect } from "react";
import { Stack, useNavigation } from "expo-router";
import { STACK_HEADER } from "@/ui/headers/stackHeader";
import { guardedScreen } from "@/ui/panels/guardedScreen";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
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
        screenLayout={guardedScreen}
        screenOptions={({ route }) => ({
          ...STACK_HEADER,
          headerBackButtonDisplayMode: "minimal",
          headerBackTitle: t.back,
          headerStyle: { backgroundColor: colours.ground },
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
