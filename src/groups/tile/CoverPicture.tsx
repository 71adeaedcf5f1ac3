import { Image } from "@/platform/pictures/Image";
import { StyleSheet, View, type StyleProp, type ViewStyle } from "react-native";
import { useTheme } from "@/ui/theme";

interface Props {
  address: string;
  /** The box: its size and its corners. */
  style?: StyleProp<ViewStyle>;
}

/** A group's picture, cut to its box. The group's name stands beside it. */
export function CoverPicture({ address, style }: Props) {
  const { surface2 } = useTheme();
  return (
    <View aria-hidden style={[styles.box, { backgroundColor: surface2 }, style]}>
      <Image
        source={address}
        recyclingKey={address}
        contentFit="cover"
        cachePolicy="memory-disk"
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

const styles = StyleSheet.create({ box: { overflow: "hidden" } });
