/*
 * Shows the inbox's list screen again, here with `requestsOnly` set.
 */
import { ConversationListScreen } from "@/messages/inbox/ConversationListScreen";

export default function Requests() {
  return <ConversationListScreen requestsOnly />;
}
