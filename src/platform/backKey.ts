import { BackHandler } from "react-native";

/** The phone hands its key to the navigator by itself; a browser needs `backKey.web.ts` for it. */
export function followBackKey(): void {}

/** The newest handler is asked first; one that returns true has used the key. */
export function onBackKey(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener("hardwareBackPress", handler);
  return () => subscription.remove();
}
