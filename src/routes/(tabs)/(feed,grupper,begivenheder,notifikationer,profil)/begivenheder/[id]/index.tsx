/*
 * Opens an event, with its requests showing only when `fane` is exactly "anmodninger".
 */
import { useLocalSearchParams } from "expo-router";
import { EventScreen } from "@/events/page/EventScreen";

export default function Event() {
  const { id, fane } = useLocalSearchParams<{ id: string; fane?: string }>();
  return <EventScreen id={Number(id)} showRequests={fane === "anmodninger"} />;
}
