/*
 * Shows the demo feed as post cards, then the post with the most replies in its detail form, with
 * its comments and a comment box. Posts gets the feed through useQuery, picks the longest thread
 * and turns its comments into rows, which are drawn either as a comment or as a gap button.
 * Replying to a comment sets a target that the comment box reads and later clears. Navigation and
 * editing end in toasts.
 */
import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { View } from "react-native";
import { CommentBox, type CommentTarget } from "@/posts/commentBox/CommentBox";
import { CommentRow } from "@/posts/thread/CommentRow";
import { GapButton } from "@/posts/thread/GapButton";
import { useComments } from "@/posts/thread/queries";
import { GAP_MIDDLE, Threaded } from "@/posts/thread/Threaded";
import { threadLine } from "@/posts/thread/threadLine";
import { threadRows } from "@/posts/thread/threadRows";
import type { CardActions } from "@/posts/card/cardActions";
import { PostCard } from "@/posts/card/PostCard";
import { postPath } from "@/posts/card/postPath";
import { useApi } from "@/session/api/ApiContext";
import { FloatingHost } from "@/ui/floating/FloatingHost";
import { useTheme } from "@/ui/theme";
import { useToast } from "@/ui/toast";
import { DemoApi } from "../DemoApi";
import { Routes } from "../Routes";

export const title = "Posts";

/** The posts of the sample community as the feed shows them, and one as its own screen does, with its thread. */
export function Page() {
  return <Routes screens={{ index: Samples }} />;
}

function Samples() {
  // Posts is a component of its own because it calls useApi, which has to happen below DemoApi.
  return (
    <DemoApi>
      <FloatingHost>
        <Posts />
      </FloatingHost>
    </DemoApi>
  );
}

/**
 * An empty set kept outside the component, so threadRows gets the same object on each render.
 */
const NOBODY = new Set<number>();

function Posts() {
  const theme = useTheme();
  const api = useApi();
  const toast = useToast();
  // Spread into the feed cards, the detail card and the comment rows, so they report the same way.
  // Where a path or address is the sole thing of interest, toast itself is the handler.
  const open: CardActions = {
    onOpenPost: (post, options) => toast(postPath(post, options)),
    onOpenGroup: ({ slug }) => toast(slug),
    onOpenProfile: (id) => toast(`Profil ${id}`),
    onOpenPath: toast,
    onOpenWeb: toast,
    onEdit: ({ id }) => toast(`Redigér ${id}`),
  };
  // Null means that the box isn't aimed at a particular comment. onReply in a row sets it, and the
  // box resets it through onTargetDone.
  const [target, setTarget] = useState<CommentTarget | null>(null);
  const { data: entries = [] } = useQuery({
    queryKey: ["feed"],
    // An answer without data becomes an empty list, since a query function must not return
    // undefined.
    queryFn: async () => (await api.feed()).data ?? [],
  });
  // sort changes its array in place, but map has made a new one, so the cached feed keeps its
  // order. Equal counts stay in feed order: with 2, 7 and 7 replies the second post is picked. An
  // empty feed gives undefined.
  const [longest] = entries.map(({ post }) => post).sort((a, b) => b.replyCount - a.replyCount);
  // A hook can't be skipped, so it is called with id 0 until the feed has given a post.
  const { data: comments = [] } = useComments(longest?.id ?? 0, false);
  const rows = threadRows(comments, { screen: true }, NOBODY);
  // The group is hidden on the third card of every three (index 2, 5, 8), so both forms can be
  // seen. In the thread, the row at index 1 is marked unread, provided it is a comment and not a
  // gap.
  return (
    <View style={{ gap: 12, paddingVertical: 12, backgroundColor: theme.ground }}>
      {entries.map(({ post }, index) => (
        <PostCard
          key={post.id}
          post={post}
          showGroup={index % 3 !== 2}
          showPinned
          highlightUnread
          {...open}
        />
      ))}
      {longest && (
        <View testID="detail" style={{ backgroundColor: theme.bg, gap: 8, paddingBottom: 12 }}>
          <PostCard post={longest} variant="detail" {...open} />
          {rows.map((row, index) => (
            <View key={row.key} style={{ paddingHorizontal: 12 }}>
              <Threaded
                line={threadLine(rows, index)}
                bridge={8}
                at={row.kind === "gap" ? GAP_MIDDLE : undefined}
              >
                {row.kind === "gap" ? (
                  <GapButton row={row} onReveal={() => toast(row.key)} />
                ) : (
                  <CommentRow
                    comment={row.comment}
                    group={longest.group}
                    reply={row.reply}
                    replyToName={row.replyTo?.author?.name}
                    unread={index === 1}
                    selectable
                    onReply={() => setTarget({ kind: "reply", comment: row.comment })}
                    {...open}
                  />
                )}
              </Threaded>
            </View>
          ))}
          <CommentBox
            post={longest}
            allowAnonymous
            me={null}
            selfId={1}
            target={target}
            onTargetDone={() => setTarget(null)}
            thread={undefined}
            onSent={(id) => toast(`Kommentar ${id}`)}
            onFocus={() => {}}
            bottomInset={0}
          />
        </View>
      )}
    </View>
  );
}
