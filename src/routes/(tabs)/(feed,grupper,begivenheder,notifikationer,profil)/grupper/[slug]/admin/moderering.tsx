/*
 * Hands the group slug of the route to the screen of flagged content.
 */
import { useLocalSearchParams } from "expo-router";
import { ModerationScreen } from "@/admin/moderation/flags/ModerationScreen";

export default function AdminModeration() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <ModerationScreen slug={slug} />;
}
