/*
 * Opens a decision by its id, or with null unless the id is all digits.
 */
import { useLocalSearchParams } from "expo-router";
import { DecisionScreen } from "@/notifications/decision/DecisionScreen";

export default function Decision() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return <DecisionScreen id={/^\d+$/.test(id) ? Number(id) : null} />;
}
