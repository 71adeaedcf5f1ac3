/*
 * Renders a static specimen sheet for checking type by eye: two heading styles, a run of weights
 * upright and italic, then size inheritance, scaling limits and two inputs. It keeps no state and
 * takes its colours from the theme. Shared styles come first in each style array, so a sample's
 * own size, weight or height wins over them.
 */
import { View } from "react-native";
import { EDGE } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { TextInput } from "@/ui/TextInput";
import { useTheme } from "@/ui/theme";
import { DISPLAY, HEADER_TITLE } from "@/ui/typography";

export const title = "Typography";

/**
 * The const assertion keeps the literal types that fontWeight demands; plain strings would not
 * type-check. Each weight doubles as a React key, so it must stay unique.
 */
const WEIGHTS = ["100", "200", "300", "400", "500", "600", "700"] as const;
const SAMPLE = "Blåbærgrød på Ærø, 12.345 kr.";

/** Every text style and its behaviour at the chosen text size. */
export function Page() {
  const theme = useTheme();
  const text = { color: theme.text };
  // Borders and padding count inside a fixed height: the 88 high input keeps 88 - 2 - 16 = 70 for
  // its lines.
  const field = {
    color: theme.text,
    backgroundColor: theme.field,
    borderColor: theme.fieldBorder,
    borderWidth: 1,
    borderRadius: 8,
    paddingHorizontal: EDGE,
  };
  return (
    <View style={{ padding: EDGE, gap: 10 }}>
      <Text style={[text, DISPLAY, { fontSize: 24 }]}>Begivenheder i Ørestad</Text>
      <Text style={[text, HEADER_TITLE]}>Fællesspisning på Åboulevarden</Text>
      {WEIGHTS.map((fontWeight) => (
        <View key={fontWeight}>
          <Text style={[text, { fontSize: 16, fontWeight }]}>
            {fontWeight} {SAMPLE}
          </Text>
          <Text style={[text, { fontSize: 16, fontWeight, fontStyle: "italic" }]}>
            {fontWeight} {SAMPLE}
          </Text>
        </View>
      ))}
      <Text style={text}>Text without a size</Text>
      <Text style={[text, { fontSize: 20 }]}>
        Outer text of size 20 with <Text style={{ fontWeight: "600" }}>an inner one that inherits it</Text>{" "}
        and <Text style={{ fontSize: 10 }}>one of size 10</Text>
      </Text>
      <Text style={[text, { fontSize: 16 }]} maxFontSizeMultiplier={1.1}>
        Enlarged by a tenth at most
      </Text>
      <Text style={[text, { fontSize: 16 }]} allowFontScaling={false}>
        Never enlarged
      </Text>
      <TextInput placeholder="Single line, 44 high" style={[field, { height: 44 }]} />
      <TextInput placeholder="Several lines" multiline style={[field, { height: 88, paddingVertical: 8 }]} />
    </View>
  );
}
