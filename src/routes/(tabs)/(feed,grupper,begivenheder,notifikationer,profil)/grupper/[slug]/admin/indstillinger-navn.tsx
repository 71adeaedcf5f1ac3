/*
 * Hands the group slug of the route to the name screen.
 */
import { useLocalSearchParams } from "expo-router";
import { GroupNameScreen } from "@/admin/settings/GroupNameScreen";

export default function GroupName() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <GroupNameScreen slug={slug} />;
}
