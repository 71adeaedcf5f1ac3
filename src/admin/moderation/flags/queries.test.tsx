import { renderHook } from "@testing-library/react-native";
import { feedEntry } from "@/posts/feed/testing/feedEntry";
import type { FeedEntry } from "@/posts/records";
import { FEED_KEY } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import type { Flag } from "../../records";
import { type FlagVerdict, useJudgeFlag } from "./queries";

const mockDecided = jest.fn(async () => ({ data: {} }));
jest.mock("@/session/api/ApiContext", () => ({
  useApi: () => ({ dismissFlag: mockDecided, hideFlagged: mockDecided, deleteFlagged: mockDecided }),
}));
jest.mock("@/session/api/transport", () => ({ newIdempotencyKey: () => "key" }));
afterAll(() => queryClient.clear());

test.each<[FlagVerdict, { id: number; isHidden: boolean }[]]>([
  ["dismissed", [{ id: 3, isHidden: false }]],
  ["post_hidden", [{ id: 3, isHidden: true }]],
  ["post_deleted", []],
])("a verdict shows on the post wherever it stands: %s", async (verdict, shown) => {
  const entry = feedEntry(3);
  queryClient.setQueryData(FEED_KEY, [entry]);
  const flag: Flag = {
    id: 1,
    status: "pending",
    createdAt: "2026-01-01T00:00:00.000Z",
    reason: null,
    isAutomatic: true,
    reportedBy: null,
    reportedRule: null,
    content: { container: { type: "group" }, state: "post", post: entry.post },
    reportedCopy: null,
    reviewedBy: null,
    reviewedAt: null,
    reviewNote: null,
    rule: null,
    can: { dismiss: true, hidePost: true, deletePost: true },
  };
  const { result } = renderHook(() => useJudgeFlag("haven"));
  await result.current(flag, verdict, null, null, "m-1");
  const posts = queryClient.getQueryData<FeedEntry[]>(FEED_KEY)?.map(({ post }) => post) ?? [];
  expect(posts.map(({ id, isHidden }) => ({ id, isHidden }))).toEqual(shown);
});
