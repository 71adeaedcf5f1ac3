/*
 * Drives useConversation under fake timers against a test server whose requests are answered by
 * hand. A 500 is tried again and then polled until the record comes, while a 404 ends the asking.
 * Each step answers the latest request, so time must pass first for that request to be made.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { act, renderHook } from "@testing-library/react-native";
import type { ReactNode } from "react";
import { ApiContext } from "@/session/api/ApiContext";
import { queryClient } from "@/session/cache/queryClient";
import { useConversation } from "./queries";
import { createTestServer } from "./testing/testServer";

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

test("a conversation that couldn't come is asked for again, unless it was refused for good", async () => {
  const server = createTestServer();
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={queryClient}>
      <ApiContext value={server.api}>{children}</ApiContext>
    </QueryClientProvider>
  );
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  const { result, rerender } = renderHook((id: number) => useConversation(id), { wrapper, initialProps: 7 });
  // The query's error stays null while it retries, so it is checked only after the third refusal;
  // four seconds cover the pause between tries.
  for (let tries = 0; tries < 3; tries++) {
    await act(() => server.last().refuse(500));
    await pass(4000);
  }
  expect(result.current.error).not.toBeNull();
  // One polling interval, after which the request answered below is out.
  await pass(5000);
  await act(() => server.last().answer({ id: 7 }));
  await pass(0);
  expect(result.current.data?.id).toBe(7);

  rerender(8);
  await act(() => server.last().refuse(404));
  const { length } = server.asked;
  // Twelve polling intervals, none of which may bring a request.
  await pass(60_000);
  expect(server.asked).toHaveLength(length);
});
