/*
 * Copies the link of a pending invitation, resends the invitation or deletes it, and tells the
 * outcome in a toast. Each action goes through run, which hands it to the shared submit, so one
 * running state covers all three and isBusy can lock them together. An action resolves to the text
 * to be shown, or to null when there is nothing to say. A failure becomes a text as well, chosen
 * by the server's status.
 */
import { copyText } from "@/platform/clipboard";
import { useApi } from "@/session/api/ApiContext";
import { dropEverywhere } from "@/session/cache/everywhere";
import { queryClient } from "@/session/cache/queryClient";
import { useSubmit } from "@/ui/forms/useSubmit";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { adminKey } from "../frame/adminKey";
import { inviteMessages } from "./inviteMessages";
import { statusOf } from "./statusOf";

/** What can be done about an invitation, one thing at a time. `name` is that of whoever was invited. */
export function useInviteActions(slug: string, id: number, name: string) {
  const api = useApi();
  const t = useT(inviteMessages);
  const { delete: remove } = useT(commonMessages);
  const showToast = useToast();
  const { confirm } = useConfirm();
  const { running, submit } = useSubmit();
  const readAgain = () => queryClient.invalidateQueries({ queryKey: adminKey(slug, "invites") });

  /** `failed` goes by the status of the server's answer. */
  const run = (
    act: () => Promise<string | null>,
    failed: Partial<Record<number, string>>,
    otherwise: string,
  ) => {
    // With resend, 429 gives the text about waiting, while 500, or 0 for no answer, gives
    // otherwise.
    const tell = (error: unknown) => {
      const status = statusOf(error);
      // It was withdrawn or accepted meanwhile.
      if (status === 404) void readAgain();
      return failed[status] ?? otherwise;
    };
    void submit(
      "save",
      async () => {
        // A rejected action is turned into its text here, so submit doesn't see it as a failure
        // and its own text isn't used for it.
        const told = await act().catch(tell);
        if (told !== null) showToast(told);
      },
      otherwise,
    );
  };

  const copy = async () => {
    const { data } = await api.inviteUrl(id);
    await copyText(data.url);
    return t.copied;
  };
  const resend = async () => {
    await api.resendInvite(id);
    return t.invitationResent;
  };
  const revoke = async () => {
    await api.revokeInvite(id);
    // The id alone wouldn't do, since records in other lists may bear the same number; the key
    // narrows it to this group's invitations.
    dropEverywhere(
      (value) => "id" in value && value.id === id,
      ([area, group, list]) => area === "admin" && group === slug && list === "invites",
    );
    void readAgain();
    return null;
  };
  return {
    isBusy: running !== null,
    copy: () => run(copy, {}, t.couldNotFetchLink),
    resend: () =>
      run(resend, { 404: t.invitationNoLongerValid, 429: t.waitBeforeResend }, t.somethingWentWrong),
    askToDelete: () =>
      confirm(t.deleteInvitationTitle, t.deleteInvitationBody(name), remove, () =>
        run(revoke, {}, t.couldNotDeleteInvitation),
      ),
  };
}
