import { useState } from "react";
import { useApi } from "@/session/api/ApiContext";
import { ApiError } from "@/session/api/ApiError";
import { notificationAsync, NotificationFeedbackType } from "@/ui/haptics";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { requestMessages } from "./requestMessages";
import { useAfterAction } from "../frame/useAfterAction";

type Action = "approve" | "reject" | "ban";

/** Answers one person's request to join, one way at a time. */
export function useAnswerRequest(slug: string, userId: number, name: string) {
  const api = useApi();
  const t = useT(requestMessages);
  const showToast = useToast();
  const { confirm } = useConfirm();
  const refresh = useAfterAction(slug);
  const [running, setRunning] = useState<Action | null>(null);

  const run = async (action: Action, call: Promise<unknown>, failed: string) => {
    setRunning(action);
    const outcome = await call.then(
      () => "done",
      (error: unknown) => (action !== "ban" && isAnswered(error) ? "answered" : "failed"),
    );
    if (outcome === "done") notificationAsync(NotificationFeedbackType.Success).catch(() => {});
    else showToast(outcome === "answered" ? t.alreadyAnswered : failed);
    if (outcome !== "failed") await refresh();
    setRunning(null);
  };
  const ban = () => run("ban", api.ban(slug, userId, BAN_REASON, null), t.banFailed);
  return {
    running,
    approve: () => run("approve", api.approve(slug, userId), t.approveFailed),
    reject: () => run("reject", api.reject(slug, userId), t.rejectFailed),
    ban: () => confirm(t.banTitle(name), t.banBody(name), t.ban, () => void ban()),
  };
}

/** The group's moderators read it, whatever language the one who bans has chosen. */
const BAN_REASON = "Udelukket fra ventelisten";

/** Another moderator was faster, or the person has taken the request back. */
function isAnswered(error: unknown): boolean {
  return error instanceof ApiError && (error.status === 404 || error.status === 409);
}
