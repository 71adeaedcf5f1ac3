import { useState } from "react";
import { pickDocuments } from "@/platform/files/pickers";
import { useApi } from "@/session/api/ApiContext";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { useStillInSight } from "@/ui/useStillInSight";
import type { Group } from "../records";
import { documentMessages } from "./documentMessages";
import { fileDocuments } from "./fileDocuments";

/** What the picker offers. */
const DOCUMENT_TYPES = [
  "application/pdf",
  "application/msword",
  "application/vnd.openxmlformats-officedocument.wordprocessingml.document",
  "application/vnd.oasis.opendocument.text",
  "application/vnd.oasis.opendocument.spreadsheet",
  "application/vnd.oasis.opendocument.presentation",
  "application/vnd.ms-excel",
  "application/vnd.openxmlformats-officedocument.spreadsheetml.sheet",
  "application/vnd.ms-powerpoint",
  "application/vnd.openxmlformats-officedocument.presentationml.presentation",
  "text/csv",
  "text/comma-separated-values",
  "text/plain",
  "application/zip",
  "application/x-zip-compressed",
];

/** Picks files and shares them in the group. It goes on when the user leaves the tab. */
export function useUpload(group: Group, onDone: () => void) {
  const api = useApi();
  const showToast = useToast();
  const { uploadFailed } = useT(documentMessages);
  const [busy, setBusy] = useState(false);
  const [failed, setFailed] = useState(false);
  const isInSight = useStillInSight();

  /** The files go to the folder that is open at the press, whatever the user opens meanwhile. */
  const start = async (folderId: number | null) => {
    // The phone hands over what was chosen a while after that.
    setBusy(true);
    const files = await pickDocuments(DOCUMENT_TYPES).catch(() => []);
    if (files.length === 0) return setBusy(false);
    setFailed(false);
    const filed = await fileDocuments(api, group, files, folderId);
    setBusy(false);
    setFailed(!filed);
    if (!filed && !isInSight()) showToast(uploadFailed);
    onDone();
  };
  return { busy, failed, start };
}
