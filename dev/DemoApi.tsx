import { QueryClientProvider } from "@tanstack/react-query";
import { useState, type ReactNode } from "react";
import { createDemo } from "@/demo/createDemo";
import { inlinePictures } from "@/demo/pictures/addresses";
import { ApiContext } from "@/session/api/ApiContext";
import { createApi } from "@/session/api/createApi";
import type { ApiRequest } from "@/session/api/records";
import { queryClient } from "@/session/cache/queryClient";
import { ToastProvider } from "@/ui/toast";

/** Sample pictures, which travel inside their addresses. */
export const picture = inlinePictures();

interface DemoApiProps {
  /** Data of the page's own, for requests that the sample community can't answer; undefined leaves them to it. */
  answer?: (request: ApiRequest) => unknown;
  children: ReactNode;
}

/** Gives a page's content the sample community to ask, and toasts. */
export function DemoApi({ answer, children }: DemoApiProps) {
  const [api] = useState(() => {
    const { transport } = createDemo({ storeShots: false, picture });
    return createApi({
      ...transport,
      request: async (request) => {
        const data = answer?.(request);
        return data === undefined ? transport.request(request) : { status: 200, body: { data, meta: {} } };
      },
    });
  });
  return (
    <QueryClientProvider client={queryClient}>
      <ApiContext value={api}>
        <ToastProvider>{children}</ToastProvider>
      </ApiContext>
    </QueryClientProvider>
  );
}
