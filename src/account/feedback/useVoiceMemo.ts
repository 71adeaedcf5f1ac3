import { useEffect, useState } from "react";
import { useLatest } from "@/ui/useLatest";
import { VoiceMemo, type MemoTrouble } from "./VoiceMemo";

/** A memo of the form's own; what was said goes with the form. */
export function useVoiceMemo(tell: (trouble: MemoTrouble) => void): VoiceMemo {
  const latestTell = useLatest(tell);
  const [memo] = useState(() => new VoiceMemo(latestTell));
  useEffect(() => () => memo.close(), [memo]);
  return memo;
}
