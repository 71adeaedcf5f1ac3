import { useRef, useState } from "react";
import type { Feedback } from "@/account/records";
import { useApi } from "@/session/api/ApiContext";
import { ApiError, errorCode } from "@/session/api/ApiError";
import { keptSend } from "@/session/api/keptSend";
import { createSendOnce } from "@/session/api/sendOnce";
import { useT } from "@/ui/text/localisation";
import { feedbackFormMessages } from "./feedbackFormMessages";
import { type Opinion, picturesRefused } from "./opinion";

/**
 * Sends feedback, once however often it is asked to, and says why it couldn't. `onRefused` gets the uploads of pictures
 * that the server doesn't take.
 */
export function useSendFeedback(onRefused: (pictures: readonly number[]) => void) {
  const api = useApi();
  const t = useT(feedbackFormMessages);
  const [sendOnce] = useState(() => createSendOnce<Feedback>(keptSend("feedback")));
  /** The memo that the server has, though not yet the feedback that it belongs to. */
  const uploaded = useRef<{ memo: string; id: number }>(null);

  const uploadMemo = async (memo: string) => {
    if (uploaded.current?.memo === memo) return uploaded.current.id;
    const file = { uri: memo, name: "feedback.m4a", type: "audio/mp4" };
    const { id } = await api.uploadFile(file, { type: "feedback" });
    uploaded.current = { memo, id };
    return id;
  };
  const send = async (opinion: Opinion, clientInfo: string | null) => {
    const said = "memo" in opinion ? { voiceUploadId: await uploadMemo(opinion.memo) } : opinion;
    const body: Feedback = clientInfo === null ? said : { ...said, clientInfo };
    await sendOnce(body, { send: api.sendFeedback }).catch((error: unknown) => {
      if (codeOf(error) === "attachmentNotOwned") {
        // The next try sends the memo itself again.
        uploaded.current = null;
        if ("imageUploadIds" in opinion) onRefused(picturesRefused(bodyOf(error), opinion.imageUploadIds));
      }
      throw error;
    });
  };
  const failure = (error: unknown): string => {
    const code = codeOf(error);
    const isKnown = code === "bodyEmpty" || code === "rateLimited" || code === "attachmentNotOwned";
    return isKnown ? t[code] : t.sendFailed;
  };
  return { send, failure };
}

function bodyOf(error: unknown): unknown {
  return error instanceof ApiError ? error.body : null;
}

function codeOf(error: unknown): string | null {
  return errorCode(bodyOf(error));
}
