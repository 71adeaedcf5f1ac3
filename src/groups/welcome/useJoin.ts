import { useState } from "react";
import { showAlert } from "@/platform/alert";
import { announce } from "@/platform/spoken/announce";
import { useApi } from "@/session/api/ApiContext";
import { mayHaveArrived } from "@/session/api/mayHaveArrived";
import { serverMessage } from "@/session/api/serverMessage";
import { groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { myGroupsKey } from "../keys";
import type { Group } from "../records";
import { welcomeMessages } from "./welcomeMessages";

/** Joins a group from its row, or asks to be let in. */
export function useJoin({ slug, name }: Group, needsApproval: boolean) {
  const api = useApi();
  const t = useT(welcomeMessages);
  const { tryAgainDot } = useT(commonMessages);
  const [busy, setBusy] = useState(false);

  const joined = async () => {
    // The record may fail to be read again: the row knows all the same what the user has done.
    const status = needsApproval ? "pending" : "active";
    queryClient.setQueryData<Group>(
      groupKey(slug),
      (group) => group && { ...group, viewerMembership: { status, role: "member", suspendedUntil: null } },
    );
    void queryClient.invalidateQueries({ queryKey: myGroupsKey });
    await queryClient.invalidateQueries({ queryKey: groupKey(slug) });
    announce(needsApproval ? t.requestSentTo(name) : t.joinedGroup(name));
  };

  const join = async () => {
    setBusy(true);
    await api.joinGroup(slug).then(joined, (error: unknown) => {
      showAlert(t.failed, serverMessage(error, tryAgainDot));
      if (mayHaveArrived(error)) void queryClient.invalidateQueries({ queryKey: groupKey(slug) });
    });
    setBusy(false);
  };
  return { busy, join };
}
