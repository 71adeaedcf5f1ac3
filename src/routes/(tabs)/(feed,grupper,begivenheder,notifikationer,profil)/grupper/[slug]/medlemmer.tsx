/*
 * Opens the shared group screen on its "medlemmer" tab.
 */
import { useLocalSearchParams } from "expo-router";
import { GroupScreen } from "@/groups/page/GroupScreen";

export default function GroupMembers() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <GroupScreen slug={slug} tab="medlemmer" />;
}
