/*
 * Hands the group slug of the route to the description's settings screen.
 */
import { useLocalSearchParams } from "expo-router";
import { GroupAboutScreen } from "@/admin/settings/GroupAboutScreen";

export default function GroupDescription() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <GroupAboutScreen slug={slug} />;
}
