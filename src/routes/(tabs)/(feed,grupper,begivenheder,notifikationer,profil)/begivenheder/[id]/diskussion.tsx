/*
 * Turns the event id of the route into a number for the discussion screen.
 */
import { useLocalSearchParams } from "expo-router";
import { EventDiscussionScreen } from "@/events/discussion/EventDiscussionScreen";

export default function EventDiscussion() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return <EventDiscussionScreen id={Number(id)} />;
}
