/*
 * Hands the group slug of the route to the screen that detaches a group.
 */
import { useLocalSearchParams } from "expo-router";
import { DetachGroupScreen } from "@/admin/settings/moving/DetachGroupScreen";

export default function DetachGroup() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <DetachGroupScreen slug={slug} />;
}
