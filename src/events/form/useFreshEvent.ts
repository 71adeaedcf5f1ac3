import { useEffect, useState } from "react";
import { useLatest } from "@/ui/useLatest";
import { useEvent } from "../queries";

/**
 * An event for a form to begin with, read after the form was opened: a list's row, or what was read a moment ago, may
 * lack what somebody else has changed. Later readings only make it newer.
 */
export function useFreshEvent(id: number) {
  const { data, refetch } = useEvent(id, { refetchOnMount: false });
  const [reading, setReading] = useState<"runs" | "done" | { error: Error }>("runs");
  const read = useLatest(async () => {
    setReading("runs");
    const { error } = await refetch();
    setReading(error ? { error } : "done");
  });
  useEffect(() => void read(), [read]);
  return {
    event: reading === "done" ? data : undefined,
    error: typeof reading === "string" ? null : reading.error,
    retry: read,
  };
}
