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
      toUserId={positiveId(toUserId)}
      group={group || undefined}
      postId={positiveId(post)}
    />
  );
}
