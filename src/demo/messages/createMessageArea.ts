/*
 * Builds the handler that answers requests about contacts, conversations and messages. One store
 * is filled with samples and then shared by the route groups and the video queue, so a change made
 * through one route shows in the others.
 */
import type { AreaHandler, DemoWorld } from "../area";
import { demoPerson } from "../people";
import { firstOf } from "../route";
import { createContacts } from "./contacts";
import { conversationRoutes } from "./conversationRoutes";
import { ConversationStore } from "./ConversationStore";
import { messageRoutes } from "./messageRoutes";
import { addSampleConversations } from "./sampleConversations";
import { VideoQueue } from "./VideoQueue";

/** Direct messages, with what their composer asks about people and emojis. */
export function createMessageArea(world: DemoWorld): AreaHandler {
  const neighbours = ([2, 3, 4, 5, 6] as const).map((id) => demoPerson(world, id));
  const store = new ConversationStore(demoPerson(world, 1));
  addSampleConversations(world, store);
  const videos = new VideoQueue(world, store);

  const answer = firstOf([
    createContacts(world, store, neighbours),
    ...conversationRoutes(world, store, neighbours),
    ...messageRoutes(world, store, videos),
  ]);
  return (request) => {
    // Comes before the answer, so that a video that has become due is already published in what
    // this request reads.
    videos.publishReady();
    return answer(request);
  };
}
