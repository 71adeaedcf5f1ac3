import { useState } from "react";
import { findEverywhere } from "@/session/cache/everywhere";
import { profileKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { isRecord } from "@/session/isRecord";
import type { Person } from "@/session/records";

/** What other records say of a person whose profile has yet to load: they lead there from a post or a list. */
export function useKnownPerson(id: number): Person | undefined {
  const [known] = useState(() => {
    const isPerson = (value: object): value is Person =>
      isRecord(value) && value.id === id && "isBot" in value && isRecord(value.avatar);
    return queryClient.getQueryData(profileKey(id)) ? undefined : findEverywhere(isPerson);
  });
  return known;
}
