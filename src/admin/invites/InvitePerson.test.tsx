/*
 * Checks that a failed invitation is reported with the address that it was meant for, although the
 * field holds another one by then. The mocked `invite` stays pending until the test rejects it,
 * which leaves time to type in between.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { ApiError } from "@/session/api/ApiError";
import { queryClient } from "@/session/cache/queryClient";
import { InvitePerson } from "./InvitePerson";

/**
 * Set when the mocked `invite` is called, so it can be used only after the press. Jest lets a
 * hoisted mock factory use outer variables whose names begin with "mock".
 */
let mockRefuse: (error: unknown) => void;
jest.mock("@/session/api/ApiContext", () => ({
  useApi: () => ({
    invite: () => new Promise((_, reject) => (mockRefuse = reject)),
    searchRecipients: async () => ({ data: [] }),
  }),
}));

// The client is shared by the module, so its cache would outlive the test.
afterAll(() => queryClient.clear());

test("who writes the next address hears which one wasn't invited", async () => {
  render(
    <QueryClientProvider client={queryClient}>
      <InvitePerson slug="haven" />
    </QueryClientProvider>,
  );
  const field = screen.getByLabelText("Navn eller e-mailadresse");
  fireEvent.changeText(field, "per@kavro.example");
  fireEvent.press(screen.getByRole("button", { name: "Send invitation til per@kavro.example" }));
  fireEvent.changeText(field, "bo@kavro.example");
  await act(async () => mockRefuse(new ApiError(422, null)));
  expect(screen.getByRole("alert")).toHaveTextContent(/^per@kavro\.example: /);
});
