/*
 * Chooses by the user's profile what the verification page shows: a wait while there is none, then
 * the proof or the way to give it, depending on `mitIdVerifiedAt`. What MitID is stands below in
 * each case.
 */
import { useProfile } from "@/profile/useProfile";
import { useMe, useShell } from "@/shell/useShell";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { PageWait } from "../settings/PageWait";
import { NotVerified } from "./NotVerified";
import { verificationMessages } from "./verificationMessages";
import { Verified } from "./Verified";

/** The settings page on the user's proof of who they are. */
export function VerificationScreen() {
  const me = useMe();
  // The profile is read in a component of its own, as its hook needs an id and hooks can't be
  // called conditionally.
  return me && <Verification userId={me.id} />;
}

function Verification({ userId }: { userId: number }) {
  const t = useT(verificationMessages);
  const { dockSpace } = useShell();
  const { data: profile, isError, refetch } = useProfile(userId);
  // The profile is asked for before the error: one that has been read stays on the page though a
  // later reading fails.
  return (
    <ListScreen dockSpace={dockSpace}>
      {!profile ? (
        <PageWait failed={isError} onRetry={refetch} />
      ) : profile.mitIdVerifiedAt ? (
        <Verified userId={userId} since={profile.mitIdVerifiedAt} />
      ) : (
        <NotVerified />
      )}
      <Section title={t.whatIsMitid} footer={t.mitidExplained} />
    </ListScreen>
  );
}
