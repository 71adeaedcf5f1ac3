/*
 * Asks the server what a deletion would take with it and, by the answer, shows either what stands
 * in the way or the form that deletes. The screen owns the query and hands its answer down as a
 * preview. The form keeps the typed password or e-mail code in its own state and builds the proof
 * from it on each render. The button stays disabled until that proof is filled in, and a failed
 * request ends up as an error beside the field.
 */
import { useState } from "react";
import { Stack } from "expo-router";
import { useQuery } from "@tanstack/react-query";
import type { DeletionPreview } from "@/account/records";
import { groupAddress } from "@/groups/groupAddress";
import { useApi } from "@/session/api/ApiContext";
import { ApiError } from "@/session/api/ApiError";
import { serverMessage } from "@/session/api/serverMessage";
import { useAuthMaybe } from "@/session/useAuth";
import { useMe, useShell } from "@/shell/useShell";
import { useSubmit } from "@/ui/forms/useSubmit";
import { useLeaveGuard } from "@/ui/headers/useLeaveGuard";
import { useOnReturn } from "@/ui/lists/useOnReturn";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { PageWait } from "../settings/PageWait";
import { AccountCodeSection } from "./AccountCodeSection";
import { accountMessages } from "./accountMessages";
import { CurrentPasswordRow } from "./CurrentPasswordRow";
import { identityProof, isProven } from "./identityProof";
import { useHasPassword } from "./useHasPassword";

/** Where the user deletes their account: what goes with it, what stands in the way, and the last word. */
export function DeleteAccountScreen() {
  const t = useT(accountMessages);
  const api = useApi();
  const { dockSpace } = useShell();
  // With both times at zero the answer is stale at once and isn't kept after the screen has gone,
  // so a new visit waits for fresh data.
  const { data, isError, refetch } = useQuery({
    queryKey: ["me", "deletionPreview"],
    queryFn: async () => (await api.deletionPreview()).data,
    staleTime: 0,
    gcTime: 0,
  });
  // They may have made somebody else an administrator meanwhile.
  useOnReturn(() => void refetch());

  // PageWait shows just while there is no answer at all: after a failed refetch the earlier data
  // is still there and decides. One group in soleAdminGroups is enough for Blocked, and so is
  // lastSiteAdmin alone. If a refetch changes the outcome, Deletion unmounts and what was typed
  // goes with it.
  return (
    <ListScreen dockSpace={dockSpace}>
      <Stack.Screen options={{ title: t.deleteTitle }} />
      {!data ? (
        <PageWait failed={isError} onRetry={refetch} />
      ) : data.soleAdminGroups.length > 0 || data.lastSiteAdmin ? (
        <Blocked preview={data} />
      ) : (
        <Deletion preview={data} />
      )}
    </ListScreen>
  );
}

function Blocked({ preview }: { preview: DeletionPreview }) {
  const t = useT(accountMessages);
  const { openPath } = useShell();
  const groups = preview.soleAdminGroups;
  return (
    <>
      <Section footer={t.blocked} />
      {groups.length > 0 && (
        <>
          <Section footer={t.soleAdmin} />
          <Section>
            {groups.map(({ id, name, slug }) => (
              <NavRow key={id} label={name} onPress={() => openPath(groupAddress(slug))} />
            ))}
          </Section>
        </>
      )}
      {preview.lastSiteAdmin && <Section footer={t.lastSiteAdmin} />}
    </>
  );
}

function Deletion({ preview }: { preview: DeletionPreview }) {
  const t = useT(accountMessages);
  const api = useApi();
  // Where there is no auth object, the same deleteAccount call goes to api, with the same proof.
  const auth = useAuthMaybe();
  const address = useMe()?.email ?? "";
  const hasPassword = useHasPassword();
  const [typedProof, setTypedProof] = useState("");
  const { running, error, submit } = useSubmit<"delete">();
  const deleting = running !== null;
  const toast = useToast();
  // Nobody should leave in the belief that the account is gone, and miss that it isn't.
  useLeaveGuard({ dirty: false, saving: deleting, onHeld: () => toast(t.deleting) });

  // One piece of state serves both kinds of proof, because hasPassword stays the same for as long
  // as the form is mounted. A code loses the blanks around it here, a password is taken as typed.
  const proof = identityProof(hasPassword, typedProof);
  const checkProof = hasPassword ? t.checkPassword : t.checkCode;
  // A 422 is taken as a refused proof, so the fallback text asks for another look at the password
  // or code. Other failures, such as a lost connection, get the general text.
  const failed = (failure: unknown) => {
    const refused = failure instanceof ApiError && failure.status === 422;
    return serverMessage(failure, refused ? checkProof : t.deleteFailed);
  };
  const consequences = [
    t.postsAndMessages(preview.posts, preview.messages),
    t.documentsAndEvents(preview.documents, preview.events),
    t.filesRemoved,
  ];
  // The footer is one string of five parts: the warning, an empty one that makes a blank line, and
  // three bulleted consequences.
  return (
    <>
      <Section footer={[t.immediate, "", ...consequences.map((line) => `• ${line}`)].join("\n")} />
      {hasPassword ? (
        <Section error={error}>
          <CurrentPasswordRow
            label={t.confirmPassword}
            value={typedProof}
            onChangeText={setTypedProof}
            sending={deleting}
          />
        </Section>
      ) : (
        <AccountCodeSection
          intro={t.deletionCodeIntro(address)}
          code={typedProof}
          onCode={setTypedProof}
          error={error}
        />
      )}
      <Section>
        <ButtonRow
          destructive
          label={deleting ? t.deleting : t.deleteMyAccount}
          busy={deleting}
          disabled={!isProven(proof)}
          onPress={() => void submit("delete", () => (auth ?? api).deleteAccount(proof), failed)}
        />
      </Section>
    </>
  );
}
