import { isPerson } from "../isPerson";
import { setOwner } from "@/session/cache/ownedFiles";
import { forgetEverything } from "@/session/cache/wipe";
import { messageIn } from "../messageIn";
import { firstMessageTo, moveInto } from "./firstMessageTo";

beforeEach(() => {
  forgetEverything();
  setOwner(1);
});

test("what was begun moves into the conversation, unless something stands there or it may have arrived", async () => {
  const writing = firstMessageTo({ toUserId: 8 });
  const texts = () => [writing, messageIn(12)].map((one) => one.state.get().field.content.text);
  writing.change({ text: "Hej" });
  moveInto(12, writing);
  expect(texts()).toEqual(["", "Hej"]);

  writing.change({ text: "Se her" });
  moveInto(12, writing);
  expect(texts()).toEqual(["Se her", "Hej"]);

  messageIn(12).change({ text: "" });
  await writing.send(async ({ memory }) => {
    memory.set({ content: "", key: "k", at: Date.now() });
    throw new Error("lost");
  });
  moveInto(12, writing);
  expect(texts()).toEqual(["Se her", ""]);
});

test("a draft keeps people of whom the server hasn't said whether they are bots", () => {
  const avatar = { small: "s", medium: "m", large: "l" };
  expect(
    [
      { id: 7, name: "Jonas", avatar },
      { id: 7, name: "Jonas" },
    ].map(isPerson),
  ).toEqual([true, false]);
});
