/*
 * Turns a choice in a post's menu or share sheet into its effect. The parent decides through
 * `open` which of those two shows; the sheets that follow have their own state here, because the
 * parent's `onClose` has already been called when they open. Simple changes go through `change`,
 * while hiding, reporting and deleting go through the moderation sheet and end in `settle`. Cached
 * copies of the post are updated only after the server has answered.
 */
import { useState } from "react";
import { shareText } from "@/platform/share";
import { dropPostEverywhere, hidePostEverywhere } from "@/posts/cachedPosts";
import type { CardActions } from "@/posts/card/cardActions";
import { copyWithSign } from "@/posts/copyWithSign";
import { openComposer } from "@/posts/openComposer";
import { postMessages, type ModerationMode, type PostAction } from "@/posts/postMessages";
import type { Post } from "@/posts/records";
import { useApi } from "@/session/api/ApiContext";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { OutcomeUnknown } from "@/session/api/sendOrRead";
import { useSelfId } from "@/session/useSelfId";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { useStillInSight } from "@/ui/useStillInSight";
import { ActionsSheet } from "./ActionsSheet";
import { changePost, type PostChange } from "./changePost";
import { filableFiles } from "./filableFiles";
import { GroupPickSheet } from "./GroupPickSheet";
import { isEventPost, menuItems } from "./menuItems";
import { ModerationSheet } from "./ModerationSheet";
import { SendPostSheet } from "./SendPostSheet";
import { shareLink } from "./shareLink";
import { ShareSheet } from "./ShareSheet";
import { useAddToDocuments } from "./useAddToDocuments";

interface PostSheetsProps extends Pick<CardActions, "onOpenGroup" | "onOpenPath" | "onEdit"> {
  post: Post;
  /** The one that the user has asked for; the others follow from it. */
  open: "actions" | "share" | null;
  onClose: () => void;
  /** The user has reported the post from this card. */
  reported: boolean;
  onReported: () => void;
  /** The post was deleted. */
  onRemoved: () => void;
  /** The list around doesn't show that a post is pinned: its group does. */
  pinsElsewhere: boolean;
}

/** The menu of a post and the ways to share it, with everything that they lead to. */
export function PostSheets({ post, open, onClose, reported, ...props }: PostSheetsProps) {
  const { onOpenGroup, onOpenPath, onEdit } = props;
  const api = useApi();
  const selfId = useSelfId();
  const t = useT(postMessages);
  const { checkConnection } = useT(commonMessages);
  const toast = useToast();
  const { confirm } = useConfirm();
  const documents = useAddToDocuments(post.group.slug);
  // Null keeps the moderation sheet closed. Setting a mode is all it takes to open it, since its
  // request is built from this and the post.
  const [moderating, setModerating] = useState<ModerationMode | null>(null);
  const [pickingGroup, setPickingGroup] = useState(false);
  const [sending, setSending] = useState(false);
  const isInSight = useStillInSight();

  const files = filableFiles(post);
  // Handles the request's failures itself, so the menu's actions can start it with `void` and
  // leave no rejection behind.
  const change = async (to: PostChange) => {
    try {
      await changePost(api, post, to);
    } catch (error) {
      if (!(error instanceof NoLongerWanted)) {
        // With an unknown outcome the change may have gone through, so the user is told to check
        // the connection and not that it failed.
        toast(error instanceof OutcomeUnknown ? checkConnection : t[FAILED[to]]);
      }
      // Without this return, a failed pin would still take the user to the group.
      return;
    }
    // Who has gone on meanwhile stays there.
    if (props.pinsElsewhere && (to === "pin" || to === "unpin") && isInSight()) onOpenGroup(post.group);
  };
  // The `Record` type demands an entry for each `PostAction`, so a new action doesn't compile
  // until it is handled here.
  const act: Record<PostAction, () => void> = {
    participants: () => onOpenPath(`/beskeder/ny?opslag=${post.id}`),
    edit: () => onEdit(post),
    addToDocuments: () => documents.start(post.id, files),
    hide: () => setModerating("hide"),
    unhide: () => void change("unhide"),
    pin: () => void change("pin"),
    unpin: () => void change("unpin"),
    // Asks first, unlike `makePrivate`: the request goes out only from the callback given to
    // `confirm`.
    makePublic: () =>
      confirm(
        t.confirmPublicTitle,
        t.confirmPublicBody,
        t.menu("makePublic"),
        () => void change("makePublic"),
      ),
    makePrivate: () => void change("makePrivate"),
    flag: () => setModerating("flag"),
    delete: () => setModerating("delete"),
  };
  // Takes the mode as an argument because `moderating` can't be relied on here: the form calls
  // `onClose` first, which sets it to null, or the user has opened another sheet meanwhile.
  const settle = (mode: ModerationMode) => {
    if (mode === "flag") {
      props.onReported();
      toast(t.reported);
      return;
    }
    if (mode === "hide") {
      hidePostEverywhere(post.id);
      return;
    }
    // Only a deletion gets this far, as the other two modes have returned. The parent hears of it
    // through `onRemoved`.
    dropPostEverywhere(post.id);
    props.onRemoved();
  };

  const link = shareLink(post);
  // For an event's post both callbacks below become undefined, which leaves only copying and the
  // platform's own sharing.
  const sharesInside = !isEventPost(post);
  return (
    <>
      <ActionsSheet
        open={open === "actions"}
        items={menuItems(post, { reported, selfId, hasFilableFiles: files.length > 0 })}
        reported={reported}
        onClose={onClose}
        onPick={(action) => act[action]()}
      />
      {documents.sheet}
      <ModerationSheet
        request={moderating && { mode: moderating, post }}
        onClose={() => setModerating(null)}
        onDone={settle}
      />
      <ShareSheet
        open={open === "share"}
        groupSlug={post.group.slug}
        isPublic={post.isPublic}
        onClose={onClose}
        onCopy={() => void copyWithSign(link, () => toast(t.copied))}
        onShare={() => void shareText(link).catch(() => {})}
        onShareToGroup={sharesInside ? () => setPickingGroup(true) : undefined}
        onSendAsMessage={sharesInside ? () => setSending(true) : undefined}
      />
      <GroupPickSheet
        open={pickingGroup}
        ownSlug={post.group.slug}
        onClose={() => setPickingGroup(false)}
        onPick={(slug) => openComposer({ mode: "create", slug, text: link })}
      />
      <SendPostSheet
        open={sending}
        groupSlug={post.group.slug}
        isPublic={post.isPublic}
        link={link}
        onClose={() => setSending(false)}
      />
    </>
  );
}

/**
 * `as const` keeps the values literal, so `t[FAILED[to]]` is checked against the messages: "pin"
 * gives `t.pinFailed`. `satisfies` makes a `PostChange` without an entry a type error.
 */
const FAILED = {
  unhide: "unhideFailed",
  pin: "pinFailed",
  unpin: "unpinFailed",
  makePublic: "makePublicFailed",
  makePrivate: "makePrivateFailed",
} as const satisfies Record<PostChange, string>;
