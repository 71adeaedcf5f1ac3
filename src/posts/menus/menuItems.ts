import type { PostAction } from "@/posts/postMessages";
import type { Post } from "@/posts/records";
import type { IoniconName } from "@/ui/icons/Ionicons";

export interface PostMenuItem {
  key: PostAction;
  icon: IoniconName;
  destructive: boolean;
}

interface MenuState {
  /** The user has reported the post from this card. */
  reported: boolean;
  selfId: number | null;
  /** Some attachments can go among the group's documents. */
  hasFilableFiles?: boolean;
}

/** What the menu of a post offers, in its order. */
export function menuItems(
  post: Post,
  { reported, selfId, hasFilableFiles = false }: MenuState,
): PostMenuItem[] {
  const { can } = post;
  const offers: [PostAction, IoniconName, boolean][] = [
    ["participants", "chatbubbles-outline", can.react && hasParticipants(post, selfId)],
    ["edit", "create-outline", can.edit],
    ["addToDocuments", "folder-outline", hasFilableFiles],
    ["hide", "eye-off-outline", can.hide],
    ["unhide", "eye-outline", can.unhide],
    ["pin", "pin-outline", can.pin],
    ["unpin", "pin", can.unpin],
    ["makePublic", "globe-outline", can.makePublic],
    ["makePrivate", "lock-closed-outline", can.makePrivate],
    ["flag", "flag-outline", can.flag && !reported],
    ["delete", "trash-outline", can.delete],
  ];
  return offers
    .filter(([, , offered]) => offered)
    .map(([key, icon]) => ({ key, icon, destructive: key === "delete" }));
}

/** Whether the post belongs to an event's discussion, which has no link that others could open. */
export function isEventPost({ permalink }: Pick<Post, "permalink">): boolean {
  return permalink?.startsWith("/begivenheder/") ?? false;
}

/** Whether anybody but the user is known to have taken part. */
function hasParticipants(post: Post, selfId: number | null): boolean {
  const { author, isAnonymous, replyCount } = post;
  const byOther = author !== null && !isAnonymous && author.id !== selfId;
  return !isEventPost(post) && (byOther || replyCount > 0);
}
