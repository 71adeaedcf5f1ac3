/*
 * Wraps the join call in what a row needs: a busy flag, a spoken message on success and an alert
 * on failure.
 */
import { useState } from "react";
import { showAlert } from "@/platform/alert";
import { announce } from "@/platform/spoken/announce";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { serverMessage } from "@/session/api/serverMessage";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import type { Group } from "../records";
import { welcomeMessages } from "./welcomeMessages";
import { useJoinGroup } from "@/groups/record/useJoinGroup";

/** Joins a group from its row, or asks to be let in. */
export function useJoin(group: Group) {
  const { name } = group;
  const joinGroup = useJoinGroup();
  const t = useT(welcomeMessages);
  const { tryAgainDot } = useT(commonMessages);
  const [busy, setBusy] = useState(false);

  const join = async () => {
    setBusy(true);
    // Both outcomes are handled here, so a failed call still reaches the line that clears `busy`,
    // and callers can drop the promise.
    await joinGroup({ group }).then(
      (joined) => announce(joined === "asked" ? t.requestSentTo(name) : t.joinedGroup(name)),
      (error: unknown) => {
        // A call that is no longer wanted ends without an alert.
        if (!(error instanceof NoLongerWanted)) showAlert(t.failed, serverMessage(error, tryAgainDot));
      },
    );
    setBusy(false);
  };
  return { busy, join };
}
