/*
 * Opens an action sheet with ways to pass on a group's address: copying it, sending it as a
 * message or handing it to the platform's sharing. Viewers who may invite get one more entry,
 * which first has a new link made for the group and then shares that one instead. Sending as a
 * message works through local state, which opens a sheet rendered beside the button.
 */
import { useRef, useState } from "react";
import { inviteLinkMessages } from "@/profile/invite/inviteLinkMessages";
import { useNewInviteLink } from "@/profile/invite/useNewInviteLink";
import { copyText } from "@/platform/clipboard";
import { shareText } from "@/platform/share";
import { SendPostSheet } from "@/posts/menus/SendPostSheet";
import { postMessages } from "@/posts/postMessages";
import { serverMessage } from "@/session/api/serverMessage";
import { KAVRO_URL } from "@/session/config";
import { useMe } from "@/shell/useShell";
import { IconButton } from "@/ui/controls/IconButton";
import { ShareIcon } from "@/ui/icons/ShareIcon";
import { useActionSheet, type AppSheetAction } from "@/ui/sheets/ActionSheetProvider";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useToast } from "@/ui/toast";
import { groupAddress } from "../groupAddress";
import { groupMessages } from "../groupMessages";
import type { GroupReference } from "../records";

/** Offers the ways to share a group's link, and to invite others to the service with it. */
export function ShareButton({ group: { id, slug, name } }: { group: GroupReference }) {
  const theme = useTheme();
  const showActions = useActionSheet();
  const showToast = useToast();
  const me = useMe();
  const { shareGroup } = useT(groupMessages);
  const { withGroup } = useT(inviteLinkMessages);
  const t = useT(postMessages);
  const invite = useInvite(id);
  const [sending, setSending] = useState(false);
  const link = KAVRO_URL + groupAddress(slug);

  // The toast waits until the text has been copied. The empty handler keeps a failed copy from
  // becoming an unhandled rejection.
  const copy = () => {
    copyText(link).then(
      () => showToast(t.copied),
      () => {},
    );
  };
  const shareElsewhere = () => {
    shareText(link, name).catch(() => {});
  };

  // Built anew on each render, so the `push` below can't pile up entries.
  const actions: AppSheetAction[] = [
    { text: t.copyLink, icon: "link-outline", onPress: copy },
    { text: t.sendAsMessage, icon: "messages", onPress: () => setSending(true) },
    { text: t.moreShareOptions, icon: "share-outline", onPress: shareElsewhere },
  ];
  if (me?.can.invite) actions.push({ text: withGroup, icon: "person-add-outline", onPress: invite });
  return (
    <>
      <IconButton label={shareGroup} onPress={() => showActions(shareGroup, actions)}>
        <ShareIcon size={18} color={theme.text} />
      </IconButton>
      <SendPostSheet open={sending} groupSlug={slug} isPublic link={link} onClose={() => setSending(false)} />
    </>
  );
}

/** Makes a link to the service that recommends the group, and shares it. */
function useInvite(groupId: number): () => void {
  const showToast = useToast();
  const createLink = useNewInviteLink();
  const t = useT(inviteLinkMessages);
  // A ref changes at once, where state would wait for the next render and let a quick second press
  // through.
  const making = useRef(false);
  return () => {
    if (making.current) return;
    making.current = true;
    showToast(t.making);
    // The sharing promise is returned into the chain, so the lock holds until sharing has settled
    // too. `finally` releases it after a failure as well; otherwise the entry would stay dead
    // while the component is mounted.
    createLink([groupId])
      .then(
        ({ url }) => (url ? shareText(url, t.shareTitle).catch(() => {}) : showToast(t.madeShareFromList)),
        (error: unknown) => showToast(serverMessage(error, t.couldNotCreate)),
      )
      .finally(() => {
        making.current = false;
      });
  };
}
