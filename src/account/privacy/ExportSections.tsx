/*
 * Lets the user choose what a copy of their data is to hold, order it, and fetch the finished one.
 * The page follows the server's list: while the newest entry is pending, the switches and the
 * button give way to a notice, and the list is read again and again. An order sends the choice and
 * then reads the same list, which also settles whether the order went through. An older copy that
 * can still be fetched stays on offer meanwhile.
 */
import { useState } from "react";
import { useQuery } from "@tanstack/react-query";
import type { DataExportInclude } from "@/account/records";
import { announce } from "@/platform/spoken/announce";
import { useApi } from "@/session/api/ApiContext";
import { ApiError } from "@/session/api/ApiError";
import { useOnScreen } from "@/session/useOnScreen";
import { useSubmit } from "@/ui/forms/useSubmit";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Section } from "@/ui/rows/Section";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { useT } from "@/ui/text/localisation";
import { exportState } from "./dataExports";
import { privacyMessages } from "./privacyMessages";
import { ReadyExport } from "./ReadyExport";

/** How often the list is read while a copy is being made. */
const POLL_MS = 5000;

/** A copy of the user's data: what it is to hold, its order, and the finished file. */
export function ExportSections() {
  const t = useT(privacyMessages);
  const api = useApi();
  const onScreen = useOnScreen(true);
  const { data, dataUpdatedAt, isPending, refetch } = useQuery({
    queryKey: ["me", "dataExports"],
    queryFn: async () => (await api.dataExports()).data,
    // The list is newest first, so entry 0 is the latest order. When that one isn't pending, or
    // the page is out of view, this gives false, which stops the polling.
    refetchInterval: ({ state }) => onScreen && state.data?.[0]?.status === "pending" && POLL_MS,
  });
  // Expiry is judged by the time of the last reading, not by the clock at each drawing, so the
  // same data gives the same page.
  const { latest, ready } = exportState(data, dataUpdatedAt);
  const isBeingMade = latest === "pending";

  const [include, setInclude] = useState<DataExportInclude>({
    images: true,
    videos: true,
    videoOriginals: false,
    files: true,
  });
  // Originals go only together with videos. Turning videos off clears both, and turning them on
  // again leaves the originals off.
  const choose = (kind: keyof DataExportInclude, on: boolean) => {
    const chosen = { ...include, [kind]: on };
    setInclude({ ...chosen, videoOriginals: chosen.videos && chosen.videoOriginals });
  };
  const kinds = [
    { kind: "images", label: t.images },
    { kind: "videos", label: t.videos },
    {
      kind: "videoOriginals",
      label: t.videoOriginals,
      hint: t.videoOriginalsHint,
      disabled: !include.videos,
    },
    { kind: "files", label: t.otherFiles, hint: t.otherFilesHint },
  ] as const;

  const { running, error, submit } = useSubmit<"order">();
  const ordering = running !== null;
  const order = async () => {
    // The failure is kept rather than thrown, because the list has to be read before it is known
    // to matter. The wrapping object tells a rejection without a reason apart from success, which
    // is null.
    const failure = await api.requestDataExport(include).then(
      () => null,
      (reason: unknown) => ({ reason }),
    );
    // A reading that fails doesn't throw here but gives the data from before, so the order's own
    // failure is still the one that is reported.
    const { data: exports } = await refetch();
    // An order whose answer was lost has failed for the phone alone: the list tells.
    if (failure && exports?.[0]?.status !== "pending") throw failure.reason;
    announce(t.pending);
  };
  // A 409 gets this far only if the list that was read afterwards doesn't have a pending order at
  // its top; otherwise `order` has already let the failure go.
  const failure = (reason: unknown) =>
    reason instanceof ApiError && reason.status === 409 ? t.conflict : t.requestFailed;

  const newOrder = ready ? t.requestNew : t.requestExport;
  // While a new order is under way, the word about the last one's failure is held back, so that it
  // isn't taken for the new one's outcome.
  const status = isBeingMade ? t.pending : latest === "failed" && !ordering && t.failed;
  return (
    <>
      <Section title={t.downloadHeading} footer={t.downloadIntro}>
        {!isBeingMade &&
          kinds.map(({ kind, ...row }) => (
            <SwitchRow key={kind} {...row} value={include[kind]} onChange={(on) => choose(kind, on)} />
          ))}
      </Section>
      <Section footer={status} error={isBeingMade ? null : error}>
        {!isBeingMade && (
          <ButtonRow
            label={ordering ? t.requesting : newOrder}
            busy={ordering}
            disabled={isPending}
            onPress={() => void submit("order", order, failure)}
          />
        )}
      </Section>
      {ready && <ReadyExport ready={ready} onFailed={refetch} />}
    </>
  );
}
