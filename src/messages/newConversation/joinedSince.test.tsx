/*
 * Renders FirstMessagesFor with the field of conversation 12 and checks when a text begun for
 * users 7 and 8 moves into it. The stores aren't mocked and outlive a test, so both tests wipe
 * them and set an owner before they write. The hook that sends is replaced by one that returns an
 * empty object, which keeps sending out of the rendered part.
 */
import { act, render, screen } from "@testing-library/react-native";
import { setOwner } from "@/session/cache/ownedFiles";
import { forgetEverything } from "@/session/cache/wipe";
import { messageIn } from "../messageIn";
import { firstMessageTo } from "./firstMessageTo";
import { FirstMessagesFor } from "./UnsentFirstMessages";

jest.mock("expo-router", () => ({ useIsFocused: () => true }));
jest.mock("@/platform/pages/webCookies", () => ({ forgetWebSession: () => {} }));
jest.mock("./useFirstMessage", () => ({ useFirstMessage: () => ({}) }));

const person = (id: number) => ({
  id,
  name: `P${id}`,
  avatar: { small: "", medium: "", large: "" },
  isBot: false,
});

test.each([
  ["goes on in their conversation", [7, 8], "Hej I to"],
  ["stays theirs when somebody has joined it since", [7, 8, 9], ""],
  ["stays while nobody knows who reads it", null, ""],
])("what was begun for some people %s", async (_, readers, expected) => {
  forgetEverything();
  setOwner(1);
  firstMessageTo({}).change({ text: "Hej I to", people: [7, 8].map(person) });
  const field = messageIn(12);
  const readPeople = async () => readers;
  render(<FirstMessagesFor people={[7, 8]} into={{ field, readPeople }} onArrived={() => {}} />);
  // Lets the promise of readPeople settle, or the field would be read before the answer counts.
  await act(async () => {});
  expect(field.state.get().field.content.text).toBe(expected);
});

test("one that may have arrived doesn't go on there, and shows without waiting for who reads it", async () => {
  forgetEverything();
  setOwner(1);
  const writing = firstMessageTo({});
  writing.change({ text: "Hej I to", people: [7, 8].map(person) });
  await writing.send(async ({ memory }) => {
    // An attempt remembered before the throw makes this a message that may have arrived, not one
    // that plainly failed.
    memory.set({ content: "", key: "k", at: Date.now() });
    throw new Error("lost");
  });
  // This promise never settles, so the text can be found below only if it shows without the
  // answer.
  const into = { field: messageIn(12), readPeople: () => new Promise<null>(() => {}) };
  render(<FirstMessagesFor people={[7, 8]} into={into} onArrived={() => {}} />);
  expect(await screen.findByText("Hej I to")).toBeTruthy();
});
