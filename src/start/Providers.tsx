import { useEffect, useState, type ReactNode } from "react";
import { QueryClientProvider } from "@tanstack/react-query";
import { DarkTheme, DefaultTheme, ThemeProvider } from "expo-router";
import { useColourScheme } from "@/platform/colourScheme";
import { ApiContext } from "@/session/api/ApiContext";
import { createApi } from "@/session/api/createApi";
import type { Transport } from "@/session/api/records";
import { createRequests } from "@/session/api/requests";
import { withSecondTry } from "@/session/api/secondTry";
import { queryClient } from "@/session/cache/queryClient";
import { persistQueryCache, restoreQueryCache } from "@/session/cache/snapshot";
import { useLook } from "@/ui/look";
import { ActionSheetProvider } from "@/ui/sheets/ActionSheetProvider";
import { useTheme } from "@/ui/theme";
import { ToastProvider } from "@/ui/toast";
import { interFamily } from "@/ui/typography";

interface Props {
  transport: Transport;
  /** Whose server state is restored and kept; null keeps none. */
  userId: number | null;
  children: ReactNode;
}

/** What every screen reaches for: the server, its cached state, the colours of navigation, toasts and menus. */
export function Providers({ transport, userId, children }: Props) {
  // While drawing, so that the last known state is there before any screen inside reads it. It acts once per user.
  restoreQueryCache(userId);
  useEffect(() => persistQueryCache(userId), [userId]);
  const [api] = useState(() => createApi(transport, withSecondTry(createRequests(transport))));

  return (
    <QueryClientProvider client={queryClient}>
      <ApiContext value={api}>
        <ThemeProvider value={useNavigationTheme()}>
          <ToastProvider>
            <ActionSheetProvider>{children}</ActionSheetProvider>
          </ToastProvider>
        </ThemeProvider>
      </ApiContext>
    </QueryClientProvider>
  );
}

function useNavigationTheme() {
  const colours = useTheme();
  const { bold } = useLook();
  const base = useColourScheme() === "dark" ? DarkTheme : DefaultTheme;
  const face = (weight: "400" | "500" | "600" | "700") => ({
    fontFamily: interFamily(weight, bold),
    fontWeight: "normal" as const,
  });
  return {
    ...base,
    colors: {
      ...base.colors,
      primary: colours.primary,
      background: colours.ground,
      card: colours.bg,
      text: colours.text,
      border: colours.border,
    },
    fonts: { regular: face("400"), medium: face("500"), bold: face("600"), heavy: face("700") },
  };
}
