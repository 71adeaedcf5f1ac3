/** The user's groups, in their own order. */
export const myGroupsKey = ["groups", "mine"] as const;
