import { StyleSheet, View, type StyleProp, type ViewStyle } from "react-native";
import { Text } from "@/ui/Text";
import { GroupFade } from "./GroupFade";
import { defaultTileColors, initialsOf } from "./tileRules";

interface Props {
  id: number;
  name: string;
  letters?: boolean;
  /** The box: its size, or its width and proportions, and its corners. */
  style?: StyleProp<ViewStyle>;
}

/** Stands where a group without a picture would show its wide cover. */
export function GroupCoverFallback({ id, name, letters = true, style }: Props) {
  const { background, letter } = defaultTileColors(id);
  return (
    <View aria-hidden style={[styles.box, style]}>
      <GroupFade background={background} />
      {letters && (
        <Text allowFontScaling={false} style={[styles.letters, { color: letter }]}>
          {initialsOf(name)}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: "center", justifyContent: "center", overflow: "hidden" },
  letters: { fontSize: 36, fontWeight: "700" },
});
