/*
 * Hands the category id of the route on as text, not a number.
 */
import { useLocalSearchParams } from "expo-router";
import { CategoryScreen } from "@/notifications/preferences/CategoryScreen";

export default function NotificationCategory() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return <CategoryScreen id={id} />;
}
