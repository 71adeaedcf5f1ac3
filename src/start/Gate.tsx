import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { useColourScheme } from "@/platform/colourScheme";
import { useAuth } from "@/session/useAuth";
import { releaseSplash } from "@/ui/waiting/splash";
import { LoginScreen } from "./LoginScreen";
import { OfflineScreen } from "./OfflineScreen";
import { SignedIn } from "./SignedIn";

/**
 * Picks what the session's state calls for: nothing yet, the offline screen, the sign-in screen or the app. The
 * screens aren't loaded by `lazy`: each runs when it is first drawn all the same, and what has shown a fallback is
 * held back by React for 300 ms.
 */
export function Gate() {
  const { state } = useAuth();
  const beforeSignIn = state.status === "offline" || state.status === "signedOut";

  useEffect(() => {
    if (beforeSignIn) releaseSplash();
  }, [beforeSignIn]);

  switch (state.status) {
    case "loading":
      return <Blank />;
    case "offline":
      return <OfflineScreen />;
    case "signedOut":
      return <LoginScreen />;
    case "signedIn":
      return <SignedIn key={state.token} me={state.me} token={state.token} />;
  }
}

function Blank() {
  return (
    <View style={[styles.fill, { backgroundColor: useColourScheme() === "dark" ? "#030712" : "#ffffff" }]} />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
