/*
 * Hands the group slug of the route to the main screen of group settings.
 */
import { useLocalSearchParams } from "expo-router";
import { GroupSettingsScreen } from "@/admin/settings/GroupSettingsScreen";

export default function GroupSettings() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <GroupSettingsScreen slug={slug} />;
}
