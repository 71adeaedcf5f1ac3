import { lockAsync, OrientationLock, unlockAsync } from "expo-screen-orientation";

/** Lets the screen turn with the phone until the returned function is called. Some phones don't offer it. */
export function letScreenTurn(): () => void {
  unlockAsync().catch(() => {});
  return () => {
    lockAsync(OrientationLock.PORTRAIT_UP).catch(() => {});
  };
}
