import type { StyleProp, ViewStyle } from "react-native";
import NativeWebView from "react-native-webview";
import { openInBrowser } from "./browser";

export interface EmbeddedPageProps {
  /** A whole page, which takes itself to be at `address`. */
  html: string;
  address: string;
  style?: StyleProp<ViewStyle>;
}

/** A small page that the app itself writes around somebody else's player. */
export function EmbeddedPage({ html, address, style }: EmbeddedPageProps) {
  return (
    <NativeWebView
      source={{ html, baseUrl: address }}
      style={style}
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      allowsFullscreenVideo
      scrollEnabled={false}
      // The player's own links lead out of it.
      onOpenWindow={({ nativeEvent }) => {
        openInBrowser(nativeEvent.targetUrl).catch(() => {});
      }}
    />
  );
}
