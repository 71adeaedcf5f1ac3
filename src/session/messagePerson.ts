import type { Api } from "./api/createApi";
import { createSendOnce } from "./api/sendOnce";
import { onWipe } from "./cache/wipe";

type MessageApi = Pick<Api, "messaging" | "send" | "createConversation">;

let sendOnce = createSendOnce<unknown>();
onWipe(() => {
  sendOnce = createSendOnce();
});

/** Sends a text to one person: into the conversation that they have already, else into a new one. */
export async function messagePerson(api: MessageApi, userId: number, text: string): Promise<void> {
  // Known once it is found out. Another try goes the same way: a first try that arrived has made a conversation.
  let existing: number | null | undefined;
  await sendOnce([userId, text], async (key) => {
    if (existing === undefined) existing = (await api.messaging(userId)).data.conversationId;
    return existing ? api.send(existing, text, null, [], key) : api.createConversation([userId], text, key);
  });
}
