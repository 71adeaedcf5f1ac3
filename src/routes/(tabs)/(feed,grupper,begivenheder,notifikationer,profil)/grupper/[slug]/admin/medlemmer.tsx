/*
 * Opens a group's member list, with the optional `search` of the query reduced by `firstValue`.
 */
import { useLocalSearchParams } from "expo-router";
import { MembersScreen } from "@/admin/members/MembersScreen";
import { firstValue } from "@/shell/firstValue";

export default function AdminMembers() {
  const { slug, search } = useLocalSearchParams<{ slug: string; search?: string }>();
  return <MembersScreen slug={slug} search={firstValue(search)} />;
}
