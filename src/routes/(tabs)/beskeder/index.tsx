export { ConversationListScreen as default } from "@/messages/inbox/ConversationListScreen";
