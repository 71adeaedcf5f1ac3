/*
 * The tests render AppCard over a mocked API whose promises stay open until the test settles them,
 * which lets it look at the card between a press and its answer. Presses collect in a shared
 * array, and a test resolves or refuses the first entry inside `act`, so that React has applied
 * the result before the next query. One test follows an answer and the records that come after it,
 * the other a refusal and a second try.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import type { AppCardAnswer, AppCardData } from "@/posts/records";
import { ApiError } from "@/session/api/ApiError";
import { AppCard } from "./AppCard";

const CARD: AppCardData = {
  app: { name: "Lån", logoUrl: null },
  badge: null,
  title: "Lån af festsalen",
  subtitle: null,
  fields: [],
  body: null,
  actions: [
    { id: "ja", label: "Godkend", style: "primary", confirm: null },
    { id: "nej", label: "Afvis", style: "danger", confirm: null },
  ],
  link: null,
  updatedAt: "2024-02-05T18:30:00Z",
};

/** Each press waits for the test to answer it. */
const sent: { action: string; answer: (data: AppCardAnswer) => void; refuse: (error: Error) => void }[] = [];
/**
 * The prefix `mock` is needed: Jest lifts `jest.mock` above the declarations and rejects a factory
 * that refers to outer variables named otherwise.
 */
const mockPress = (_post: number, action: string) =>
  new Promise((resolve, refuse) => sent.push({ action, answer: (data) => resolve({ data }), refuse }));
jest.mock("@/session/api/ApiContext", () => ({ useApi: () => ({ pressCardAction: mockPress }) }));

// Empties the array in place, because `mockPress` and the tests hold on to this same one.
beforeEach(() => sent.splice(0));

function show() {
  const view = (card: AppCardData) => <AppCard card={card} postId={7} onOpenPath={() => {}} />;
  const { rerender } = render(view(CARD));
  return (card: AppCardData) => rerender(view(card));
}

test("one action is sent at a time, and the app's card stands until a newer one comes", async () => {
  const poll = show();
  const approve = screen.getByRole("button", { name: "Godkend" });
  fireEvent.press(approve);
  fireEvent.press(approve);
  fireEvent.press(screen.getByRole("button", { name: "Afvis" }));
  // Three presses came before any answer, two on "Godkend" and one on "Afvis", yet a single call
  // went out.
  expect(sent.map(({ action }) => action)).toEqual(["ja"]);

  const data: AppCardAnswer = {
    appCard: { ...CARD, title: "Godkendt", actions: [], updatedAt: "2024-02-05T18:31:00Z" },
    message: null,
  };
  await act(async () => sent[0]?.answer(data));
  screen.getByText("Godkendt");
  screen.getByText("Udført");

  // This copy still bears 18:30, which is before the 18:31 of the answer, so the answer's title
  // stays. The next one bears 18:32 and replaces it.
  poll({ ...CARD, title: "En ældre kopi" });
  screen.getByText("Godkendt");
  poll({ ...CARD, title: "Aflyst", updatedAt: "2024-02-05T18:32:00Z" });
  screen.getByText("Aflyst");
});

test("what the app refuses is told in its own words, and can be tried again", async () => {
  show();
  fireEvent.press(screen.getByRole("button", { name: "Godkend" }));
  await act(async () => sent[0]?.refuse(new ApiError(409, { error: { message: "Birgit har svaret." } })));
  screen.getByText("Birgit har svaret.");
  fireEvent.press(screen.getByRole("button", { name: "Luk besked" }));
  expect(screen.queryByText("Birgit har svaret.")).toBeNull();
  fireEvent.press(screen.getByRole("button", { name: "Godkend" }));
  expect(sent).toHaveLength(2);
});
