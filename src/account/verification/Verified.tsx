/*
 * Shows since when the user is verified, and takes the proof back once they confirm. A press goes
 * through `confirm` to `submit`, which runs `remove`; that asks the server, then settles by the
 * cached profile whether it has worked.
 */
import type { Profile } from "@/profile/records";
import { useApi } from "@/session/api/ApiContext";
import { profileKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import type { Instant } from "@/session/records";
import { useSubmit } from "@/ui/forms/useSubmit";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Section } from "@/ui/rows/Section";
import { ValueRow } from "@/ui/rows/ValueRow";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { formatLongDate } from "@/ui/text/dates";
import { useLocale, useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { verificationMessages } from "./verificationMessages";

interface Props {
  userId: number;
  since: Instant;
}

/** The proof that the user has given, and the way to take it back. */
export function Verified({ userId, since }: Props) {
  const t = useT(verificationMessages);
  const locale = useLocale();
  const api = useApi();
  const toast = useToast();
  const { confirm } = useConfirm();
  const { running, submit } = useSubmit<"remove">();
  const removing = running !== null;

  const remove = async () => {
    const queryKey = profileKey(userId);
    // On success the date is emptied before the profile is read again, so that a failed reading
    // can't leave the old date and make a removal look refused. A failed call is swallowed here,
    // and so the reading below follows in either case.
    await api.removeIdentityVerification().then(
      () =>
        queryClient.setQueryData<Profile>(
          queryKey,
          (profile) => profile && { ...profile, mitIdVerifiedAt: null },
        ),
      // It may be gone all the same, when only the answer was lost: the profile tells.
      () => {},
    );
    // Awaited, as the next line judges by what it brings. If the answer was lost but the server
    // has removed the proof, the date comes back empty and no toast is shown; if the date is still
    // there, the toast tells.
    await queryClient.invalidateQueries({ queryKey });
    if (queryClient.getQueryData<Profile>(queryKey)?.mitIdVerifiedAt) toast(t.removeFailed);
  };
  return (
    <>
      <Section title={t.mitidHeading} footer={t.badgeExplained}>
        <ValueRow
          icon="shield-checkmark"
          label={t.verified}
          hint={t.confirmedWithMitid(formatLongDate(since, locale))}
        />
      </Section>
      <Section footer={t.removeExplained}>
        <ButtonRow
          destructive
          label={removing ? t.removing : t.remove}
          busy={removing}
          onPress={() =>
            confirm(
              t.removeConfirmTitle,
              t.removeConfirmBody,
              t.remove,
              () => void submit("remove", remove, t.removeFailed),
            )
          }
        />
      </Section>
    </>
  );
}
