/*
 * Tests PushSection together with the usePushPermission hook, over mocks of the platform modules.
 * A test sets mockPermission to what the phone should answer, opens the page, and plays a return
 * to the app with comeBack, after which the new answer should show.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { AuthContext, type Auth } from "@/session/useAuth";
import { PushSection } from "./PushSection";
import { usePushPermission } from "./usePushPermission";

/**
 * Names that begin with mock may be used inside the jest.mock factories, which Jest lifts above
 * these lines.
 */
let mockPermission = { status: "", granted: false, canAskAgain: true };
let mockReturn = () => {};
const mockAnnounce = jest.fn();
jest.mock("expo-router", () => ({
  // Without a navigator there is no focus, so an ordinary effect on mount takes its place.
  useFocusEffect: (effect: () => void) => jest.requireActual("react").useEffect(effect, [effect]),
}));
jest.mock("@/platform/push", () => ({
  readPushPermission: async () => mockPermission,
  // Asking ends in a refusal that can't be asked again. The assignment also stores it, so later
  // reads agree.
  askPushPermission: async () => (mockPermission = { status: "", granted: false, canAskAgain: false }),
}));
jest.mock("@/platform/appState", () => ({
  onForeground: (listener: (foreground: boolean) => void) => {
    // Keeps the newest listener for comeBack to call.
    mockReturn = () => listener(true);
    return () => {};
  },
}));
jest.mock("@/platform/spoken/announce", () => ({ announce: (text: string) => mockAnnounce(text) }));

const registerPush = jest.fn();
function Page() {
  return <PushSection {...usePushPermission()} />;
}
async function open() {
  render(
    <AuthContext value={{ registerPush } as unknown as Auth}>
      <Page />
    </AuthContext>,
  );
  // Lets the first reading of the permission finish; the section is empty until then.
  await act(async () => {});
}
const comeBack = () => act(async () => mockReturn());

test("who allows push while the page is open is told of it, and the phone is registered once", async () => {
  mockPermission = { status: "", granted: false, canAskAgain: true };
  await open();
  expect(screen.getByText(/ikke tilmeldt push/)).toBeOnTheScreen();
  await act(async () => fireEvent.press(screen.getByRole("button", { name: "Slå push til" })));
  expect(screen.getByRole("button", { name: "Åbn indstillinger" })).toBeOnTheScreen();

  // Push is now allowed outside the page. Coming back twice shows that only the first return
  // counts as news.
  mockPermission = { status: "", granted: true, canAskAgain: true };
  await comeBack();
  await comeBack();
  expect(screen.getByText(/Du får nu push-notifikationer/)).toBeOnTheScreen();
  expect(mockAnnounce).toHaveBeenCalledTimes(1);
  expect(registerPush).toHaveBeenCalledTimes(1);
});

test("push that was allowed before is nothing new", async () => {
  mockPermission = { status: "", granted: true, canAskAgain: true };
  await open();
  await comeBack();
  expect(screen.getByText(/slår dem til og fra/)).toBeOnTheScreen();
  expect(registerPush).not.toHaveBeenCalled();
});
