import { useEffect, useRef, useState } from "react";
import { announce } from "@/platform/spoken/announce";
import { patchPostEverywhere } from "@/posts/cachedPosts";
import type { AppCardAction, AppCardAnswer, AppCardData } from "@/posts/records";
import { useApi } from "@/session/api/ApiContext";
import { createSendOnce } from "@/session/api/sendOnce";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { useStillInSight } from "@/ui/useStillInSight";
import { appCardMessages } from "./appCardMessages";
import { newerCard } from "./newerCard";
import { pressFailure, pressOutcome, type CardNotice, type PressResult } from "./pressOutcome";

const NOTICE_MS = 6000;

/** The card that an app keeps on a post, and its buttons. `shown` is the card of the post's record. */
export function useAppCard(postId: number, shown: AppCardData) {
  const t = useT(appCardMessages);
  const api = useApi();
  const { confirm } = useConfirm();
  const showToast = useToast();
  const isInSight = useStillInSight();
  const [answered, setAnswered] = useState<AppCardData | null>(null);
  const [busy, setBusy] = useState<string | null>(null);
  // Two presses can come before the first has been drawn.
  const sending = useRef(false);
  const [sendOnce] = useState(() => createSendOnce<object, AppCardAnswer>());
  const [notice, setNotice] = useState<CardNotice | null>(null);
  const card = newerCard(answered, shown);

  useEffect(() => {
    if (!notice) return;
    announce(notice.text);
    const timer = setTimeout(() => setNotice(null), NOTICE_MS);
    return () => clearTimeout(timer);
  }, [notice]);

  const send = async (action: AppCardAction) => {
    if (sending.current) return;
    sending.current = true;
    setBusy(action.id);
    // On a card that has changed since, it is another press.
    const pressed = { action: action.id, on: card.updatedAt };
    const press = () =>
      sendOnce(pressed, {
        send: async (_, key) => (await api.pressCardAction(postId, action.id, key)).data,
      });
    const { result, updated } = await pressAction(postId, press);
    if (updated) setAnswered(updated);
    sending.current = false;
    setBusy(null);
    const outcome = pressOutcome(result, t, card.app.name);
    if (isInSight()) setNotice(outcome);
    else showToast(outcome.text);
  };
  return {
    card,
    /** The action that is being sent. */
    busy,
    notice,
    dismissNotice: () => setNotice(null),
    press: (action: AppCardAction) => {
      if (sending.current) return;
      setNotice(null);
      if (action.confirm) {
        confirm(action.confirm, "", action.label, () => void send(action), action.style === "danger");
      } else void send(action);
    },
  };
}

/** Passes the press on to the app, and its new card to every place that shows the post. */
async function pressAction(
  postId: number,
  press: () => Promise<AppCardAnswer>,
): Promise<{ result: PressResult; updated?: AppCardData }> {
  try {
    const { appCard: updated, message } = await press();
    patchPostEverywhere(postId, ({ appCard }) => (appCard ? { appCard: newerCard(updated, appCard) } : {}));
    return { result: { ok: true, message }, updated };
  } catch (error) {
    return { result: pressFailure(error) };
  }
}
