import type { useRouter } from "expo-router";

/** Back to where the user came from; to the inbox when a link had led straight here. */
export function leaveScreen(
  router: Pick<ReturnType<typeof useRouter>, "canGoBack" | "back" | "replace">,
): void {
  if (router.canGoBack()) router.back();
  else router.replace("/beskeder");
}
