/*
 * Wraps a card's content in one accessible element with a spoken label, a hint and a list of
 * actions. The list is built from the post's state and rights on every render, and the same
 * filtered list both announces the actions and decides which of them may run. The work itself is
 * done by the caller's `act`.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { hasReacted, LIKE } from "@/emoji/reactions/reactions";
import type { ReactionSummary } from "@/emoji/records";
import { insideOneElement, oneElement } from "@/platform/spoken/oneElement";
import { postMessages } from "@/posts/postMessages";
import type { Post } from "@/posts/records";
import { useSelfId } from "@/session/useSelfId";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { separatorLabel } from "@/ui/text/timeLabels";
import { useTimeLabel } from "@/ui/text/useClock";
import { cardLabel } from "./cardLabel";
import { postState } from "./postFacts";

/**
 * These names are also the keys of `act`, so a caller supplies a handler for every one, including
 * those that a given post does not offer.
 */
type Action = "activate" | "like" | "comment" | "share" | "who" | "group" | "more";

interface SpokenCardProps {
  post: Post;
  /** The reactions as they are drawn. */
  reactions: ReactionSummary;
  showGroup: boolean;
  hasMenu: boolean;
  act: Record<Action, () => void>;
  children: ReactNode;
}

/** Makes a card one thing to a screen reader, so that a list of posts is gone through post by post. */
export function SpokenCard({ post, reactions, showGroup, hasMenu, act, children }: SpokenCardProps) {
  const t = useT(postMessages);
  const common = useT(commonMessages);
  const locale = useLocale();
  const selfId = useSelfId();
  const written = useTimeLabel(post.createdAt, separatorLabel);
  const { can, group } = post;
  const isPublished = postState(post) === "published";
  // Name, spoken label, and whether it is offered now. An unpublished post with no reactions,
  // `showGroup` false and a menu offers just `activate` and `more`.
  const offers: [Action, string | undefined, boolean][] = [
    ["activate", undefined, true],
    ["like", hasReacted(reactions.counts, LIKE) ? t.removeReaction : common.likeIt, isPublished && can.react],
    ["comment", t.comment, isPublished && can.comment],
    ["share", t.sharePost, isPublished],
    ["who", t.seeWhoReacted, reactions.counts.length > 0],
    ["group", t.openGroup(group.name), showGroup],
    ["more", common.moreActions, hasMenu],
  ];
  const offered = offers.filter(([, , isOffered]) => isOffered);
  const element = oneElement({
    label: cardLabel(post, { reactions, written, showGroup, selfId, locale }),
    hint: t.opensPost,
    actions: offered.map(([name, label]) => ({ name, label })),
    onAction: (name) => {
      // Looking the name up among the offered actions turns a plain string into an `Action`, and a
      // name that is not offered does nothing.
      const action = offered.find(([key]) => key === name)?.[0];
      if (action) act[action]();
    },
  });
  return (
    <View {...element}>
      <View {...insideOneElement}>{children}</View>
    </View>
  );
}
