/**
 * The cache key of the user's own invite links, under which they are read, patched, cancelled and
 * refetched.
 */
export const myInviteLinksKey = ["me", "invite-links"] as const;
