/*
 * Hands the group slug of the route to the administration's front screen.
 */
import { useLocalSearchParams } from "expo-router";
import { AdminOverview } from "@/admin/overview/AdminOverview";

export default function GroupAdministration() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <AdminOverview slug={slug} />;
}
