/*
 * Opens one conversation. An id that `positiveId` turns down leads to the inbox instead, and only
 * `fokus=1` in the link sets `focusComposer`.
 */
import { Redirect, useLocalSearchParams } from "expo-router";
import { ThreadScreen } from "@/messages/conversation/ThreadScreen";
import { positiveId } from "@/messages/positiveId";

export default function Thread() {
  const params = useLocalSearchParams<{ id: string; fokus?: string }>();
  const id = positiveId(params.id);
  if (id === undefined) return <Redirect href="/beskeder" />;
  // A conversation keeps nothing of the one before it.
  return <ThreadScreen key={id} id={id} focusComposer={params.fokus === "1"} />;
}
