/*
 * Hands the group slug of the route to the deletion screen.
 */
import { useLocalSearchParams } from "expo-router";
import { DeleteGroupScreen } from "@/admin/settings/DeleteGroupScreen";

export default function DeleteGroup() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <DeleteGroupScreen slug={slug} />;
}
