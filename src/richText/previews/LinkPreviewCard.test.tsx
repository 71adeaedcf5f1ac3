/*
 * Renders the card with the real query cache and a mocked API, so that fetching, describing and
 * pressing are tested together.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { ApiError } from "@/session/api/ApiError";
import { queryClient } from "@/session/cache/queryClient";
import { LinkPreviewCard } from "./LinkPreviewCard";

/**
 * Jest lifts the mock above the imports and lets its factory name outside variables that begin
 * with "mock". The variable is read when useApi is called, by which time it is set.
 */
const mockAsk = jest.fn();
jest.mock("@/session/api/ApiContext", () => ({ useApi: () => ({ linkPreview: mockAsk }) }));

const onOpenPath = jest.fn();

async function show(url: string) {
  render(
    <QueryClientProvider client={queryClient}>
      <LinkPreviewCard url={url} onOpenPath={onOpenPath} />
    </QueryClientProvider>,
  );
  // The cache tells its readers a moment after an answer.
  await act(() => new Promise((told) => setTimeout(told)));
}

test("a card leads to its page, also when its picture is broken", async () => {
  const data = {
    kind: "event",
    id: 3,
    title: "Fest",
    startsAt: "2026-09-05T17:00:00Z",
    imageUrl: "/fest.jpg",
  };
  mockAsk.mockResolvedValue({ data, meta: {} });
  await show("https://a.dk");
  await screen.findByRole("link");
  // The picture has no role or text to find it by, so its contentFit serves as the mark.
  const picture = screen.UNSAFE_getByProps({ contentFit: "cover" });
  fireEvent(picture, "error", { error: "gone" });
  expect(screen.UNSAFE_queryByProps({ contentFit: "cover" })).toBeNull();
  fireEvent.press(screen.getByRole("link", { name: "Fest. Begivenhed · 5. sep., 19.00" }));
  expect(onOpenPath).toHaveBeenCalledWith("/begivenheder/3");
});

// Both renders share one queryClient, so the second can use the failure that the first left there.
test("a link without a preview has no card, and isn't asked about again", async () => {
  mockAsk.mockRejectedValue(new ApiError(422, null));
  await show("https://b.dk");
  await show("https://b.dk");
  expect(screen.queryByRole("link")).toBeNull();
  expect(mockAsk).toHaveBeenCalledTimes(1);
});
