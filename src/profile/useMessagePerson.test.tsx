/*
 * Checks where a press on "message this person" leads, with the API, the shell and the alert
 * replaced by mocks. The hook runs with reading disabled, as in a list, so an answer comes either
 * from the shared query cache or from a call made by go. The real queryClient is used, because the
 * hook reads it directly as well as through the provider.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { act, renderHook } from "@testing-library/react-native";
import type { ReactNode } from "react";
import { messagingWithKey } from "@/messages/keys";
import { queryClient } from "@/session/cache/queryClient";
import type { MessagingCheck } from "./records";
import { useMessagePerson } from "./useMessagePerson";

/**
 * The mock prefix lets the jest.mock factories below refer to these, although Jest moves those
 * calls to the top.
 */
const mockApi = { messaging: jest.fn() };
const mockOpenPath = jest.fn();
const mockAlert = jest.fn();
jest.mock("@/session/api/ApiContext", () => ({ useApi: () => mockApi }));
jest.mock("@/shell/useShell", () => ({ useShell: () => ({ openPath: mockOpenPath }) }));
jest.mock("@/platform/alert", () => ({ showAlert: (title: string) => mockAlert(title) }));

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);
/**
 * Starts from a refusal with no conversation, so each case names only the facts that matter to it.
 */
const check = (facts: Partial<MessagingCheck>): MessagingCheck => ({
  canMessage: false,
  reason: null,
  conversationId: null,
  ...facts,
});
const open = () => renderHook(() => useMessagePerson(7, false), { wrapper });
const inList = () => open().result;

// The cache outlives a single test; an answer left for person 7 would spare the next test its API
// call.
afterEach(() => queryClient.clear());

// An existing conversation wins over canMessage. One that was left leads to the page for a new
// message, with the person's id 7 and not the conversation's 9. With none of the three, an alert
// is shown instead.
test.each([
  [{ canMessage: true, conversationId: 12 }, "/beskeder/12"],
  [{ canMessage: true }, "/beskeder/ny?til-id=7"],
  [{ leftConversationId: 9 }, "/beskeder/ny?til-id=7"],
  [{}, null],
])("%j leads to %s", async (facts, path) => {
  mockApi.messaging.mockResolvedValue({ data: check(facts) });
  const person = inList();
  await act(() => person.current.go());
  expect(mockOpenPath.mock.calls).toEqual(path === null ? [] : [[path]]);
  expect(mockAlert).toHaveBeenCalledTimes(path === null ? 1 : 0);
});

test("in a list, nothing is asked before the first press, and two quick presses ask once", async () => {
  mockApi.messaging.mockResolvedValue({ data: check({ conversationId: 12, isRequest: true }) });
  const person = inList();
  expect(mockApi.messaging).not.toHaveBeenCalled();
  // Both presses come before a render, so the busy state couldn't stop the second; the hook's ref
  // does.
  await act(() => Promise.all([person.current.go(), person.current.go()]));
  expect(mockApi.messaging).toHaveBeenCalledTimes(1);
  // The answer said isRequest, but go doesn't put it in the cache, so the hook still reports
  // false.
  expect(person.current).toMatchObject({ busy: false, isRequest: false });
});

test("who has gone on before the answer stays where they are", async () => {
  let answer = (_check: object) => {};
  mockApi.messaging.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const { result, unmount } = open();
  let ended = Promise.resolve();
  // The promise is kept rather than returned, so that act doesn't wait for an answer that comes
  // only after the unmount.
  act(() => void (ended = result.current.go()));
  unmount();
  answer({ data: check({ conversationId: 12 }) });
  await ended;
  expect(mockOpenPath).not.toHaveBeenCalled();
});

test("what is known is used until conversations have changed; a failure is told", async () => {
  queryClient.setQueryData(messagingWithKey([7]), check({ conversationId: 12 }));
  const person = inList();
  await act(() => person.current.go());
  expect(mockOpenPath).toHaveBeenCalledWith("/beskeder/12");

  // Marks the entry as outdated but leaves its data; go must then ask the API instead of using
  // conversation 12.
  await act(() => queryClient.invalidateQueries({ queryKey: messagingWithKey([7]) }));
  mockApi.messaging.mockRejectedValue(new Error("offline"));
  await act(() => person.current.go());
  // Still the one call from the first press.
  expect(mockOpenPath).toHaveBeenCalledTimes(1);
  expect(mockAlert).toHaveBeenCalledWith("Samtalen kunne ikke åbnes. Prøv igen.");
});
