import { useState } from "react";
import { useApi } from "@/session/api/ApiContext";
import { useMe } from "@/shell/useShell";
import { useSubmit } from "@/ui/forms/useSubmit";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { accountMessages } from "./accountMessages";
import { CodeRow } from "./CodeRow";

interface Props {
  /** Says what the code is for, until one is sent. */
  intro: string;
  sendLabel?: string;
  code: string;
  onCode: (code: string) => void;
  /** What went wrong with what the code was used for. */
  error?: string | null;
}

/** Has a code sent to the user's address, and takes it: the proof of who has no password. */
export function AccountCodeSection({ intro, sendLabel, code, onCode, error = null }: Props) {
  const t = useT(accountMessages);
  const api = useApi();
  const address = useMe()?.email ?? "";
  const sending = useSubmit<"code">();
  const [sent, setSent] = useState(false);
  const busy = sending.running !== null;

  const send = async () => {
    await api.requestAccountCode();
    setSent(true);
    onCode("");
  };
  const label = sent ? t.sendAgain : (sendLabel ?? t.sendCode);
  return (
    <Section footer={sent ? t.emailCodeSent(address) : intro} error={sending.error ?? error}>
      {sent && <CodeRow label={t.proofCode} value={code} onChangeText={onCode} />}
      <ButtonRow
        label={busy ? t.sendingCode : label}
        busy={busy}
        onPress={() => void sending.submit("code", send, t.sendCodeFailed)}
      />
    </Section>
  );
}
