/*
 * Opens one member of a group, with the user id turned into a number.
 */
import { useLocalSearchParams } from "expo-router";
import { MemberScreen } from "@/admin/members/MemberScreen";

export default function AdminMember() {
  const { slug, userId } = useLocalSearchParams<{ slug: string; userId: string }>();
  return <MemberScreen slug={slug} userId={Number(userId)} />;
}
