/*
 * Checks that a retry after a lost answer repeats the first request, and that the same text after
 * a success counts as new.
 */
import { ApiError } from "./api/ApiError";
import { messagePerson } from "./messagePerson";

const api = { messaging: jest.fn(), send: jest.fn(), createConversation: jest.fn() };

test("a message that got no answer is the same one when it is sent again", async () => {
  api.messaging.mockResolvedValue({ data: { conversationId: null } });
  api.createConversation.mockRejectedValueOnce(new ApiError(0, "timeout"));
  await expect(messagePerson(api, 7, "Se her")).rejects.toMatchObject({ status: 0 });
  // It had arrived, and there is a conversation now.
  api.messaging.mockResolvedValue({ data: { conversationId: 12 } });
  await messagePerson(api, 7, "Se her");
  const [first, again] = api.createConversation.mock.calls;
  // Equal arguments include the key, although a fresh lookup would now give 12.
  expect(again).toEqual(first);

  await messagePerson(api, 7, "Se her");
  expect(api.send).toHaveBeenCalledWith(12, "Se her", null, [], expect.any(String));
});
