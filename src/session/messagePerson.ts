import type { Api } from "./api/createApi";

/** Sends a text to one person: into the conversation that they have already, else into a new one. */
export async function messagePerson(api: Api, userId: number, text: string): Promise<void> {
  const { data } = await api.messaging(userId);
  if (data.conversationId) await api.send(data.conversationId, text);
  else await api.createConversation([userId], text);
}
