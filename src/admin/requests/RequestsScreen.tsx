/*
 * Lists the people waiting to join a group, one card per person, for whoever passes mayModerate.
 * The group is looked up first, and until it is there the page shows the waiting state and the
 * paged query stays switched off. Query and cards both work with the ref that the lookup returns,
 * not with the slug the page was opened with.
 */
import type { Member } from "@/admin/records";
import { useApi } from "@/session/api/ApiContext";
import { useT } from "@/ui/text/localisation";
import { adminKey } from "../frame/adminKey";
import { AdminList } from "../frame/AdminList";
import { adminMessages } from "../frame/adminMessages";
import { mayModerate, useAdminGroup } from "../frame/useAdminGroup";
import { usePaged } from "../frame/usePaged";
import { Waiting } from "../frame/Waiting";
import { RequestCard } from "./RequestCard";
import { requestMessages } from "./requestMessages";

/** Everybody who asks to join a group. */
export function RequestsScreen({ slug }: { slug: string }) {
  const title = useT(adminMessages).adminPage("anmodninger");
  const t = useT(requestMessages);
  const api = useApi();
  const { group, ref, wait } = useAdminGroup(slug, mayModerate, title);
  // dropRequest in useAnswerRequest finds cached lists by the word "requests", so renaming it here
  // alone would leave answered people in the list.
  const requests = usePaged<Member>(
    adminKey(ref, "requests"),
    (cursor) => api.adminMembers(ref, { status: "pending", cursor }),
    group !== undefined,
  );
  if (!group) return <Waiting title={title} {...wait} />;
  return (
    <AdminList
      list={requests}
      keyOf={({ user }) => String(user.id)}
      renderRow={(member) => <RequestCard slug={ref} member={member} />}
      failedText={t.requestsLoadFailed}
      empty={t.noPendingRequests}
    />
  );
}
