import { act, renderHook } from "@testing-library/react-native";
import type { AlertButton } from "@/platform/alert";
import { useCroppedUpload } from "./useCroppedUpload";

const mockTakePicture = jest.fn();
const mockAlert = jest.fn<void, [string, string?, AlertButton[]?]>();
const mockOpenSettings = jest.fn(async () => {});
jest.mock("@/platform/files/pickers", () => ({ takePicture: () => mockTakePicture() }));
jest.mock("@/platform/alert", () => ({ showAlert: (...alert: [string]) => mockAlert(...alert) }));
jest.mock("@/platform/appSettings", () => ({ openAppSettings: () => mockOpenSettings() }));

test("a camera that the app may not use is told of, with the way to allow it; closing the camera isn't", async () => {
  const callbacks = { save: jest.fn(), onUnreadable: jest.fn(), onFailed: jest.fn() };
  const { result } = renderHook(() => useCroppedUpload({ aspect: 1, kind: "avatar", ...callbacks }));
  mockTakePicture.mockResolvedValue(null);
  await act(async () => result.current.pick("camera"));
  expect(mockAlert).not.toHaveBeenCalled();

  mockTakePicture.mockResolvedValue("refused");
  await act(async () => result.current.pick("camera"));
  const [[title, , buttons] = []] = mockAlert.mock.calls;
  expect(title).toBe("Kavro har ikke adgang til kameraet");
  buttons?.find(({ text }) => text === "Åbn Indstillinger")?.onPress?.();
  expect(mockOpenSettings).toHaveBeenCalled();
  expect(result.current.busy).toBe(false);
  expect(callbacks.onUnreadable).not.toHaveBeenCalled();
});
