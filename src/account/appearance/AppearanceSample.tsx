/*
 * Draws a fixed example post from translated texts and the current theme. It takes no props and
 * keeps no state: the theme hook gives the colours and the message hook the words, so a new choice
 * reaches it through them.
 */
import { StyleSheet, View } from "react-native";
import { BODY_LINE, BODY_SIZE } from "@/richText/body/bodyType";
import { Section } from "@/ui/rows/Section";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { appearanceMessages } from "./appearanceMessages";

/** A post that nobody wrote, on which each choice shows as it is made. */
export function AppearanceSample() {
  const theme = useTheme();
  const t = useT(appearanceMessages);
  // The post is hidden from screen readers, but the section's title lies outside the hidden view.
  // The link is underlined just when the theme has high contrast, as the setting's own description
  // promises.
  return (
    <Section title={t.sampleHeading}>
      <View aria-hidden style={styles.post}>
        <View style={styles.byline}>
          <View style={[styles.face, { backgroundColor: theme.primaryMuted }]}>
            <Text style={[styles.initials, { color: theme.primary }]}>SD</Text>
          </View>
          <View style={styles.names}>
            <Text style={[styles.name, { color: theme.text }]}>{t.sampleName}</Text>
            <Text style={[styles.time, { color: theme.muted }]}>{t.sampleTime}</Text>
          </View>
        </View>
        <Text style={[styles.body, { color: theme.text }]}>
          {t.sampleText}{" "}
          <Text style={[styles.link, { color: theme.primary }, theme.contrast && styles.underlined]}>
            {t.sampleLink}
          </Text>
        </Text>
      </View>
    </Section>
  );
}

/**
 * Colours are left out because they depend on the theme at each render. The face's radius of 18 is
 * half its side of 36, which makes it a circle.
 */
const styles = StyleSheet.create({
  post: { padding: 16, gap: 10 },
  byline: { flexDirection: "row", alignItems: "center", gap: 10 },
  face: { width: 36, height: 36, borderRadius: 18, alignItems: "center", justifyContent: "center" },
  initials: { fontSize: 13, fontWeight: "600" },
  names: { flex: 1 },
  name: { fontSize: 15, fontWeight: "500" },
  time: { fontSize: 13 },
  body: { fontSize: BODY_SIZE, lineHeight: BODY_LINE },
  link: { fontSize: BODY_SIZE },
  underlined: { textDecorationLine: "underline" },
});
