/*
 * Checks the two rules of the shared bulb state: only the latest claim's owner can change it, and
 * overlays are counted rather than switched on and off.
 */
import { renderHook } from "@testing-library/react-native";
import type { SharedValue } from "react-native-reanimated";
import { bulbState, claimBulb, releaseBulb, setBulbGone, useCoversBulb } from "./registry";

test("only the header that claimed the bulb last moves it", () => {
  // An empty object will do, as the registry only stores shared values and never reads them.
  const value = {} as SharedValue<number>;
  const [old, current] = [{}, {}];
  claimBulb(old, value, value);
  claimBulb(current, value, value);
  setBulbGone(old, true);
  releaseBulb(old);
  expect(bulbState.get()).toMatchObject({ claim: { owner: current }, gone: false });

  setBulbGone(current, true);
  const told = jest.fn();
  const stop = bulbState.onChange(told);
  // Repeating the same value must not tell listeners.
  setBulbGone(current, true);
  expect(told).not.toHaveBeenCalled();
  releaseBulb(current);
  expect(bulbState.get()).toMatchObject({ claim: null, gone: false });
  stop();
});

test("the bulb is covered until every overlay is gone", () => {
  const first = renderHook(({ covers }: { covers: boolean }) => useCoversBulb(covers), {
    initialProps: { covers: true },
  });
  const second = renderHook(() => useCoversBulb(true));
  expect(bulbState.get().covers).toBe(2);
  // Turning false already runs the effect's cleanup, so the unmount further down must not count
  // down again to -1.
  first.rerender({ covers: false });
  second.unmount();
  expect(bulbState.get().covers).toBe(0);
  first.unmount();
  expect(bulbState.get().covers).toBe(0);
});
