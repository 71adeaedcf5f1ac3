/*
 * Hands the group slug of the route to the screen that attaches a group.
 */
import { useLocalSearchParams } from "expo-router";
import { AttachGroupScreen } from "@/admin/settings/moving/AttachGroupScreen";

export default function AttachGroup() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <AttachGroupScreen slug={slug} />;
}
