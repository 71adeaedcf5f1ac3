/*
 * Opens the screen for adding people to a conversation, or goes to the inbox when the query has no
 * id that `positiveId` accepts.
 */
import { Redirect, useLocalSearchParams } from "expo-router";
import { AddParticipantsScreen } from "@/messages/newConversation/AddParticipantsScreen";
import { positiveId } from "@/messages/positiveId";

export default function AddParticipants() {
  const id = positiveId(useLocalSearchParams<{ id?: string }>().id);
  return id === undefined ? <Redirect href="/beskeder" /> : <AddParticipantsScreen id={id} />;
}
