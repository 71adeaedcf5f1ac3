import { useState } from "react";
import { useLatest } from "@/ui/useLatest";
import type { SendAttachment, UploadRules } from "./UploadList";

/** The rules of a list that takes every file. `upload` answers with the id under which the server keeps it. */
export function useUploadTo(upload: SendAttachment): UploadRules {
  const send = useLatest(upload);
  const [rules] = useState(() => ({ send }));
  return rules;
}
