import { lazy, Suspense, useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { useColourScheme } from "@/platform/colourScheme";
import { useAuth } from "@/session/useAuth";
import { releaseSplash } from "@/ui/waiting/splash";

const LoginScreen = lazy(() => import("./LoginScreen").then((module) => ({ default: module.LoginScreen })));
const OfflineScreen = lazy(() =>
  import("./OfflineScreen").then((module) => ({ default: module.OfflineScreen })),
);
const SignedIn = lazy(() => import("./SignedIn").then((module) => ({ default: module.SignedIn })));

/** Picks what the session's state calls for: nothing yet, the offline screen, the sign-in screen or the app. */
export function Gate() {
  const { state } = useAuth();
  const beforeSignIn = state.status === "offline" || state.status === "signedOut";

  useEffect(() => {
    if (beforeSignIn) releaseSplash();
  }, [beforeSignIn]);

  return (
    <Suspense fallback={<Blank />}>
      {state.status === "loading" && <Blank />}
      {state.status === "offline" && <OfflineScreen />}
      {state.status === "signedOut" && <LoginScreen />}
      {state.status === "signedIn" && <SignedIn key={state.token} me={state.me} token={state.token} />}
    </Suspense>
  );
}

function Blank() {
  return (
    <View style={[styles.fill, { backgroundColor: useColourScheme() === "dark" ? "#030712" : "#ffffff" }]} />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
