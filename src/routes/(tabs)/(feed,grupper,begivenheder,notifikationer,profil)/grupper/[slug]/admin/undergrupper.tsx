/*
 * Hands the group slug of the route to the screen of its subgroups.
 */
import { useLocalSearchParams } from "expo-router";
import { SubGroupsScreen } from "@/admin/settings/subgroups/SubGroupsScreen";

export default function SubGroupsAdmin() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <SubGroupsScreen slug={slug} />;
}
