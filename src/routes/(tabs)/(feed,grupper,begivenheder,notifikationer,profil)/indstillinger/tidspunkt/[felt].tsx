/*
 * Hands the `felt` of the route on as the field to set.
 */
import { useLocalSearchParams } from "expo-router";
import { HourScreen } from "@/notifications/preferences/HourScreen";

export default function Hour() {
  const { felt } = useLocalSearchParams<{ felt: string }>();
  return <HourScreen field={felt} />;
}
