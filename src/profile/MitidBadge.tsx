/*
 * Draws a pill with a checkmark and a localised text in the theme's green. It takes no props and
 * looks nothing up, so whoever renders it decides for whom it appears.
 */
import { StyleSheet, View } from "react-native";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { profileCardMessages } from "./profileCardMessages";

/** Says that a person has confirmed who they are. */
export function MitidBadge() {
  const theme = useTheme();
  const { verifiedWithMitid } = useT(profileCardMessages);
  return (
    <View style={[styles.badge, { backgroundColor: theme.greenBg }]}>
      <Ionicons name="checkmark" size={13} color={theme.green} />
      <Text style={[styles.text, { color: theme.green }]}>{verifiedWithMitid}</Text>
    </View>
  );
}

/**
 * The pill is as wide as its content up to the parent's width; from there the text shrinks and
 * wraps.
 */
const styles = StyleSheet.create({
  badge: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "flex-start",
    gap: 4,
    maxWidth: "100%",
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderRadius: 999,
  },
  text: { flexShrink: 1, fontSize: 13, fontWeight: "500" },
});
