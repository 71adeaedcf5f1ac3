import { StyleSheet } from "react-native";

/** The texts above and below a card of rows. */
export const sectionTexts = StyleSheet.create({
  title: {
    marginStart: 16,
    marginBottom: 6,
    fontSize: 13,
    fontWeight: "500",
    letterSpacing: 0.4,
    textTransform: "uppercase",
  },
  footer: { marginHorizontal: 16, marginTop: 6, fontSize: 13, lineHeight: 18 },
});
