/*
 * Renders useChatTab over the shared query client, with the chat's place put in the cache
 * beforehand, and then takes the membership away. The path must go although the cached chat stays.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { renderHook } from "@testing-library/react-native";
import type { ReactNode } from "react";
import { createDemo } from "@/demo/createDemo";
import { createApi } from "@/session/api/createApi";
import { groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import type { Group } from "../records";
import { useChatTab } from "./useChatTab";

// Every api method gives a promise that never settles, so no answer can replace the data that the
// test puts in the cache.
jest.mock("@/session/api/ApiContext", () => ({
  useApi: () => new Proxy({}, { get: () => () => new Promise(() => {}) }),
}));
jest.mock("@/session/api/transport", () => ({ newIdempotencyKey: () => "key" }));
afterAll(() => queryClient.clear());

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

test("a group's chat is there for its members, and no longer for those who were removed", async () => {
  const group = (await createApi(createDemo({ storeShots: false }).transport).group("faelleshaven")).data;
  // The key has to be the one useGroupChat reads, built from the same slug that the hook gets as
  // its routeRef.
  queryClient.setQueryData(groupKey(group.slug, "chat"), { conversationId: 5, can: { create: false } });
  const { result, rerender } = renderHook((record: Group) => useChatTab(record, group.slug), {
    wrapper,
    initialProps: group,
  });
  expect(result.current?.path).toBe("/beskeder/5");
  rerender({ ...group, viewerMembership: null });
  expect(result.current).toBeNull();
});
