/*
 * Hands the group slug of the route to the screen of requests.
 */
import { useLocalSearchParams } from "expo-router";
import { RequestsScreen } from "@/admin/requests/RequestsScreen";

export default function GroupRequests() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <RequestsScreen slug={slug} />;
}
