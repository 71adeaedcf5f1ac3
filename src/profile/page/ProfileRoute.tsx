import { useLocalSearchParams } from "expo-router";
import { positiveId } from "@/messages/positiveId";
import { ProfileScreen } from "./ProfileScreen";

/** The route of a person's profile, in every stack that has one. */
export function ProfileRoute() {
  const { id } = useLocalSearchParams<{ id: string }>();
  // A profile keeps nothing of the one before it.
  return <ProfileScreen key={id} id={positiveId(id) ?? 0} />;
}
