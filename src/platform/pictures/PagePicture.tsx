import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { WebView } from "react-native-webview";
import { pageSource } from "../pages/webView";

export interface PagePictureProps {
  address: string;
  /** With its attributes: the page is asked for with it. */
  cookie: string | null;
  /** What the view adds to its browser's name. */
  userAgentSuffix: string;
  onFailed: () => void;
}

/** A page of the server that is only looked at. It fills what it stands in, and follows no later change. */
export function PagePicture({ address, cookie, userAgentSuffix, onFailed }: PagePictureProps) {
  const [source] = useState(() => pageSource(address, cookie));
  return (
    <View style={styles.picture}>
      <WebView
        source={source}
        applicationNameForUserAgent={userAgentSuffix}
        sharedCookiesEnabled
        thirdPartyCookiesEnabled
        scrollEnabled={false}
        bounces={false}
        overScrollMode="never"
        onError={onFailed}
        onHttpError={onFailed}
        style={styles.clear}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { ...StyleSheet.absoluteFill, pointerEvents: "none" },
  clear: { backgroundColor: "transparent" },
});
