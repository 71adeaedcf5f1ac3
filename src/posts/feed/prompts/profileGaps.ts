import type { Profile } from "@/profile/records";
import { isLetterAvatarUrl } from "@/ui/mediaUrl";

export type ProfileGap = "name" | "avatar" | "bio";

/** What others would miss on the profile, in the order in which it matters. */
export function profileGaps({ firstName, lastName, avatar, bioText }: Profile): ProfileGap[] {
  const gaps: ProfileGap[] = [];
  if (!firstName?.trim() || !lastName?.trim()) gaps.push("name");
  if (isLetterAvatarUrl(avatar?.large)) gaps.push("avatar");
  if (!bioText?.trim()) gaps.push("bio");
  return gaps;
}
