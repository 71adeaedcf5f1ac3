/*
 * Plays a film in a box, with its poster and a spinner on top until the first frame arrives. A
 * failure replaces the whole player with a message and a button for another try. The state runs
 * from `waiting` to `shown` or `failed`, and a retry leads back to `waiting`. The parent steers
 * the film through `ref` and hears of its playing and full screen through the callbacks.
 */
import { useState, type Ref } from "react";
import { ActivityIndicator, StyleSheet, View, type StyleProp, type ViewStyle } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { Film, type FilmCommands, type FilmSource } from "@/platform/pictures/Film";
import { Pressable } from "@/platform/Pressable";
import { Feather } from "@/ui/icons/Feather";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { FILM_PLACEHOLDER } from "../darkGround";

interface PlayingFilmProps {
  ref?: Ref<FilmCommands>;
  source: FilmSource;
  /** The still picture that shows until the film does. */
  poster: string | null;
  /** Whether the still picture fills the box or shows whole. */
  posterFit: "cover" | "contain";
  style?: StyleProp<ViewStyle>;
  onPlaying?: (playing: boolean) => void;
  onFullscreen?: (full: boolean) => void;
}

/** A film that plays from the moment it is there, or says that it can't. */
export function PlayingFilm({ ref, source, poster, posterFit, style, ...props }: PlayingFilmProps) {
  const [state, setState] = useState<"waiting" | "shown" | "failed">("waiting");
  // Returning here takes `Film` out of the tree. A retry therefore mounts a new one, which loads
  // from the start, and `ref` is given null in between.
  if (state === "failed") {
    return (
      <View style={[style, styles.failed]}>
        <PlaybackFailed onRetry={() => setState("waiting")} />
      </View>
    );
  }
  // The film is mounted beneath the cover from the start, because its first frame is what takes
  // the cover away. The cover lets touches through to it.
  return (
    <View style={style}>
      <Film
        ref={ref}
        source={source}
        style={styles.film}
        onPlaying={props.onPlaying}
        onFullscreen={props.onFullscreen}
        onFirstFrame={() => setState("shown")}
        onFailed={() => {
          setState("failed");
          // Tells the parent that nothing plays any more, since the film is about to be removed.
          // `InlinePlayback`, for one, would otherwise go on counting it as playing if the player
          // itself sent no such word.
          props.onPlaying?.(false);
        }}
      />
      {state === "waiting" && (
        <View style={[styles.cover, posterFit === "cover" && styles.filledCover]}>
          <Image source={mediaUrl(poster)} style={StyleSheet.absoluteFill} contentFit={posterFit} />
          <ActivityIndicator color="#ffffff" />
        </View>
      )}
    </View>
  );
}

/**
 * Returns a fragment, so that the sign, the text and the button are laid out directly by the box
 * around them, with its gap and centring.
 */
function PlaybackFailed({ onRetry }: { onRetry: () => void }) {
  const t = useT(commonMessages);
  return (
    <>
      <Feather name="alert-circle" size={28} color="#ffffff" />
      <Text style={styles.text}>{t.cantPlayVideo}</Text>
      <Pressable accessibilityRole="button" onPress={onRetry} style={styles.retry}>
        <Text style={[styles.text, styles.link]}>{t.tryAgain}</Text>
      </Pressable>
    </>
  );
}

const styles = StyleSheet.create({
  film: { width: "100%", height: "100%" },
  cover: {
    ...StyleSheet.absoluteFill,
    pointerEvents: "none",
    alignItems: "center",
    justifyContent: "center",
  },
  filledCover: { backgroundColor: FILM_PLACEHOLDER },
  failed: {
    alignItems: "center",
    justifyContent: "center",
    gap: 6,
    padding: 12,
    backgroundColor: FILM_PLACEHOLDER,
  },
  text: { color: "#ffffff", fontSize: 14, fontWeight: "400", textAlign: "center" },
  retry: { minHeight: 44, paddingHorizontal: 16, justifyContent: "center" },
  link: { textDecorationLine: "underline", fontWeight: "500" },
});
