/*
 * Collects feedback as text with pictures or as a voice memo, and sends it. Text, uploads and memo
 * live side by side here, so changing the mode loses none of them; opinionOf picks from them what
 * the present mode would send. A press goes through press, which asks first if pictures have
 * failed, then sendNow, and after success the draft is dropped and the form closes. Until then a
 * leave guard stands before whatever was begun in either mode.
 */
import { useState } from "react";
import { Keyboard, StyleSheet } from "react-native";
import { useUploads } from "@/compose/attachments/useUploads";
import { useApi } from "@/session/api/ApiContext";
import { useLeaveTo } from "@/shell/useLeaveTo";
import { GradientButton } from "@/ui/controls/GradientButton";
import { ErrorLine } from "@/ui/ErrorLine";
import { useFormDraft } from "@/ui/forms/useFormDraft";
import { useSubmit } from "@/ui/forms/useSubmit";
import { useLeaveGuard } from "@/ui/headers/useLeaveGuard";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { useSayRefused } from "@/ui/sheets/useSayRefused";
import { useStore } from "@/ui/store";
import { Segmented } from "@/ui/tabs/Segmented";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { ClientInfoCheck } from "./ClientInfoCheck";
import { clientInfo } from "./clientInfo";
import { FeedbackCard } from "./FeedbackCard";
import { feedbackFormMessages } from "./feedbackFormMessages";
import { MemoPart } from "./MemoPart";
import { opinionOf, type Mode } from "./opinion";
import { TextPart } from "./TextPart";
import { useSendFeedback } from "./useSendFeedback";
import { useVoiceMemo } from "./useVoiceMemo";

/** The user writes or says what they think of the app. */
export function FeedbackForm() {
  const t = useT(feedbackFormMessages);
  const common = useT(commonMessages);
  const api = useApi();
  const toast = useToast();
  const sayRefused = useSayRefused();
  const { confirm } = useConfirm();
  const { running, error, setError, submit } = useSubmit();
  const sending = running !== null;

  const [mode, setMode] = useState<Mode>("text");
  const draft = useFormDraft("feedback");
  // The kept draft is read once, when the form opens; from then on this state leads and the draft
  // follows it.
  const [text, setText] = useState(() => String(draft.restored?.text ?? ""));
  // Text of nothing but blanks is kept as an empty string, so no draft of mere spaces comes back;
  // "Hi" is kept as {"text":"Hi"}. The state itself takes the text untrimmed, or a space could not
  // be typed at the end.
  const write = (now: string) => {
    setText(now);
    draft.keep(now.trim() && JSON.stringify({ text: now }));
  };
  const [tellsClient, setTellsClient] = useState(false);
  const uploads = useUploads((picture, ...controls) =>
    api.uploadFile(picture, { type: "feedback" }, ...controls),
  );
  // An open picker counts already, so the guard doesn't take the form for empty while pictures are
  // being chosen.
  const hasPictures = uploads.drafts.length > 0 || uploads.choosing;
  const memo = useVoiceMemo((trouble) => {
    if (trouble === "refused") sayRefused(t.noMic);
    else setError(trouble === "lost" ? t.recordLost : t.recordFailed);
  });
  const { recorder, file } = useStore(memo.state);

  const leave = useLeaveTo("/feed");
  const { close } = useLeaveGuard({
    dirty: text.trim() !== "" || hasPictures || recorder !== "idle" || file !== null,
    saving: sending,
    // The button says what is going on.
    onHeld: () => {},
    onDiscard: draft.drop,
    discardText: {
      title: t.discardTitle,
      body: t.discardBody,
      discard: t.discard,
      keep: common.cancelAccent,
    },
  });

  // A press on the present mode must do nothing, or it would stop a running recording. While the
  // recorder is starting or stopping the mode stays as well. Otherwise a recording that runs is
  // ended first, as its stop button goes with the voice part.
  const switchTo = (chosen: Mode) => {
    if (chosen === mode || sending || recorder === "starting" || recorder === "stopping") return;
    void memo.stop();
    Keyboard.dismiss();
    setError(null);
    setMode(chosen);
  };
  const record = () => {
    setError(null);
    void memo.start();
  };

  const { send, failure } = useSendFeedback(uploads.markFailed);
  const opinion = opinionOf(mode, { text, uploads, memo: file });
  // Numbers the failed pictures as the user counts them: if the second of three failed, the list
  // holds just missingImage(2). In voice mode it is empty, since pictures don't go along and
  // needn't be asked about.
  const missing = uploads.drafts.flatMap(({ failed }, place) =>
    mode === "text" && failed ? t.missingImage(place + 1) : [],
  );
  const press = () => {
    if (missing.length === 0) sendNow();
    else confirm(t.missingTitle, missing.join("\n"), t.sendWithout, sendNow, false);
  };
  // Without an opinion there is nothing to send, whichever way the call came.
  const sendNow = () => {
    if (!opinion) return;
    Keyboard.dismiss();
    uploads.forgetError();
    // Runs after success alone, so a failed attempt leaves the draft and the open form as they
    // were. The draft goes before the form closes, or the next one would open with text that has
    // been sent.
    const sent = () => {
      draft.drop();
      toast(t.thanks);
      close(leave);
    };
    void submit("save", () => send(opinion, tellsClient ? clientInfo : null).then(sent), failure);
  };
  // Sending comes first, as it matters in both modes; uploads are named just where the pictures
  // would be part of the feedback.
  const sendLabel = () => {
    if (sending) return common.sending;
    return mode === "text" && uploads.uploading ? t.uploading : t.sendFeedback;
  };

  // In text mode an upload error takes the place of the form's own; in voice mode it stays hidden.
  // The button isn't disabled while sending, even if there is no opinion by then, and shows itself
  // as busy instead.
  return (
    <FeedbackCard onClose={leave} busy={sending}>
      <Segmented
        fill
        options={[
          { key: "text", label: t.modeText },
          { key: "voice", label: t.modeVoice },
        ]}
        value={mode}
        onChange={switchTo}
        style={styles.modes}
      />
      {mode === "text" ? (
        <TextPart text={text} onChange={write} uploads={uploads} />
      ) : (
        <MemoPart memo={memo} onRecord={record} sending={sending} />
      )}
      {clientInfo !== null && (
        <ClientInfoCheck
          label={t.sendClientInfo(clientInfo)}
          checked={tellsClient}
          onPress={() => setTellsClient(!tellsClient)}
        />
      )}
      <ErrorLine text={(mode === "text" && uploads.error) || error} gap={GAP} style={styles.error} />
      <GradientButton label={sendLabel()} busy={sending} disabled={!opinion && !sending} onPress={press} />
    </FeedbackCard>
  );
}

const GAP = 12;

const styles = StyleSheet.create({
  modes: { marginHorizontal: 0, marginVertical: 0 },
  error: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
});
