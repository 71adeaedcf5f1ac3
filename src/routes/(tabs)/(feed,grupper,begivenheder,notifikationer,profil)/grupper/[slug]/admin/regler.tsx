/*
 * Hands the group slug of the route to the list of rules.
 */
import { useLocalSearchParams } from "expo-router";
import { RulesScreen } from "@/admin/settings/rules/RulesScreen";

export default function GroupRules() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return <RulesScreen slug={slug} />;
}
