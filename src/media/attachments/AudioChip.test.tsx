/*
 * Drives the chip through a fake sound: presses go in by the buttons, and player reports go in
 * through the callback that the chip's code handed to `openSound`. The tests then look at which
 * player methods were called and which texts are shown.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import type { Sound, SoundStatus } from "@/platform/sound";
import { ToastProvider } from "@/ui/toast";
import { AudioChip } from "./AudioChip";

const mockSound: jest.Mocked<Sound> = {
  play: jest.fn(),
  pause: jest.fn(),
  replay: jest.fn(),
  close: jest.fn(),
};
/**
 * Set when a sound is opened, so `tell` works only after the first press. Jest lifts `jest.mock`
 * above the other code and lets its factory use outer variables only if their names begin with
 * "mock".
 */
let mockTell: (status: SoundStatus) => void;
jest.mock("@/platform/sound", () => ({
  openSound: (_url: string, tell: typeof mockTell) => {
    mockTell = tell;
    return mockSound;
  },
}));
jest.mock("@/ui/icons/Glyph", () => ({ Glyph: () => null }));

const PLAYING = {
  playing: true,
  waiting: false,
  currentTime: 5,
  duration: 65,
  finished: false,
  failed: false,
};
/**
 * Reports a whole status, of which a test names just what differs from `PLAYING`. `act` lets the
 * renders finish before the next check.
 */
const tell = (status: Partial<SoundStatus>) => act(() => mockTell({ ...PLAYING, ...status }));
const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));

function chip(active: boolean) {
  return (
    <ToastProvider>
      <AudioChip a={{ url: "/a.mp3", filename: "møde.mp3" }} active={active} />
    </ToastProvider>
  );
}

test("a recording plays when it is asked to, pauses out of sight, and begins anew after its end", () => {
  render(chip(true));
  // Times are the texts with a colon: there is none before a player exists.
  expect(screen.queryByText(/:/)).toBeNull();
  press("Afspil");
  expect(mockSound.play).toHaveBeenCalledTimes(1);
  tell({});
  expect(screen.getByText("0:05")).toBeOnTheScreen();
  screen.rerender(chip(false));
  expect(mockSound.pause).toHaveBeenCalledTimes(1);
  tell({ playing: false, currentTime: 65, finished: true });
  press("Afspil");
  expect(mockSound.replay).toHaveBeenCalledTimes(1);
  screen.unmount();
  expect(mockSound.close).toHaveBeenCalledTimes(1);
});

test("a recording that can't be fetched says so, and can be tried again", () => {
  render(chip(true));
  press("Afspil");
  // The failure takes the chip back to its unstarted state, so the next press opens a new player
  // and makes the second call of `play`.
  tell({ playing: false, failed: true });
  expect(screen.getByText("Tjek din forbindelse, og prøv igen.")).toBeOnTheScreen();
  press("Afspil");
  expect(mockSound.play).toHaveBeenCalledTimes(2);
});
