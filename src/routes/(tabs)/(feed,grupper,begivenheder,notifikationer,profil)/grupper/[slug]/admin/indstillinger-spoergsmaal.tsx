/*
 * Hands the group slug of the route to the list of its questions.
 */
import { useLocalSearchParams } from "expo-router";
import { QuestionsScreen } from "@/admin/settings/questions/QuestionsScreen";

export default function GroupQuestions() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <QuestionsScreen slug={slug} />;
}
