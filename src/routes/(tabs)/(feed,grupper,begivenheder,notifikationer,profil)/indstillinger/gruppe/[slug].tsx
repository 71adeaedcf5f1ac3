/*
 * Opens the notification choices for one group; the slug comes from the path, its id and name from
 * the query through `firstValue`.
 */
import { useLocalSearchParams } from "expo-router";
import { GroupOverrideScreen } from "@/notifications/preferences/GroupOverrideScreen";
import { firstValue } from "@/shell/firstValue";

export default function GroupNotifications() {
  const { slug, id, navn } = useLocalSearchParams<{ slug: string; id?: string; navn?: string }>();
  return <GroupOverrideScreen slug={slug} id={Number(firstValue(id))} name={firstValue(navn)} />;
}
