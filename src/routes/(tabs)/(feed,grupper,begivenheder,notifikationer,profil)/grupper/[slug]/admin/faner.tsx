/*
 * Hands the group slug of the route to the tabs screen.
 */
import { useLocalSearchParams } from "expo-router";
import { TabsScreen } from "@/admin/settings/tabs/TabsScreen";

export default function GroupTabs() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <TabsScreen slug={slug} />;
}
