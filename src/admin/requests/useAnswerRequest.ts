import { useApi } from "@/session/api/ApiContext";
import { ApiError } from "@/session/api/ApiError";
import type { Api } from "@/session/api/createApi";
import { mayHaveArrived } from "@/session/api/mayHaveArrived";
import { dropEverywhere } from "@/session/cache/everywhere";
import { isRecord } from "@/session/isRecord";
import { useSubmit } from "@/ui/forms/useSubmit";
import { notificationAsync, NotificationFeedbackType } from "@/ui/haptics";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { unlessMoved } from "../frame/movedRows";
import { refused } from "../frame/refused";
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
  const { stateOf, submit } = useSubmit<Answer>();

  const run = (answer: Answer, send: () => Promise<unknown>, failed: string) => {
    const settle = async () => {
      const outcome = await send().then(
        () => "done",
        async (error: unknown) => {
          if (isAnswered(error)) return "answered";
          // Only the answer may have been lost.
          return mayHaveArrived(error) && !(await isWaiting(api, slug, userId)) ? "done" : "failed";
        },
      );
      if (outcome === "done") notificationAsync(NotificationFeedbackType.Success).catch(() => {});
      // Who isn't there any more can't be banned, which is no answer to the request.
      else showToast(outcome === "answered" && answer !== "ban" ? t.alreadyAnswered : failed);
      if (outcome === "failed") return;
      dropRequest(slug, userId);
      await refresh();
    };
    void submit(answer, settle, failed);
  };
  const ban = () => run("ban", () => api.ban(slug, userId, BAN_REASON, null), t.banFailed);
  return {
    stateOf,
    approve: () => unlessMoved(() => run("approve", () => api.approve(slug, userId), t.approveFailed)),
    reject: () => unlessMoved(() => run("reject", () => api.reject(slug, userId), t.rejectFailed)),
    ban: () => confirm(t.banTitle(name), t.banBody(name), t.ban, ban),
  };
}

/** The group's moderators read it, whatever language the one who bans has chosen. */
const BAN_REASON = "Udelukket fra ventelisten";

/** Another moderator was faster, or the person has taken the request back. */
function isAnswered(error: unknown): boolean {
  return error instanceof ApiError && (error.status === 404 || error.status === 409);
}

/** Whether the person still waits for an answer, as far as can be told. */
function isWaiting(api: Pick<Api, "member">, slug: string, userId: number): Promise<boolean> {
  return api.member(slug, userId).then(
    ({ data }) => data.status === "pending",
    (error: unknown) => !refused(error),
  );
}

/** Reading all pages again takes a while in a long queue. */
function dropRequest(slug: string, userId: number): void {
  dropEverywhere(
    (value) => "user" in value && isRecord(value.user) && value.user.id === userId,
    ([area, group, list]) => area === "admin" && group === slug && list === "requests",
  );
}
