import { useApi } from "@/session/api/ApiContext";
import { answeredWith } from "@/session/api/ApiError";
import { dropEverywhere } from "@/session/cache/everywhere";
import { isRecord } from "@/session/isRecord";
import { useSubmit } from "@/ui/forms/useSubmit";
import { notificationAsync, NotificationFeedbackType } from "@/ui/haptics";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { useAfterAction } from "../frame/useAfterAction";
import { requestMessages } from "./requestMessages";

type Answer = "approve" | "reject" | "ban";

/** Answers one person's request to join, one way at a time. */
export function useAnswerRequest(slug: string, userId: number, name: string) {
  const api = useApi();
  const t = useT(requestMessages);
  const showToast = useToast();
  const { confirm } = useConfirm();
  const refresh = useAfterAction(slug);
  const { stateOf, submit } = useSubmit<Answer>({ tells: "toast" });

  const run = (answer: Answer, send: () => Promise<unknown>, failed: string) => {
    const settle = async () => {
      const isMine = await send().then(
        () => true,
        (error: unknown) => {
          if (isAnswered(error)) return false;
          // It may have arrived without an answer: the queue tells.
          void refresh();
          throw error;
        },
      );
      if (isMine) notificationAsync(NotificationFeedbackType.Success).catch(() => {});
      // Who isn't there any more can't be banned, which is no answer to the request.
      else showToast(answer === "ban" ? failed : t.alreadyAnswered);
      dropRequest(slug, userId);
      await refresh();
    };
    void submit(answer, settle, failed);
  };
  const ban = () => run("ban", () => api.ban(slug, userId, BAN_REASON, null), t.banFailed);
  return {
    stateOf,
    approve: () => run("approve", () => api.approve(slug, userId), t.approveFailed),
    reject: () => run("reject", () => api.reject(slug, userId), t.rejectFailed),
    ban: () => confirm(t.banTitle(name), t.banBody(name), t.ban, ban),
  };
}

/** The group's moderators read it, whatever language the one who bans has chosen. */
const BAN_REASON = "Udelukket fra ventelisten";

/** Another moderator was faster, or the person has taken the request back. */
function isAnswered(error: unknown): boolean {
  return answeredWith(error, 404, 409);
}

/** Reading all pages again takes a while in a long queue. */
function dropRequest(slug: string, userId: number): void {
  dropEverywhere(
    (value) => "user" in value && isRecord(value.user) && value.user.id === userId,
    ([area, group, list]) => area === "admin" && group === slug && list === "requests",
  );
}
