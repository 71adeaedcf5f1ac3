/*
 * Shows the map page for the request waiting in `pinPicker` and hands the picks back to the form
 * that made it. Messages of other types go on to the shell's common handler.
 */
import { useLayoutEffect, useRef, useState } from "react";
import { View } from "react-native";
import { useNavigation } from "expo-router";
import { useShell, type WebViewHandle } from "@/shell/useShell";
import type { BridgeMessage } from "@/shell/webPages/bridge";
import { useShellView } from "@/shell/webPages/useShellView";
import { WebPage } from "@/shell/webPages/WebPage";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { LoadingScreen } from "@/ui/waiting/LoadingScreen";
import { pinPage, pinPicker, readPick } from "./pinPicks";
import { placePickerMessages } from "./placePickerMessages";

/** The server's map, on which the user sets a pin or chooses a place for the form below. */
export function PinPickerScreen() {
  const { onWebMessage } = useShell();
  const navigation = useNavigation();
  const t = useT(placePickerMessages);
  const { ground } = useTheme();
  // Kept for the screen's lifetime: the shared slot is emptied after the first pick, but later
  // picks must still reach the same form.
  const [request] = useState(pinPicker.request);
  // Without a request the plain map opens, and its picks are dropped below.
  const path = request?.path ?? pinPage();
  const view = useRef<WebViewHandle | null>(null);
  const shellView = useShellView(path, view);

  const title = request?.group ? t.place : t.label;
  useLayoutEffect(() => navigation.setOptions({ title }), [navigation, title]);

  const onMessage = (message: BridgeMessage) => {
    if (message.type !== "pin") {
      onWebMessage(shellView(), message);
      return;
    }
    const pick = readPick(message);
    if (!pick || !request) return;
    request.onPick(pick);
    // Empties the slot only while it still holds this request, so that a newer form's request
    // survives.
    if (pinPicker.request === request) pinPicker.request = null;
  };

  return (
    <View style={{ flex: 1, backgroundColor: ground }}>
      <WebPage
        ref={view}
        initialPath={path}
        dockSpace={0}
        pushed
        embedded
        historyGestures={false}
        placeholder={<LoadingScreen />}
        onMessage={onMessage}
      />
    </View>
  );
}
