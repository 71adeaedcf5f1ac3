/*
 * Follows the bulb through page changes, a header that hides it, and its introduction. Time is
 * faked, so the 800 ms wait can be checked to the millisecond.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { usePathname } from "expo-router";
import { makeMutable } from "react-native-reanimated";
import { writeSecret } from "@/platform/secureStore";
import { FeedbackBulb } from "./FeedbackBulb";
import { claimBulb, releaseBulb, setBulbGone } from "./registry";

const mockPush = jest.fn();
jest.mock("expo-router", () => ({ usePathname: jest.fn(), useRouter: () => ({ push: mockPush }) }));
jest.mock("@/platform/secureStore", () => ({ readSecret: () => null, writeSecret: jest.fn() }));
jest.mock("@/platform/spoken/announce", () => ({ announce: jest.fn() }));

const bulb = () => screen.queryByRole("button", { name: "Giv feedback" });
const bubble = () => screen.queryByText("Giv feedback her");
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test("the bulb is there on the front page alone, and explains itself until it has been understood", () => {
  jest.mocked(usePathname).mockReturnValue("/grupper");
  render(<FeedbackBulb />);
  expect(bulb()).toBeNull();

  jest.mocked(usePathname).mockReturnValue("/feed");
  screen.rerender(<FeedbackBulb />);
  expect(bulb()).toBeOnTheScreen();
  pass(799);
  const header = {};
  act(() => {
    // The header claims the bulb first, as `setBulbGone` ignores an owner without the claim.
    claimBulb(header, makeMutable(1), makeMutable(54));
    setBulbGone(header, true);
  });
  expect(bulb()).toBeNull();
  // A full wait passes while the bulb is gone and must not count, nor must the 799 ms before it.
  pass(800);
  // Releasing also clears `gone`, so the bulb is back and a new wait of 800 ms begins.
  act(() => releaseBulb(header));
  pass(799);
  expect(bubble()).toBeNull();
  pass(1);
  expect(bubble()).toBeOnTheScreen();

  fireEvent.press(screen.getByRole("button", { name: "Giv feedback" }));
  expect(mockPush).toHaveBeenCalledWith("/feedback");
  // Opening the form counts as having understood, without the bubble's own button being pressed.
  expect(writeSecret).toHaveBeenCalledWith("kavro.feedbackIntroSeen", "1");
  expect(bubble()).toBeNull();
});
