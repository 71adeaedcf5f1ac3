/*
 * Hands the group slug of the route to the spam screen.
 */
import { useLocalSearchParams } from "expo-router";
import { SpamScreen } from "@/admin/moderation/reports/SpamScreen";

export default function AdminSpam() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <SpamScreen slug={slug} />;
}
