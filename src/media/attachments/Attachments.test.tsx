/*
 * Renders the attachments of a post whole, with real grid, viewer and film parts, and checks them
 * by what a user can see and press. Icons, the film player and screen turning are replaced, since
 * the tests need only the texts and buttons around them.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { makeAttachment } from "@/demo/attachments";
import { Attachments } from "./Attachments";

jest.mock("@/ui/icons/Glyph", () => ({ Glyph: () => null }));
jest.mock("@/platform/pictures/Film", () => ({ Film: () => null }));
jest.mock("@/platform/orientation", () => ({ letScreenTurn: () => () => {} }));

/**
 * One more than the grid's four cells, so the last cell covers one picture and reads "+1".
 */
const pictures = [1, 2, 3, 4, 5].map((id) => makeAttachment(id, "image", { url: `/${id}.jpg` }));
/**
 * 65 seconds are shown as "1:05".
 */
const film = makeAttachment(6, "video", { url: "/film.mp4", durationSeconds: 65 });

test("a press on a picture opens the viewer at its page, through the host's handling of taps", () => {
  const taps: (() => void)[] = [];
  // This host keeps each action instead of running it, which proves that the press alone opens
  // nothing until the host lets it through.
  const tap = (action: () => void) => () => void taps.push(action);
  render(<Attachments attachments={pictures} active tap={tap} />);
  expect(screen.getByText("+1")).toBeOnTheScreen();
  fireEvent.press(screen.getByRole("imagebutton", { name: "Vis billede 4 af 5" }));
  expect(screen.queryByText("4 / 5")).toBeNull();
  act(() => taps[0]?.());
  expect(screen.getByText("4 / 5")).toBeOnTheScreen();
  fireEvent.press(screen.getByRole("button", { name: "Luk" }));
  expect(screen.queryByText("4 / 5")).toBeNull();
});

test("what can't be shown takes no room", () => {
  render(<Attachments attachments={[makeAttachment(7, "image", { status: "processing" })]} active />);
  expect(screen.toJSON()).toBeNull();
});

test("a lone film plays in its place; one that isn't ready can't be pressed", () => {
  render(<Attachments attachments={[film]} active />);
  expect(screen.getByText("1:05")).toBeOnTheScreen();
  fireEvent.press(screen.getByRole("button", { name: "Afspil video" }));
  expect(screen.queryByRole("button")).toBeNull();
  // The new id changes the key, so this film is mounted afresh and doesn't inherit the playing
  // state of the one before.
  screen.rerender(<Attachments attachments={[{ ...film, id: 8, status: "failed" }]} active />);
  expect(screen.getByLabelText("Videoen kunne ikke behandles")).toBeOnTheScreen();
  expect(screen.queryByRole("button")).toBeNull();
});
