/*
 * Joins the group, its pending invitations and the two ways to invite into one page.
 * `useAdminGroup` comes first: until it gives a group, the list is switched off and `Waiting` is
 * shown. After that the forms stand in the list's header, above one card with the pending
 * invitations.
 */
import type { GroupInvite } from "@/admin/records";
import { useApi } from "@/session/api/ApiContext";
import { useT } from "@/ui/text/localisation";
import { adminKey } from "../frame/adminKey";
import { AdminList } from "../frame/AdminList";
import { adminMessages } from "../frame/adminMessages";
import { useAdminGroup } from "../frame/useAdminGroup";
import { usePaged } from "../frame/usePaged";
import { Waiting } from "../frame/Waiting";
import { inviteMessages } from "./inviteMessages";
import { InvitePerson } from "./InvitePerson";
import { OpenLink } from "./OpenLink";
import { PendingInvite } from "./PendingInvite";

/** Where a group's administrators invite others: one by one, or by a link for everybody. */
export function InvitesScreen({ slug }: { slug: string }) {
  const title = useT(adminMessages).adminPage("invitationer");
  const t = useT(inviteMessages);
  const api = useApi();
  // `undefined` keeps the default rule, that the viewer must administer the group. `ref` is the
  // group's slug once known, and goes into keys and requests instead of the `slug` prop.
  const { group, ref, wait } = useAdminGroup(slug, undefined, title);
  const invites = usePaged<GroupInvite>(
    adminKey(ref, "invites"),
    (cursor) => api.invites(ref, { cursor }),
    group !== undefined,
  );
  // Has to come after all the hooks, which React needs in the same order on every render.
  if (!group) return <Waiting title={title} {...wait} />;
  return (
    <AdminList
      list={invites}
      keyOf={({ id }) => String(id)}
      renderRow={(invite) => <PendingInvite slug={ref} invite={invite} />}
      cards={(rows) => [{ title: t.pendingInvitations, rows, footer: t.pendingInvitationsHelp }]}
      failedText={t.invitationsLoadFailed}
      header={
        <>
          <InvitePerson slug={ref} />
          <OpenLink group={group} slug={ref} />
        </>
      }
    />
  );
}
