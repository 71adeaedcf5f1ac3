import { useLocalSearchParams } from "expo-router";
import { EditEventScreen } from "@/events/form/EditEventScreen";

export default function EditEvent() {
  const { id } = useLocalSearchParams<{ id: string }>();
  // A link to another event changes the route in place.
  return <EditEventScreen key={id} id={Number(id)} />;
}
