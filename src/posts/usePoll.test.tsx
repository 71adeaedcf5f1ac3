/*
 * Checks that a poll's answer replaces the old poll as a whole, both in what the hook returns and
 * in the cached post.
 */
import { act, renderHook } from "@testing-library/react-native";
import { makeWhole } from "@/session/api/wholeRecords";
import { queryClient } from "@/session/cache/queryClient";
import type { Poll } from "./records";
import { usePoll } from "./usePoll";

const shown: Poll = {
  id: 7,
  name: "Hvornår?",
  type: "regular",
  status: "open",
  closeAt: null,
  results: "on_vote",
  chartType: "bar",
  votersVisible: false,
  min: null,
  max: null,
  voterCount: 3,
  options: [{ digest: "a", html: "a", voteCount: 3 }],
  myVotes: ["a"],
  can: { vote: true },
};
const mockUnvote = jest.fn();
// Jest hoists this call above the imports, and lets the factory use an outer variable only if its
// name begins with "mock".
jest.mock("@/session/api/ApiContext", () => ({ useApi: () => ({ unvote: mockUnvote }) }));
afterAll(() => queryClient.clear());

test("numbers that the server leaves out of its answer don't stay on screen", async () => {
  queryClient.setQueryData(["post", "detail", 1], { polls: [shown] });
  const { voterCount: _withheld, ...answer } = { ...shown, myVotes: [] };
  // Changes the object in place, as its result isn't used. The null expected below comes from
  // here, since the hook shows the answer as it is.
  makeWhole(answer);
  mockUnvote.mockResolvedValue({ data: answer });
  const { result } = renderHook(() => usePoll(1, shown));
  await act(() => result.current.unvote());
  expect(result.current.poll.voterCount).toBeNull();
  expect(queryClient.getQueryData(["post", "detail", 1])).toMatchObject({
    polls: [{ myVotes: [], voterCount: null }],
  });
});
