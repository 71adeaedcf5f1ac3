/*
 * Opens the shared group screen on its "om" tab.
 */
import { useLocalSearchParams } from "expo-router";
import { GroupScreen } from "@/groups/page/GroupScreen";

export default function GroupAbout() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <GroupScreen slug={slug} tab="om" />;
}
