/*
 * Tests the hook from the choice of a picture to the end of its upload, with pickers, rewriting,
 * alerts and the removal of files replaced by mocks. `openScreen` renders the hook and collects
 * each call of `save` with the means to end it or make it fail, so a test decides in which order
 * things finish. Saving is tied to the place and not to the screen, which is why two screens can
 * compete and the end of a session reaches an upload under way.
 */
import { act, renderHook } from "@testing-library/react-native";
import type { AlertButton } from "@/platform/alert";
import type { LocalFile } from "@/session/api/records";
import { forgetRecords } from "@/session/cache/wipe";
import { useCroppedUpload } from "./useCroppedUpload";

const mockTakePicture = jest.fn();
const mockAlert = jest.fn<void, [string, string?, AlertButton[]?]>();
const mockOpenSettings = jest.fn(async () => {});
const mockDiscard = jest.fn();
const mockRewrite = jest.fn();
/**
 * By default no picture is left over from an earlier run of the app.
 */
const mockLost = jest.fn(async (): Promise<{ uri: string }[]> => []);
// Jest lifts these calls above the constants, so the factories only wrap the mocks in functions,
// which look them up when called.
jest.mock("@/compose/attachments/lostPictures", () => ({
  chooseFor: (_place: string, choose: () => unknown) => choose(),
  takeLostPictures: () => mockLost(),
}));
jest.mock("@/platform/files/pickers", () => ({ takePicture: () => mockTakePicture() }));
jest.mock("@/platform/files/uploadFiles", () => ({ discardCopy: (uri: string) => mockDiscard(uri) }));
jest.mock("@/platform/pictures/rewritePicture", () => ({ rewritePicture: () => mockRewrite() }));
jest.mock("@/platform/alert", () => ({ showAlert: (...alert: [string]) => mockAlert(...alert) }));
jest.mock("@/platform/pages/webCookies", () => ({ forgetWebSession: () => {} }));
jest.mock("@/platform/appSettings", () => ({ openAppSettings: () => mockOpenSettings() }));

const OPENED = { uri: "file:///opened.jpg", width: 800, height: 800 };

// Clearing forgets the calls but keeps the implementations, so answers that a test may have
// replaced are set again here.
beforeEach(() => {
  jest.clearAllMocks();
  mockTakePicture.mockResolvedValue({ uri: "file:///taken.jpg" });
  mockRewrite.mockResolvedValue(OPENED);
});

/** A screen on which a picture is changed. Each save ends when the test says so. */
function openScreen() {
  // All screens here share the place "face", whose saving outlives a screen: a save left open in
  // one test would hold up the first save of the next.
  const saves: { name: string; signal: AbortSignal; end: () => void; fail: () => void }[] = [];
  const save = ({ name }: LocalFile, signal: AbortSignal) =>
    new Promise<void>((end, reject) =>
      saves.push({ name, signal, end, fail: () => reject(new Error("cut")) }),
    );
  const told = { onUnreadable: jest.fn(), onFailed: jest.fn() };
  const { result, unmount } = renderHook(() =>
    useCroppedUpload({ place: "face", aspect: 1, kind: "avatar", save, ...told }),
  );
  // `void` keeps `act` from waiting for the pick itself, which would never return while a test
  // holds the rewriting back.
  const pick = () => act(async () => void result.current.pick("camera"));
  const crop = (name: string) =>
    act(async () =>
      result.current.cropper.props.onCrop({ uri: `file:///${name}`, name, type: "image/jpeg" }),
    );
  return { result, unmount, saves, pick, crop, ...told };
}

test("a camera that the app may not use is told of, with the way to allow it; closing the camera isn't", async () => {
  const { result, pick, onUnreadable } = openScreen();
  // Null is a camera closed without a picture, which is the user's own choice and calls for no
  // alert.
  mockTakePicture.mockResolvedValue(null);
  await pick();
  expect(mockAlert).not.toHaveBeenCalled();

  mockTakePicture.mockResolvedValue("refused");
  await pick();
  const [[title, , buttons] = []] = mockAlert.mock.calls;
  expect(title).toBe("Kavro har ikke adgang til kameraet");
  buttons?.find(({ text }) => text === "Åbn Indstillinger")?.onPress?.();
  expect(mockOpenSettings).toHaveBeenCalled();
  expect(result.current.busy).toBe(false);
  expect(onUnreadable).not.toHaveBeenCalled();
});

test("what the picture belongs to waits from its choice until it is saved, or given up", async () => {
  const { result, saves, pick, crop } = openScreen();
  let open: (picture: typeof OPENED) => void = () => {};
  // Holds the opening of the picture back, to show that `busy` is set before there is anything to
  // crop.
  mockRewrite.mockReturnValueOnce(new Promise((resolve) => (open = resolve)));
  await pick();
  expect(result.current.busy).toBe(true);
  await act(async () => open(OPENED));
  expect(result.current.cropper.props.source).toBe(OPENED);
  await act(async () => result.current.cropper.props.onCancel());
  expect(result.current.busy).toBe(false);
  // The opened picture is a copy too, and nobody needs it once the crop is cancelled.
  expect(mockDiscard).toHaveBeenCalledWith(OPENED.uri);

  await pick();
  await crop("a.jpg");
  expect(result.current).toMatchObject({ busy: true, saving: { name: "a.jpg" } });
  await act(async () => saves[0]?.end());
  expect(result.current).toMatchObject({ busy: false, saving: null });
});

test("the newest choice wins, also over one that is still on its way from another screen", async () => {
  const first = openScreen();
  await first.pick();
  await first.crop("first.jpg");
  // Leaving the screen doesn't end its upload; the second choice is what gives it up.
  first.unmount();
  const second = openScreen();
  await second.pick();
  await second.crop("second.jpg");
  expect(first.saves[0]?.signal.aborted).toBe(true);
  // The server may be at it already: the second mustn't overtake it.
  expect(second.saves).toHaveLength(0);
  // However the first request ends, the second may start from then on. Its failure goes untold, as
  // it had been given up already.
  await act(async () => first.saves[0]?.fail());
  expect(second.saves).toMatchObject([{ name: "second.jpg", signal: { aborted: false } }]);
  await act(async () => second.saves[0]?.fail());
  expect(first.onFailed).not.toHaveBeenCalled();
  // The second was still the newest choice when it failed, so its user has to hear of it.
  expect(second.onFailed).toHaveBeenCalledTimes(1);
});

test("a screen that is gone asks for no cut, and a session that has ended saves nothing", async () => {
  const { saves, unmount, pick, onFailed } = openScreen();
  let open: (picture: typeof OPENED) => void = () => {};
  mockRewrite.mockReturnValueOnce(new Promise((resolve) => (open = resolve)));
  await pick();
  unmount();
  // The picture is ready only after the screen has gone, so it is thrown away instead of being
  // offered for a cut.
  await act(async () => open(OPENED));
  expect(mockDiscard).toHaveBeenCalledWith(OPENED.uri);
  expect(saves).toHaveLength(0);

  const other = openScreen();
  await other.pick();
  await other.crop("a.jpg");
  // Ends the session's records, which aborts the upload at once; the failure that follows counts
  // as no failure.
  forgetRecords();
  expect(other.saves[0]?.signal.aborted).toBe(true);
  await act(async () => other.saves[0]?.fail());
  expect([onFailed, other.onFailed].flatMap(({ mock }) => mock.calls)).toEqual([]);
});

test("a picture that was taken when the app had ended is cut once its screen is open again", async () => {
  mockLost.mockResolvedValueOnce([{ uri: "file:///left.jpg" }]);
  const { result, saves, crop } = openScreen();
  // Nothing is picked here: the empty `act` gives the hook time to find the picture left behind
  // and open it.
  await act(async () => {});
  expect(result.current.cropper.props.source).toBe(OPENED);
  await crop("a.jpg");
  expect(saves).toMatchObject([{ name: "a.jpg" }]);
});
