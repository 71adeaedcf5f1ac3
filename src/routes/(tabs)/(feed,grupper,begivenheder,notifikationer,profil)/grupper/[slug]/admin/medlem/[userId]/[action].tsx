/*
 * Shows the sanction screen for one member of a group, or nothing when `isSanction` turns down the
 * action in the route.
 */
import { useLocalSearchParams } from "expo-router";
import { SanctionScreen } from "@/admin/members/SanctionScreen";
import { isSanction } from "@/admin/members/sanctions";

export default function AdminSanction() {
  const { slug, userId, action } = useLocalSearchParams<{ slug: string; userId: string; action: string }>();
  return isSanction(action) ? <SanctionScreen slug={slug} userId={Number(userId)} sanction={action} /> : null;
}
