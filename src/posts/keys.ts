/** Who reacted to a post or a comment. The keys of single lists begin with it. */
export const reactorsKey = (id: number) => ["post", "reactors", id] as const;
export const groupRulesKey = (groupId: number) => ["post", "rules", groupId] as const;
