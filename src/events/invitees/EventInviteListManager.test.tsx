/*
 * Renders the manager against a mocked API and the app's own query client, and checks when the box
 * takes over a newly read list. The small parent component holds the typed text, as the event form
 * would.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { useState } from "react";
import { queryClient } from "@/session/cache/queryClient";
import { EventInviteListManager } from "./EventInviteListManager";

/**
 * Jest lifts jest.mock above the other code and lets its factory name outer variables only if they
 * begin with "mock".
 */
const mockRead = jest.fn();
jest.mock("@/session/api/ApiContext", () => ({ useApi: () => ({ eventInvitees: mockRead }) }));

/** Reads the list anew, with these people on it. */
async function readAgain(...emails: string[]) {
  const invitees = emails.map((email) => ({ email, status: "not_responded" }));
  const counts = { total: emails.length, attending: 0, declined: 0, notResponded: emails.length };
  mockRead.mockResolvedValue({ data: { invitees, counts }, meta: {} });
  // The refetch and the renders it causes have to end inside act, or the expectations could run
  // against the old screen.
  await act(async () => {
    await queryClient.refetchQueries();
    // The cache tells its readers a moment after an answer.
    await new Promise((told) => setTimeout(told));
  });
}

function Manager() {
  // setTyped takes just the first argument of onType, so known stays empty throughout.
  const [typed, setTyped] = useState<string | null>(null);
  return <EventInviteListManager eventId={5} typed={typed} known={[]} onType={setTyped} />;
}

test("the box follows the saved list until somebody types in it", async () => {
  render(
    <QueryClientProvider client={queryClient}>
      <Manager />
    </QueryClientProvider>,
  );
  await readAgain("bo@x.example");
  const box = () => screen.getByLabelText("Inviterede e-mailadresser");
  await readAgain("bo@x.example", "ida@x.example");
  expect(box().props.value).toBe("bo@x.example\nida@x.example");
  // This text differs from the saved one, so it is kept as typed, and the third address read below
  // must not show up in the box.
  fireEvent.changeText(box(), "bo@x.example");
  await readAgain("bo@x.example", "ida@x.example", "eva@x.example");
  expect(box().props.value).toBe("bo@x.example");
});
