/*
 * Draws the current theme for inspection by eye. Its string values become labelled swatches, and
 * the colour pairs from TEXT_PAIRS become text samples on their real grounds. contrastRatio
 * measures each pair, and a ratio below the theme's limit is marked in bold with that limit beside
 * it.
 */
import { View } from "react-native";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { contrastRatio, TEXT_PAIRS } from "../contrast";

export const title = "Colours";

/** Every colour role, and the text colours on the grounds they stand on. */
export function Page() {
  const theme = useTheme();
  // A high-contrast theme is held to 7, others to 4.5: the WCAG ratios for normal-size text at
  // levels AAA and AA.
  const least = theme.contrast ? 7 : 4.5;
  // Entries that aren't strings can't be painted, so they are dropped; the type predicate lets
  // value be used as a string below.
  const roles = Object.entries(theme).filter(
    (entry): entry is [string, string] => typeof entry[1] === "string",
  );
  return (
    <View style={{ padding: 12, gap: 16 }}>
      <View style={{ flexDirection: "row", flexWrap: "wrap", gap: 8 }}>
        {roles.map(([role, value]) => (
          <View key={role} style={{ minWidth: 112, maxWidth: 160, gap: 2 }}>
            <View
              style={[
                { height: 40, borderRadius: 8, borderWidth: 1, borderColor: theme.border },
                role === "barShadow"
                  ? { backgroundColor: theme.menu, boxShadow: value }
                  : { backgroundColor: value },
              ]}
            />
            <Text style={{ color: theme.text, fontSize: 12, fontWeight: "500" }}>{role}</Text>
            <Text numberOfLines={1} style={{ color: theme.muted, fontSize: 10 }}>
              {value}
            </Text>
          </View>
        ))}
      </View>
      <View style={{ flexDirection: "row", flexWrap: "wrap", gap: 8 }}>
        {TEXT_PAIRS.map((pair) => {
          // The text role comes first, then its grounds from the innermost outwards.
          const [text, ...grounds] = pair;
          const ratio = contrastRatio(theme, pair);
          // Compares the unrounded ratio, so 4.496 is printed as "4.50 (under 4.5)".
          const low = ratio < least;
          return (
            <Layers key={pair.join()} colours={grounds.map((ground) => theme[ground])}>
              <Text style={{ color: theme[text], fontSize: 14 }}>{text}</Text>
              <Text style={{ color: theme[text], fontSize: 11 }}>on {grounds.join(" on ")}</Text>
              <Text style={{ color: theme[text], fontSize: 11, fontWeight: low ? "700" : "300" }}>
                {ratio.toFixed(2)}
                {low && ` (under ${least})`}
              </Text>
            </Layers>
          );
        })}
      </View>
    </View>
  );
}

/**
 * Starts from the content and wraps it once for each colour, so the first colour lies directly
 * behind the text and the last is outermost.
 */
function Layers({ colours, children }: { colours: string[]; children: React.ReactNode }) {
  const content = <View style={{ width: 150, padding: 8 }}>{children}</View>;
  return colours.reduce(
    (inner, backgroundColor) => <View style={{ backgroundColor, borderRadius: 8 }}>{inner}</View>,
    content,
  );
}
