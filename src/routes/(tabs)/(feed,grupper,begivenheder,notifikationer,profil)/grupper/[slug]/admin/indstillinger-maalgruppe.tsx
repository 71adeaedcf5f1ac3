/*
 * Opens a group's audience screen, with the optional `niveau` of the query as its level.
 */
import { useLocalSearchParams } from "expo-router";
import { AudienceFlipScreen } from "@/admin/settings/audience/AudienceFlipScreen";

export default function GroupAudience() {
  const { slug, niveau } = useLocalSearchParams<{ slug: string; niveau?: string }>();
  return <AudienceFlipScreen slug={slug} level={niveau} />;
}
