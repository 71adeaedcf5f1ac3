/*
 * Runs sendFirstMessage against a mocked api whose lookups say whether a conversation exists yet.
 * One test starts two texts together, the other lets the first try fail without an answer and then
 * sends again. Both count createConversation calls, since a second call would mean a second
 * conversation.
 */
import { ApiError } from "./api/ApiError";
import { setOwner } from "./cache/ownedFiles";
import { sendFirstMessage } from "./firstMessage";

const api = {
  messaging: jest.fn(),
  messages: jest.fn(),
  conversationsWith: jest.fn(),
  send: jest.fn(),
  createConversation: jest.fn(),
  rename: jest.fn(),
  edit: jest.fn(),
};

beforeEach(() => {
  // Drops queued answers and implementations as well as call counts, so each test has to set its
  // own.
  jest.resetAllMocks();
  setOwner(1);
});

test("two first messages to the same people both arrive, however slow the first one is", async () => {
  api.messaging.mockResolvedValueOnce({ data: { conversationId: null } });
  // Lookups after the first find 13, so the second text goes through send and not
  // createConversation.
  api.messaging.mockResolvedValue({ data: { conversationId: 13 } });
  api.createConversation.mockResolvedValue({ data: { id: 13 } });
  api.send.mockResolvedValue({ data: { id: 80 } });
  await Promise.all(
    ["Hej", "Se her"].map((text) => sendFirstMessage(api, { people: [8], text, draft: `note:${text}` })),
  );
  expect(api.createConversation).toHaveBeenCalledTimes(1);
  expect(api.send).toHaveBeenCalledWith(13, "Se her", null, [], expect.any(String));
  expect(api.edit).not.toHaveBeenCalled();
});

test("a first message that got no answer begins no second conversation, and ends as it was written last", async () => {
  api.messaging.mockResolvedValue({ data: { conversationId: null } });
  // Status 0 leaves open whether the server made the conversation.
  api.createConversation.mockRejectedValueOnce(new ApiError(0, "timeout"));
  await expect(
    sendFirstMessage(api, { people: [7], text: "Se her", draft: "message:new" }),
  ).rejects.toMatchObject({ status: 0 });

  // It had arrived, and there is a conversation now.
  api.messaging.mockResolvedValue({ data: { conversationId: 12 } });
  api.messages.mockResolvedValue({ data: [{ id: 70, isMine: true, bodyMarkdown: "Se her" }] });
  expect(await sendFirstMessage(api, { people: [7], text: "Se lige her", draft: "message:new" })).toBe(12);
  expect(api.edit.mock.calls).toEqual([[70, "Se lige her"]]);

  api.send.mockResolvedValue({ data: { id: 71 } });
  await sendFirstMessage(api, { people: [7], text: "Se her", draft: "message:new" });
  expect(api.send).toHaveBeenCalledWith(12, "Se her", null, [], expect.any(String));
  // The one call is the failed first try; both later texts end up in 12.
  expect(api.createConversation).toHaveBeenCalledTimes(1);
});
