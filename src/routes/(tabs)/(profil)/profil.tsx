/*
 * Shows the user's own profile, with id 0 when `useSelfId` gives none.
 */
import { ProfileScreen } from "@/profile/page/ProfileScreen";
import { useSelfId } from "@/session/useSelfId";

export default function OwnProfile() {
  return <ProfileScreen id={useSelfId() ?? 0} />;
}
