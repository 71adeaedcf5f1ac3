import { KAVRO_URL } from "@/session/config";

type Address = string | null | undefined;

const ABSOLUTE = /^[a-z][a-z0-9+.-]*:/i;

/** Where to load a picture, video or file from: the server names them by absolute addresses or by its own paths. */
export function mediaUrl(address: Address): string | null {
  if (!address) return null;
  if (ABSOLUTE.test(address)) return address;
  try {
    return new URL(address, KAVRO_URL).href;
  } catch {
    return null;
  }
}

/** As `mediaUrl`, but only for a photo that the person has chosen. */
export function photoUrl(address: Address): string | null {
  return isLetterAvatarUrl(address) ? null : mediaUrl(address);
}

/** Whether the person has no photo: the server then gives a picture of the name's first letter. */
export function isLetterAvatarUrl(address: Address): boolean {
  return !address || /letter[-_]avatar/.test(address);
}

export function isGroupAvatarUrl(address: Address): boolean {
  return !!address && address.includes("/media/group-avatars/");
}
