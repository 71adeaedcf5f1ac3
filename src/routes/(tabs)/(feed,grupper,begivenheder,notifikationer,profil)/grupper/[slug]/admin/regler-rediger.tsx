/*
 * Opens one rule of a group; the optional `id` is passed on as text.
 */
import { useLocalSearchParams } from "expo-router";
import { RuleScreen } from "@/admin/settings/rules/RuleScreen";

export default function GroupRule() {
  const { slug, id } = useLocalSearchParams<{ slug: string; id?: string }>();
  return <RuleScreen slug={slug} id={id} />;
}
