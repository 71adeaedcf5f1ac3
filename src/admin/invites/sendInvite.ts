import type { Invitee } from "@/admin/records";
import type { Api } from "@/session/api/createApi";
import { createSendOnce } from "@/session/api/sendOnce";
import { onWipe } from "@/session/cache/wipe";

let sendOnce = createSendOnce<unknown>();
onWipe(() => {
  sendOnce = createSendOnce();
});

/** Invites somebody to a group. Whoever tries again after a lost answer sends no second invitation. */
export async function sendInvite(api: Pick<Api, "invite">, slug: string, invitee: Invitee): Promise<void> {
  await sendOnce([slug, invitee], (key) => api.invite(slug, invitee, key));
}
