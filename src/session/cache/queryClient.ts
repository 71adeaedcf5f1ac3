import { QueryClient } from "@tanstack/react-query";
import { isSignedOut } from "@/session/isSignedOut";

/** The one cache in which every server record lives that a screen shows. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      staleTime: 2000,
      gcTime: 30 * 60 * 1000,
      retry: (failures, error) => failures < 2 && !isSignedOut(error),
      // A request without a network fails like any other, so that a screen can say so: it never waits in silence.
      networkMode: "always",
      // A phone has no windows to return to. Screens say themselves when they load again, in a browser too.
      refetchOnWindowFocus: false,
    },
    mutations: { networkMode: "always" },
  },
});
