import { StyleSheet, View, type StyleProp, type ViewStyle } from "react-native";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import type { GroupSummary } from "../records";
import { CoverPicture } from "./CoverPicture";
import { GroupFade } from "./GroupFade";
import { defaultTileColors, initialsOf } from "./tileRules";

interface Props {
  group: Pick<GroupSummary, "id" | "name" | "coverImageUrl">;
  /** Without a picture, the group's letters stand on its colour. */
  letters?: boolean;
  /** The box: its size, or its width and proportions, and its corners. */
  style?: StyleProp<ViewStyle>;
}

/** A group's wide picture, or its own colour where it has none. */
export function GroupCover({ group: { id, name, coverImageUrl }, letters = false, style }: Props) {
  const address = mediaUrl(coverImageUrl);
  if (address) return <CoverPicture address={address} style={style} />;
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
