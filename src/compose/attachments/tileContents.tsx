/*
 * Draws what stands inside an attachment's tile: the picture itself, or an icon above the file's
 * name.
 */
import { StyleSheet, View } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

/** A picture that fills its tile. */
export function PictureInTile({ uri }: { uri: string }) {
  // An empty address is turned into null, so that the image is given no source at all.
  return <Image source={uri || null} contentFit="cover" style={StyleSheet.absoluteFill} />;
}

/** Any file that has no picture. */
export function FileInTile({ name }: { name: string }) {
  const theme = useTheme();
  // A long name loses its middle, which keeps its ending in sight. Enlarged system text stops at
  // 1.3 times, so the name grows from 10 to 13 at most.
  return (
    <View style={styles.file}>
      <Ionicons name="document-outline" size={22} color={theme.muted} />
      <Text
        numberOfLines={2}
        ellipsizeMode="middle"
        maxFontSizeMultiplier={1.3}
        style={[styles.name, { color: theme.text }]}
      >
        {name}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  file: { alignSelf: "stretch", alignItems: "center", gap: 2, paddingHorizontal: 4 },
  name: { fontSize: 10, fontWeight: "400", textAlign: "center" },
});
