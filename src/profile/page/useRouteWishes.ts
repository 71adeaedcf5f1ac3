import { useLocalSearchParams, useNavigation } from "expo-router";
import type { NavigationProp, ParamListBase } from "expo-router/react-navigation";
import { useEffect, useEffectEvent } from "react";
import { profileKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { firstValue } from "@/shell/firstValue";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { profileMessages } from "../profileMessages";
import type { Profile } from "../records";
import { profilePageMessages } from "./profilePageMessages";

/**
 * Does what a link asks of a profile, once that has loaded: says how an identity check on a web page has ended, or opens
 * the editor where there is one.
 */
export function useRouteWishes(profile: Profile | undefined, onEdit?: () => void): void {
  const { mitid, reason, rediger } = useLocalSearchParams<Record<"mitid" | "reason" | "rediger", string>>();
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const showToast = useToast();
  const { mitidVerified } = useT(profileMessages);
  const t = useT(profilePageMessages);
  const failures = new Map([
    ["already_verified", t.mitidCprTaken],
    ["no_cpr", t.mitidNoCpr],
  ]);

  const due = profile !== undefined && (mitid !== undefined || rediger !== undefined);
  const act = useEffectEvent(() => {
    const outcome = firstValue(mitid);
    if (outcome === "verified") {
      void queryClient.invalidateQueries({ queryKey: profileKey(profile?.id ?? 0) });
      showToast(mitidVerified);
    } else if (outcome === "error") {
      showToast(failures.get(firstValue(reason)) ?? t.mitidFailed);
    }
    if (firstValue(rediger) === "1") onEdit?.();
    // Once done, it mustn't be done again.
    navigation.setParams({ mitid: undefined, reason: undefined, rediger: undefined });
  });
  useEffect(() => {
    if (due) act();
  }, [due]);
}
