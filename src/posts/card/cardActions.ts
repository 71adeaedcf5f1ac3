import { useMemo } from "react";
import type { GroupReference } from "@/groups/records";
import { openComposer } from "@/posts/openComposer";
import type { Post } from "@/posts/records";
import { profileHref } from "@/richText/previews/profileHref";
import { useShell, type Shell } from "@/shell/useShell";
import { postPath, type OpenPostOptions } from "./postPath";
import { groupAddress } from "@/groups/groupAddress";

/** Where a card leads. A list hands them to each of its cards. */
export interface CardActions {
  onOpenPost: (post: Post, options?: OpenPostOptions) => void;
  onOpenGroup: (group: Pick<GroupReference, "slug">) => void;
  onOpenProfile: (userId: number) => void;
  onOpenPath: (path: string) => void;
  /** Opens the server's own page even where the app has a screen. */
  onOpenWeb: (path: string) => void;
  onEdit: (post: Post) => void;
}

export function useCardActions(): CardActions {
  const { openPath, openWeb } = useShell();
  // The rows of long lists stand still as long as these are the same.
  return useMemo(() => cardActions({ openPath, openWeb }), [openPath, openWeb]);
}

function cardActions({ openPath, openWeb }: Pick<Shell, "openPath" | "openWeb">): CardActions {
  return {
    onOpenPost: (post, options) => openPath(postPath(post, options)),
    onOpenGroup: ({ slug }) => openPath(groupAddress(slug)),
    onOpenProfile: (userId) => {
      const path = profileHref(userId);
      if (path !== null) openPath(path);
    },
    onOpenPath: openPath,
    onOpenWeb: openWeb,
    onEdit: (post) => openComposer({ mode: "edit", slug: post.group.slug, postId: post.id }),
  };
}
