/*
 * Turns the event id of the route into a number for the requests screen.
 */
import { useLocalSearchParams } from "expo-router";
import { EventRequestsScreen } from "@/events/review/EventRequestsScreen";

export default function EventRequests() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return <EventRequestsScreen id={Number(id)} />;
}
