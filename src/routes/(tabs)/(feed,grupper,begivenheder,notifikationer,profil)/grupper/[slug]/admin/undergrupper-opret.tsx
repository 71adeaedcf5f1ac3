/*
 * Hands the group slug of the route to the screen that creates a subgroup.
 */
import { useLocalSearchParams } from "expo-router";
import { CreateSubGroupScreen } from "@/admin/settings/subgroups/CreateSubGroupScreen";

export default function CreateSubGroup() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <CreateSubGroupScreen slug={slug} />;
}
