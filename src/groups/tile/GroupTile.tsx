import { StyleSheet, View } from "react-native";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import { CoverPicture } from "./CoverPicture";
import { GroupFade } from "./GroupFade";
import { defaultTileColors, initialsOf, tileRadius } from "./tileRules";

interface Props {
  id: number;
  name: string;
  cover?: string | null;
  size?: number;
  /** Lets the letter tile's colour fade a little. */
  fade?: boolean;
}

/** The small square by which a group is known: its picture, or letters on its own colour. */
export function GroupTile({ id, name, cover, size = 48, fade = false }: Props) {
  const square = { width: size, height: size, borderRadius: tileRadius(size) };
  const address = mediaUrl(cover);
  if (address) return <CoverPicture address={address} style={square} />;

  const { background, letter } = defaultTileColors(id);
  return (
    <View aria-hidden style={[styles.box, square, !fade && { backgroundColor: background }]}>
      {fade && <GroupFade background={background} soft />}
      <Text
        allowFontScaling={false}
        style={{ color: letter, fontSize: Math.round(size * 0.36), fontWeight: "600" }}
      >
        {initialsOf(name, size < 28 ? 1 : 2)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: "center", justifyContent: "center", overflow: "hidden" },
});
