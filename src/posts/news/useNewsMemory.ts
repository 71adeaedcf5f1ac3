import { useState } from "react";
import { readStored, writeStored } from "@/session/cache/fileStore";
import { isRecord } from "@/session/isRecord";
import { useSelfId } from "@/session/useSelfId";

interface NewsTabMemory {
  /** The key of the chip that was pressed last. */
  chip?: string;
  /** The user doesn't want to be asked for a municipality. */
  pickerClosed?: true;
}

/** What the news page remembers of this user on this phone, also after a sign-out. */
export function useNewsMemory() {
  const file = `news-${useSelfId()}`;
  const [memory, setMemory] = useState(() => readMemory(file));
  const keep = (change: NewsTabMemory) => {
    const changed = { ...memory, ...change };
    setMemory(changed);
    writeStored(file, changed);
  };
  return { memory, keep };
}

function readMemory(file: string): NewsTabMemory {
  const stored = readStored(file);
  if (!isRecord(stored)) return {};
  return {
    ...(typeof stored.chip === "string" && { chip: stored.chip }),
    ...(stored.pickerClosed === true && { pickerClosed: true }),
  };
}
