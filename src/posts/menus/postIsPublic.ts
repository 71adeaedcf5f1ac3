import type { Group } from "@/groups/records";

/** Whether a link to the post opens for everybody. */
export function postIsPublic({ privacyLevel }: Pick<Group, "privacyLevel">, isPublic: boolean): boolean {
  return isPublic || privacyLevel === "public_group";
}
