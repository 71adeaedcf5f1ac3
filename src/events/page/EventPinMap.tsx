/*
 * Shows a picture of the map around an event's point, with a text link under it; a press on either
 * opens the route in the system browser. The picture is a page under KAVRO_URL that takes the
 * point as `lat` and `lng` and loads with the session cookie. If it fails, it is unmounted and the
 * box stays, empty but still pressable, until useAskAgain calls back.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { openSystemBrowser } from "@/platform/pages/browser";
import { useAskAgain } from "@/platform/pictures/failedPictures";
import { PagePicture } from "@/platform/pictures/PagePicture";
import { Pressable } from "@/platform/Pressable";
import { KAVRO_URL, USER_AGENT_SUFFIX } from "@/session/config";
import type { MapPoint } from "@/session/records";
import { useSessionCookie } from "@/shell/webPages/useSessionCookie";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { eventMessages } from "../eventMessages";
import { routeHref } from "../eventPaths";

/** Where on the map an event is, and the way there. */
export function EventPinMap({ point }: { point: MapPoint }) {
  const theme = useTheme();
  const t = useT(eventMessages);
  const cookie = useSessionCookie();
  const [failed, setFailed] = useState(false);
  // Clearing the flag mounts a new PagePicture, so the map loads from the start.
  useAskAgain(failed, () => setFailed(false));
  const showRoute = () => {
    // A browser that won't open leaves the page as it is, without a message.
    openSystemBrowser(routeHref(point)).catch(() => {});
  };
  return (
    <View style={styles.map}>
      {/* The link below says the same in words. */}
      <View aria-hidden importantForAccessibility="no-hide-descendants">
        <Pressable onPress={showRoute} tabIndex={-1} style={[styles.box, { backgroundColor: theme.fill }]}>
          {!failed && (
            <PagePicture
              // A page that has loaded doesn't follow a new address.
              key={`${point.lat},${point.lng}`}
              address={`${KAVRO_URL}/kort/punkt?lat=${point.lat}&lng=${point.lng}`}
              cookie={cookie}
              userAgentSuffix={USER_AGENT_SUFFIX}
              onFailed={() => setFailed(true)}
            />
          )}
        </Pressable>
      </View>
      <Pressable onPress={showRoute} accessibilityRole="link" style={styles.link}>
        <Ionicons name="navigate-outline" size={16} color={theme.link} />
        <Text style={[styles.linkText, { color: theme.link }]}>{t.showRoute}</Text>
      </Pressable>
    </View>
  );
}

/**
 * The box has a fixed height, so the link below doesn't move when the picture goes. `overflow`
 * cuts the picture to the round corners.
 */
const styles = StyleSheet.create({
  map: { marginTop: 4 },
  box: { height: 160, borderRadius: 12, overflow: "hidden" },
  link: { flexDirection: "row", alignItems: "center", alignSelf: "flex-start", gap: 6, minHeight: 44 },
  linkText: { fontSize: 15, fontWeight: "500" },
});
