/*
 * Shows a row of overlapping avatars with a count of the members beyond them, and acts as a button
 * if it gets a handler. The faces come from a query, and until they arrive an empty box of the
 * same height keeps the page from jumping. A set shared by all instances remembers which groups
 * have been shown, so it decides whether the faces fade in.
 */
import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import Animated, { FadeIn } from "react-native-reanimated";
import { Pressable } from "@/platform/Pressable";
import { Avatar } from "@/ui/Avatar";
import { Text } from "@/ui/Text";
import { formatCount, memberCountLabel } from "@/ui/text/counts";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { usePhoneSetting } from "@/ui/usePhoneSetting";
import { groupMessages } from "../groupMessages";
import { useFacepile } from "../members/queries";
import type { Group } from "../records";

const FACE = 32;
const RING = 2;
const MOST_FACES = 8;
const FADE_MS = 300;

/** The groups whose faces have been shown in this run: they don't fade in again. */
const seen = new Set<string>();

interface Props {
  group: Group;
  /** Shows the members; missing where the page doesn't list them. */
  onPress?: () => void;
}

/** The faces of a few members, and how many there are besides them. */
export function FacePile({ group: { slug, can, memberCount }, onPress }: Props) {
  const theme = useTheme();
  const t = useT(groupMessages);
  const locale = useLocale();
  const { data: members, isLoading } = useFacepile(slug, can.readContent);
  // Read once, on mounting. The effect below adds the slug while this instance is still shown, and
  // a fresh look at each render would turn off its own fade.
  const [known] = useState(() => seen.has(slug));
  const fades = !usePhoneSetting("reducedMotion") && !known;
  const shown = members !== undefined && members.length > 0;
  // Waits until there are faces, so a group whose members haven't loaded still gets its fade
  // later.
  useEffect(() => {
    if (shown) seen.add(slug);
  }, [shown, slug]);

  // Keeps the place only if faces can be expected. A finished query without members, or a count of
  // 0, shows nothing.
  if (!shown) {
    // Holds the faces' place while they load.
    return isLoading && memberCount > 0 ? <View aria-hidden style={styles.place} /> : null;
  }
  const faces = members.slice(0, MOST_FACES);
  // Counts from the faces really shown, not from MOST_FACES: 23 members with 8 faces give "+15",
  // with 5 faces "+18". At 0 or below the text is left out.
  const more = memberCount - faces.length;
  return (
    <Pressable
      accessibilityRole={onPress && "button"}
      aria-label={t.membersA11y(memberCountLabel(memberCount, locale))}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {faces.map(({ user }) => (
        <Animated.View
          key={user.id}
          entering={fades ? FadeIn.duration(FADE_MS) : undefined}
          style={[styles.face, { borderColor: theme.card, backgroundColor: theme.card }]}
        >
          <Avatar user={user} size={FACE} />
        </Animated.View>
      ))}
      {more > 0 && (
        <Text style={[styles.more, { color: theme.muted }]}>{`+${formatCount(more, locale)}`}</Text>
      )}
    </Pressable>
  );
}

/**
 * The face plus its ring on both sides: 32 + 2 * 2 = 36. The placeholder and the row share it, so
 * they stay equally high.
 */
const HEIGHT = FACE + 2 * RING;
/**
 * Each face pulls the next one 8 over itself. The last face pulls the count too, so its margin of
 * 8 + 6 leaves a gap of 6.
 */
const OVERLAP = 8;

const styles = StyleSheet.create({
  place: { height: HEIGHT },
  row: { minHeight: HEIGHT, flexDirection: "row", alignItems: "center", alignSelf: "flex-start" },
  pressed: { opacity: 0.7 },
  face: { borderWidth: RING, borderRadius: HEIGHT / 2, marginEnd: -OVERLAP },
  more: { marginStart: OVERLAP + 6, fontSize: 13, fontWeight: "400" },
});
