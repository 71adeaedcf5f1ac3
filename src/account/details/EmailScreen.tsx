/*
 * Changes the e-mail address in two steps on one screen. First the new address and a proof of
 * identity are sent, which has a code mailed to that address; then the code is typed and
 * confirmed. Which step is showing hangs on sentTo alone: null means the first, an address means
 * the second. The header's button, its validity and its way back follow the same value, and both
 * requests run through the same useSubmit, so they share one saving state and one error.
 */
import { useState } from "react";
import { Stack } from "expo-router";
import { showAlert } from "@/platform/alert";
import { useApi } from "@/session/api/ApiContext";
import { createSendOnce } from "@/session/api/sendOnce";
import { useAuthMaybe } from "@/session/useAuth";
import { useMe, useShell } from "@/shell/useShell";
import { useSubmit } from "@/ui/forms/useSubmit";
import { useSaveHeader } from "@/ui/headers/useSaveHeader";
import { FieldRow } from "@/ui/rows/FieldRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { AccountCodeSection } from "./AccountCodeSection";
import { accountMessages } from "./accountMessages";
import { CodeRow } from "./CodeRow";
import { CurrentPasswordRow } from "./CurrentPasswordRow";
import { identityProof, isProven } from "./identityProof";
import { useHasPassword } from "./useHasPassword";

/** Where the user changes their address: the new one gets a code, and counts once that has been typed here. */
export function EmailScreen() {
  const t = useT(accountMessages);
  const api = useApi();
  const auth = useAuthMaybe();
  const currentAddress = useMe()?.email ?? "";
  const { dockSpace } = useShell();
  const hasPassword = useHasPassword();
  const [address, setAddress] = useState("");
  const [typedProof, setTypedProof] = useState("");
  // Holds the address as it was sent, not as it stands in the field, so the second step names the
  // one that really got the code.
  const [sentTo, setSentTo] = useState<string | null>(null);
  const [code, setCode] = useState("");
  const { running, error, submit } = useSubmit();
  const saving = running !== null;
  // A code works once: after a lost answer it would be refused, though it has done its work.
  const [sendOnce] = useState(() => createSendOnce<unknown>());

  const proof = identityProof(hasPassword, typedProof);
  // The trimmed address is used for the request and for sentTo alike. sentTo is set after the
  // await, so a failed request leaves the user in the first step with everything still typed in.
  const requestCode = async () => {
    const email = address.trim();
    await sendOnce([email, proof], { send: (_, key) => api.requestEmailChange(email, proof, key) });
    setSentTo(email);
  };
  // Nothing after the await runs if the code is refused: the screen stays open with the error. The
  // refresh isn't waited for, so a slow one can't hold up the message or the closing. close is
  // declared further down, which works because confirm runs on a press, after the render has
  // finished.
  const confirm = async () => {
    await sendOnce(code, { send: (_, key) => api.confirmEmailChange(code, key) });
    void auth?.refreshMe();
    showAlert(t.emailChanged);
    close();
  };
  // The address itself stays, so that a slip can be corrected rather than typed anew. The old code
  // is cleared, since the next request brings another one. A typed password stays as well.
  const correctAddress = () => {
    setSentTo(null);
    setCode("");
    // A code proves only once who the user is.
    if (!hasPassword) setTypedProof("");
  };
  // In the first step an "@" and a filled-in proof are enough, the rest of the check being left to
  // the server; in the second, a code that isn't blank. Going back from the second step leads to
  // the first one instead of out of the screen.
  const { close } = useSaveHeader({
    label: sentTo === null ? t.sendCode : t.change,
    dirty: address !== "",
    valid: sentTo === null ? address.includes("@") && isProven(proof) : code.trim() !== "",
    saving,
    back: sentTo === null ? null : correctAddress,
    onSave: () => void submit("save", sentTo === null ? requestCode : confirm, t.emailChangeFailed),
  });

  return (
    <ListScreen dockSpace={dockSpace}>
      <Stack.Screen options={{ title: t.changeEmail }} />
      {sentTo === null ? (
        <>
          <Section footer={t.emailIntro} error={error}>
            <FieldRow
              label={t.newEmail}
              value={address}
              onChangeText={setAddress}
              keyboardType="email-address"
              textContentType="emailAddress"
              autoComplete="email"
              autoCapitalize="none"
              autoCorrect={false}
              maxLength={320}
              autoFocus
            />
          </Section>
          {hasPassword ? (
            <Section>
              <CurrentPasswordRow
                label={t.current}
                placeholder={t.currentPlaceholder}
                value={typedProof}
                onChangeText={setTypedProof}
                sending={saving}
              />
            </Section>
          ) : (
            <AccountCodeSection
              intro={t.emailProofIntro(currentAddress)}
              sendLabel={t.sendProofCode}
              code={typedProof}
              onCode={setTypedProof}
            />
          )}
        </>
      ) : (
        <Section footer={t.emailCodeSent(sentTo)} error={error}>
          <CodeRow label={t.emailCode} value={code} onChangeText={setCode} />
        </Section>
      )}
    </ListScreen>
  );
}
