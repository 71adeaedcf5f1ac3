/*
 * Runs sendFirstMessage against a mocked api, to show that a lost answer leads neither to a second
 * conversation nor to a text sent twice. The tests script the answers in the order in which they
 * are asked for, so the number of one-time answers matters. Calls that share a send memory are
 * repeated presses; calls with one each are separate messages.
 */
import { ApiError } from "@/session/api/ApiError";
import { ArrivedBefore, createSendMemory } from "@/session/api/sendOnce";
import { sendFirstMessage } from "./sendFirstMessage";
import { outbox } from "./sync/Outbox";

const api = {
  messaging: jest.fn(),
  messages: jest.fn(),
  conversationsWith: jest.fn(),
  send: jest.fn(),
  createConversation: jest.fn(),
  conversation: jest.fn(),
  rename: jest.fn(),
};

// Drops the answers too, so that a one-time answer left over can't reach the next test. A mock
// without an answer returns undefined.
beforeEach(() => {
  jest.resetAllMocks();
});

test("two first messages to the same people both arrive, however slow the first one is, and stand there at once", async () => {
  // The first message finds no conversation and begins 13; the second waits its turn in the chain,
  // looks after that and finds 13.
  api.messaging.mockResolvedValueOnce({ data: { conversationId: null } });
  api.messaging.mockResolvedValue({ data: { conversationId: 13 } });
  api.createConversation.mockResolvedValue({ data: { id: 13, lastMessage: { id: 79 } } });
  api.send.mockResolvedValue({ data: { id: 80 } });
  await Promise.all(
    ["Hej", "Se her"].map((text) => sendFirstMessage(api, { people: [8], text }, createSendMemory())),
  );
  expect(api.createConversation).toHaveBeenCalledTimes(1);
  expect(api.send).toHaveBeenCalledWith(13, "Se her", null, [], expect.any(String));
  // 79 comes with the new conversation as its lastMessage, 80 from the send. The outbox is shared
  // and not emptied between tests, so another test that sends into 13 would add to this list.
  expect(outbox.to(13).map(({ body, storedId }) => [body, storedId])).toEqual([
    ["Hej", 79],
    ["Se her", 80],
  ]);
});

test("a first message that got no answer begins no second conversation, and stays as it was written", async () => {
  const memory = createSendMemory();
  const send = (text: string) => sendFirstMessage(api, { people: [7], text }, memory);
  api.messaging.mockResolvedValue({ data: { conversationId: null } });
  api.createConversation.mockRejectedValueOnce(new ApiError(0, "timeout"));
  await expect(send("Se her")).rejects.toMatchObject({ status: 0 });

  // It had arrived, and there is a conversation now.
  api.messaging.mockResolvedValue({ data: { conversationId: 12 } });
  const arrived = { id: 70, isMine: true, bodyMarkdown: "Se her", createdAt: new Date().toISOString() };
  api.messages.mockResolvedValue({ data: [arrived] });
  // What arrived is the earlier text, not the one asked for now, so answering 12 would pass the
  // new words off as sent.
  await expect(send("Se lige her")).rejects.toBeInstanceOf(ArrivedBefore);
  expect(api.send).not.toHaveBeenCalled();

  api.send.mockResolvedValue({ data: { id: 71 } });
  expect(await send("Se lige her")).toBe(12);
  expect(api.send.mock.calls).toEqual([[12, "Se lige her", null, [], expect.any(String)]]);
  expect(api.createConversation).toHaveBeenCalledTimes(1);
});

const own = (id: number, text: string) => ({
  id,
  isMine: true,
  bodyMarkdown: text,
  createdAt: new Date().toISOString(),
});

test("a first message that may have begun its conversation goes out again only once that was read", async () => {
  const memory = createSendMemory();
  const send = () => sendFirstMessage(api, { people: [7], text: "Hej" }, memory);
  const lost = new ApiError(0, "no network");
  api.messaging.mockResolvedValueOnce({ data: { conversationId: null } });
  api.createConversation.mockRejectedValueOnce(lost);
  // Nobody could look after the first press, nor before the second; then the network is back.
  for (let looks = 0; looks < 3; looks += 1) api.messaging.mockRejectedValueOnce(lost);
  // The conversation can be found from now on, but reading its messages fails twice more, and
  // until they are read nobody can tell whether the text is among them.
  api.messaging.mockResolvedValue({ data: { conversationId: 12 } });
  api.messages.mockRejectedValueOnce(lost).mockRejectedValueOnce(lost);
  await expect(send()).rejects.toBe(lost);
  await expect(send()).rejects.toBe(lost);

  api.messages.mockResolvedValue({ data: [own(70, "Hej")] });
  expect(await send()).toBe(12);
  expect(api.send).not.toHaveBeenCalled();
});

// The columns are the messages read, the conversation's present name and the expected calls of
// rename. Only the first row renames: the lost message is the oldest, no renaming is among the
// messages and the name is null. In the second, 60 is older, so this message didn't begin the
// conversation; in the third there is a name already; in the fourth the renaming at 71 forbids it.
test.each([
  ["begun by the message", [own(70, "Hej alle")], null, [[12, "Havefolk"]]],
  ["there before", [own(60, "Hvem kommer?"), own(70, "Hej alle")], null, []],
  ["named since", [own(70, "Hej alle")], "Os fra haven", []],
  [
    "whose name was taken away",
    [own(70, "Hej alle"), { id: 71, actionCode: "renamed_conversation" }],
    null,
    [],
  ],
])("a conversation %s, when the answer was lost", async (_, messages, name, renamed) => {
  // Two people are looked up with conversationsWith, a single one with messaging. The look before
  // the creation finds nothing, the one after it 12.
  api.conversationsWith.mockResolvedValueOnce({ data: { conversationId: null } });
  api.createConversation.mockRejectedValueOnce(new ApiError(0, "timeout"));
  api.conversationsWith.mockResolvedValue({ data: { conversationId: 12 } });
  api.messages.mockResolvedValue({ data: messages });
  api.conversation.mockResolvedValue({ data: { name } });
  const message = { people: [7, 8], text: "Hej alle", name: "Havefolk" };
  expect(await sendFirstMessage(api, message, createSendMemory())).toBe(12);
  expect(api.rename.mock.calls).toEqual(renamed);
});
