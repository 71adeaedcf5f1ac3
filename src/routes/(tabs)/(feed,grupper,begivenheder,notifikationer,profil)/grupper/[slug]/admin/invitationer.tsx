/*
 * Hands the group slug of the route to the invites screen.
 */
import { useLocalSearchParams } from "expo-router";
import { InvitesScreen } from "@/admin/invites/InvitesScreen";

export default function GroupInvitations() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <InvitesScreen slug={slug} />;
}
