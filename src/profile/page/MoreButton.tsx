/*
 * Puts a button in the page header that opens a sheet of actions for one person. The actions are
 * gathered anew on each render from the permissions in the profile, so the sheet offers blocking
 * or unblocking only where the profile allows it. Copying the link is there for everyone.
 */
import { copyText } from "@/platform/clipboard";
import { postMessages } from "@/posts/postMessages";
import { KAVRO_URL } from "@/session/config";
import { HeaderEnd } from "@/ui/headers/HeaderEnd";
import { HeaderIconButton } from "@/ui/headers/HeaderIconButton";
import { useActionSheet, type AppSheetAction } from "@/ui/sheets/ActionSheetProvider";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import type { Profile } from "../records";
import { profilePageMessages } from "./profilePageMessages";
import { useBlocking } from "./useBlocking";

/** What the user can do about a person besides writing to them. */
export function MoreButton({ profile }: { profile: Profile }) {
  const { id, can } = profile;
  const t = useT(profilePageMessages);
  const { copyLink, copied } = useT(postMessages);
  const { moreActions } = useT(commonMessages);
  const showActions = useActionSheet();
  const showToast = useToast();
  const { block, unblock } = useBlocking(profile);

  // The toast waits for the copying to succeed. The empty second handler takes a failure, which
  // then shows nothing and doesn't become an unhandled rejection.
  const copy = () => {
    copyText(`${KAVRO_URL}/profil/${id}`).then(
      () => showToast(copied),
      () => {},
    );
  };
  // The order here is the order handed to the sheet, with copying first. Permission to block and
  // to unblock are tested separately, so neither is taken to follow from the other.
  const actions: AppSheetAction[] = [{ text: copyLink, icon: "link-outline", onPress: copy }];
  if (can.block) actions.push({ text: t.block, icon: "ban-outline", destructive: true, onPress: block });
  if (can.unblock) actions.push({ text: t.unblock, icon: "checkmark-circle-outline", onPress: unblock });
  return (
    <HeaderEnd>
      <HeaderIconButton
        icon="ellipsis-horizontal"
        label={moreActions}
        onPress={() => showActions(undefined, actions)}
      />
    </HeaderEnd>
  );
}
