import { View } from "react-native";
import type { EmbeddedPageProps } from "./EmbeddedPage";

export function EmbeddedPage({ html, style }: EmbeddedPageProps) {
  return (
    <View style={style}>
      {/* A sandbox would shut out the player's own scripts. */}
      {/* oxlint-disable-next-line react/iframe-missing-sandbox */}
      <iframe srcDoc={html} allow="autoplay; encrypted-media; fullscreen" style={FILLS_BOX} />
    </View>
  );
}

const FILLS_BOX = { width: "100%", height: "100%", border: 0 } as const;
