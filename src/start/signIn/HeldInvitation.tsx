import { KAVRO_URL } from "@/session/config";
import { holdLink } from "@/shell/links";
import { loginMessages } from "@/start/loginMessages";
import { useT } from "@/ui/text/localisation";
import { LinkText } from "./LinkText";
import { NoticeBox } from "./NoticeBox";
import { openPage } from "./openPage";

/** The invitation that opens after the sign-in. Who has no account yet makes one on its page. */
export function HeldInvitation({ path }: { path: string }) {
  const t = useT(loginMessages);
  const open = () => {
    holdLink(null);
    openPage(KAVRO_URL + path);
  };
  return (
    <NoticeBox text={t.invitationHeld}>
      <LinkText label={t.invitationNewcomer} role="link" onPress={open} />
    </NoticeBox>
  );
}
