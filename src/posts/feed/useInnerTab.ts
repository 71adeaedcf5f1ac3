import { useLocalSearchParams, useRouter } from "expo-router";
import { useEffect, useState } from "react";

export type FeedTab = "grupper" | "nyheder";

/** Which of the home tab's two pages shows. A link to the news names theirs in the route. */
export function useInnerTab(hasNews: boolean) {
  const [tab, pick] = useState<FeedTab>("grupper");
  const router = useRouter();
  const { tab: asked } = useLocalSearchParams<{ tab?: string }>();
  const isSent = hasNews && asked === "nyheder";
  if (isSent && tab !== "nyheder") pick("nyheder");
  if (!hasNews && tab !== "grupper") pick("grupper");
  // Once taken, it mustn't hold the user there.
  useEffect(() => {
    if (isSent) router.setParams({ tab: undefined });
  }, [isSent, router]);
  return { tab, pick };
}
