/*
 * Shows the "massepost" page of a group through the shared `AdminWebPage`.
 */
import { useLocalSearchParams } from "expo-router";
import { AdminWebPage } from "@/admin/overview/AdminWebPage";

export default function GroupBroadcast() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <AdminWebPage slug={slug} page="massepost" />;
}
