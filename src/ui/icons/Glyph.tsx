import { useEffect, useState } from "react";
import { StyleSheet, Text, type ColorValue } from "react-native";
import { isLoaded } from "expo-font";
import { iconForReaders, type IconStyle } from "./LineDrawing";

interface IconFont<Name extends string> {
  glyphMap: Record<Name, number | string>;
  getFontFamily(): string;
  loadFont(): Promise<void>;
}

interface GlyphProps<Name extends string> {
  font: IconFont<Name>;
  name: Name;
  size: number;
  color: ColorValue;
  style?: IconStyle;
  accessibilityLabel?: string;
}

/** One character of an icon font. The font is fetched with the first icon drawn; its place is kept until it is there. */
export function Glyph<Name extends string>({
  font,
  name,
  size,
  color,
  style,
  accessibilityLabel,
}: GlyphProps<Name>) {
  const loaded = useIconFont(font);
  const box = {
    fontFamily: font.getFontFamily(),
    fontSize: size,
    lineHeight: size,
    width: size,
    height: size,
    color,
  };
  return (
    <Text
      allowFontScaling={false}
      selectable={false}
      style={[styles.glyph, box, style]}
      {...iconForReaders(accessibilityLabel)}
    >
      {loaded ? character(font.glyphMap[name]) : ""}
    </Text>
  );
}

function character(glyph: number | string): string {
  return typeof glyph === "number" ? String.fromCodePoint(glyph) : glyph;
}

function useIconFont(font: IconFont<string>): boolean {
  const [loaded, setLoaded] = useState(() => isLoaded(font.getFontFamily()));
  useEffect(() => {
    if (loaded) return;
    let drawn = true;
    font.loadFont().then(
      () => drawn && setLoaded(true),
      // The icon's place stays empty; the next icon drawn asks for the font again.
      () => {},
    );
    return () => {
      drawn = false;
    };
  }, [font, loaded]);
  return loaded;
}

const styles = StyleSheet.create({
  glyph: {
    fontWeight: "normal",
    fontStyle: "normal",
    textAlign: "center",
    includeFontPadding: false,
    textAlignVertical: "center",
  },
});
