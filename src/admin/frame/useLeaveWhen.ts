import { useIsFocused, useLocalSearchParams, useRoute } from "expo-router";
import { useContext, useEffect } from "react";
import { groupAddress } from "@/groups/groupAddress";
import { stackHref } from "@/shell/paths";
import { StackTabContext } from "@/shell/StackTabContext";
import { useLeaveTo } from "@/shell/useLeaveTo";
import { useLatest } from "@/ui/useLatest";

/** The screens that have left, by their routes' keys: a group and its lists are often refused together. */
const left = new Set<string>();

/**
 * Leaves an administration page on which the viewer may not be: without a word, once, and only while it is in front. To
 * the page below or, when a link had led here, to the group.
 */
export function useLeaveWhen(condition: boolean): void {
  const tab = useContext(StackTabContext);
  const { slug } = useLocalSearchParams<{ slug: string }>();
  const leave = useLatest(useLeaveTo(stackHref(tab, groupAddress(slug))));
  const focused = useIsFocused();
  const { key } = useRoute();
  useEffect(() => {
    if (!condition || !focused || left.has(key)) return;
    left.add(key);
    leave();
  }, [condition, focused, key, leave]);
}
