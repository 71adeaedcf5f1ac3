import { QueryClient } from "@tanstack/react-query";
import { SILENCE } from "@/session/api/abortable";
import { ApiError } from "@/session/api/ApiError";
import { isRefusal } from "@/session/api/isRefusal";
import { keepFailures } from "./keepFailures";

/** The one cache in which every server record lives that a screen shows. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      staleTime: 2000,
      gcTime: 30 * 60 * 1000,
      retry: asksAgain,
      // A request without a network fails like any other, so that a screen can say so: it never waits in silence.
      networkMode: "always",
      // A phone has no windows to return to. Screens say themselves when they load again, in a browser too.
      refetchOnWindowFocus: false,
    },
    mutations: { networkMode: "always" },
  },
});
keepFailures(queryClient.getQueryCache());

/** Whether a request that has failed so often is worth another try. */
export function asksAgain(failures: number, error: Error): boolean {
  return failures < 2 && !isRefusal(error) && !isSilence(error);
}

/** Nobody should look at a loader while a dead connection is waited for a second time. */
function isSilence(error: unknown): boolean {
  return error instanceof ApiError && error.status === 0 && error.body === SILENCE;
}
