/*
 * Opens one question of a group; the optional `i` is passed on as text.
 */
import { useLocalSearchParams } from "expo-router";
import { QuestionScreen } from "@/admin/settings/questions/QuestionScreen";

export default function GroupQuestion() {
  const { slug, i } = useLocalSearchParams<{ slug: string; i?: string }>();
  return <QuestionScreen slug={slug} index={i} />;
}
