/*
 * Starts a conversation from an optional recipient, group and post in the link. The key joins all
 * three, so a change in one of them mounts a fresh screen.
 */
import { useLocalSearchParams } from "expo-router";
import { NewConversationScreen } from "@/messages/newConversation/NewConversationScreen";
import { positiveId } from "@/messages/positiveId";

export default function NewConversation() {
  const { toUserId, group, post } = useLocalSearchParams<{
    toUserId?: string;
    group?: string;
    post?: string;
  }>();
  return (
    <NewConversationScreen
      // A link to another one changes the route in place.
      key={[toUserId, group, post].join()}
      toUserId={positiveId(toUserId)}
      group={group || undefined}
      postId={positiveId(post)}
    />
  );
}
