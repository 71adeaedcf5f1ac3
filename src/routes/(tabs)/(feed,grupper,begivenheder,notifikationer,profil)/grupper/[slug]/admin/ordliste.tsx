/*
 * Hands the group slug of the route to the word list screen.
 */
import { useLocalSearchParams } from "expo-router";
import { WordlistScreen } from "@/admin/moderation/words/WordlistScreen";

export default function GroupWordlist() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <WordlistScreen slug={slug} />;
}
