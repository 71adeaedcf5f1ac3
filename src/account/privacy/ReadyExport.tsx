/*
 * Shows a finished copy with its size and expiry, and on a press fetches it and hands it to the
 * share sheet. When that fails, a toast says why and `onFailed` has the parent read its list
 * again, so that a copy that can no longer be fetched can leave the page.
 */
import type { DataExport } from "@/account/records";
import { ApiError } from "@/session/api/ApiError";
import { useAuthMaybe } from "@/session/useAuth";
import { useSubmit } from "@/ui/forms/useSubmit";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Section } from "@/ui/rows/Section";
import { formatShortDateTime } from "@/ui/text/dates";
import { useIntlTag, useLocale, useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { exportSize } from "./dataExports";
import { privacyMessages } from "./privacyMessages";
import { shareExport } from "./shareExport";

interface Props {
  ready: DataExport;
  onFailed: () => void;
}

/** A copy of the user's data that can be fetched and handed on. */
export function ReadyExport({ ready, onFailed }: Props) {
  const t = useT(privacyMessages);
  const locale = useLocale();
  const tag = useIntlTag();
  const toast = useToast();
  const session = useAuthMaybe()?.state;
  const { running, submit } = useSubmit<"download">();

  const download = async () => {
    // Without a token `shareExport` sends no Authorization header at all.
    const token = session?.status === "signedIn" ? session.token : null;
    // The failure is caught here, so `download` still resolves and `submit` gets none to show; the
    // toast tells it instead.
    await shareExport(ready.id, token).catch((failure: unknown) => {
      // 410 is HTTP's "Gone": trying again won't help, so the text asks for a new order.
      const isGone = failure instanceof ApiError && failure.status === 410;
      toast(isGone ? t.expired : t.downloadFailed);
      onFailed();
    });
  };
  // `exportState` picks only copies that have an expiry, so the fallback is there for the type.
  const expiry = formatShortDateTime(ready.expiresAt ?? "", locale);
  return (
    <Section footer={t.ready(exportSize(ready.filesize, tag), expiry)}>
      <ButtonRow
        icon="download-outline"
        label={t.download}
        busy={running !== null}
        onPress={() => void submit("download", download, t.downloadFailed)}
      />
    </Section>
  );
}
