/*
 * Opens the shared group screen on its "begivenheder" tab.
 */
import { useLocalSearchParams } from "expo-router";
import { GroupScreen } from "@/groups/page/GroupScreen";

export default function GroupEvents() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <GroupScreen slug={slug} tab="begivenheder" />;
}
