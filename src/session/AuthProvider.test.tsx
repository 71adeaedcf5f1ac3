/*
 * Renders the provider around a tiny app and checks what a sign-out, or a token that can't be
 * read, leaves of the drafts and the query cache. The app shows the sign-in text until the state
 * is signedIn, and then a Composer that writes as it unmounts. A mocked apiFetch answers the
 * requests, so the presses run through the real Session.
 */
import { useEffect } from "react";
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import * as secureStore from "@/platform/secureStore";
import { AuthProvider } from "./AuthProvider";
import { queryClient } from "./cache/queryClient";
import { getDraft, setDraft } from "./drafts";
import { useAuth } from "./useAuth";

const ME = { id: 7, name: "Rune", avatar: {}, badges: {}, can: {} };

jest.mock("./push", () => ({
  forgetDmNotifications: jest.fn(),
  getPushToken: async () => null,
  pushCapabilities: () => [],
}));
// Names the web versions outright, as the others would need a phone's native modules.
jest.mock("@/platform/push", () => jest.requireActual("@/platform/push.web"));
jest.mock("@/platform/pictures/pictures", () => jest.requireActual("@/platform/pictures/pictures.web"));
jest.mock("@/platform/pages/webCookies", () => jest.requireActual("@/platform/pages/webCookies.web"));
jest.mock("@/platform/secureStore", () => jest.requireActual("@/platform/secureStore.web"));
jest.mock("@/platform/files/cacheFiles", () => jest.requireActual("@/platform/files/cacheFiles.web"));
jest.mock("./api/transport", () => ({
  apiFetch: async (path: string) => ({
    status: 200,
    body: path === "/sessions" ? { data: { token: "t", user: ME } } : { data: ME },
  }),
}));

function App() {
  const { state, login, logout } = useAuth();
  if (state.status !== "signedIn") return <Text onPress={() => login("rune", "hemmelig")}>Log ind</Text>;
  return (
    <>
      <Composer />
      <Text onPress={() => logout()}>Log ud</Text>
    </>
  );
}

/** Saves what was written as it closes. */
function Composer() {
  // With no dependencies the cleanup runs at unmount, which comes after logout() has changed the
  // state. React runs it before the provider's effect for signedOut, so forgetUser() there still
  // catches these writes; wiping within logout() alone would miss them.
  useEffect(
    () => () => {
      setDraft("message:12", "En hemmelighed", []);
      queryClient.setQueryData(["dm", "conversations"], ["En hemmelighed"]);
    },
    [],
  );
  return null;
}

test("what the signed-in screens save as they close goes with their user", async () => {
  render(
    <AuthProvider>
      <App />
    </AuthProvider>,
  );
  await act(async () => fireEvent.press(screen.getByText("Log ind")));
  await act(async () => fireEvent.press(screen.getByText("Log ud")));
  expect(screen.getByText("Log ind")).toBeVisible();
  expect(getDraft("message:12")).toBeNull();
  expect(queryClient.getQueryCache().getAll()).toEqual([]);
});

test("a token that the phone can't read for once costs nobody their drafts", async () => {
  setDraft("message:12", "Ikke sendt endnu", []);
  // Throwing differs from returning null: it doesn't say that nobody is signed in. So the sign-in
  // text may show, but the drafts have to stay.
  jest.spyOn(secureStore, "readSecret").mockImplementation(() => {
    throw new Error("The key store is busy");
  });
  render(
    <AuthProvider>
      <App />
    </AuthProvider>,
  );
  expect(await screen.findByText("Log ind")).toBeVisible();
  expect(getDraft("message:12")?.text).toBe("Ikke sendt endnu");
});
