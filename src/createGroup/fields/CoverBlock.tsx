/*
 * Shows the cover of the new group as one large button that opens the choice of a picture. It only
 * reads the answers; choosing and uploading happen behind `onChoose`, and the outcome comes back
 * through the store. While an upload is under way, presses do nothing.
 */
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { COVER_ASPECT } from "@/compose/crop/aspects";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useStorePart } from "@/ui/store";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import type { AnswerStore } from "../answers";
import { Field } from "../parts/Field";
import { createGroupMessages } from "../texts/createGroupMessages";

interface Props {
  answers: AnswerStore;
  onChoose: () => void;
  note?: string;
  help?: string;
}

export function CoverBlock({ answers, onChoose, ...texts }: Props) {
  const t = useT(createGroupMessages);
  const theme = useTheme();
  const uploading = useStorePart(answers, ({ coverUploading }) => coverUploading !== null);
  // The picture on its way goes before the finished cover. While another is still being chosen,
  // `coverUploading` is `{ picture: null }`, so the old cover stays in view; with neither there is
  // null, and the plain field shows.
  const picture = useStorePart(
    answers,
    ({ coverUploading, cover }) => coverUploading?.picture ?? cover?.url ?? null,
  );

  // The upload goes first: a cover being replaced says that it is uploading, not that it can be
  // changed.
  const label = uploading ? t.uploading : picture === null ? t.chooseImage : t.changeImage;
  // A picture can have any colours, so the label over it gets white on a dark ground in light and
  // dark themes alike. Without one it follows the theme.
  const colours =
    picture === null
      ? { text: theme.text, ground: theme.surface }
      : { text: "#ffffff", ground: "rgba(0,0,0,0.6)" };
  return (
    <Field label={t.coverImage} {...texts}>
      <Pressable
        onPress={() => !uploading && onChoose()}
        accessibilityRole="button"
        aria-label={label}
        aria-busy={uploading}
        aria-disabled={uploading}
        style={({ pressed }) => [
          styles.area,
          { backgroundColor: theme.field, borderColor: theme.inputBorder },
          pressed && !uploading && styles.pressed,
        ]}
      >
        {picture !== null && <Image source={picture} contentFit="cover" style={StyleSheet.absoluteFill} />}
        <View style={[styles.pill, { backgroundColor: colours.ground }]}>
          {uploading ? (
            <ActivityIndicator size={18} color={colours.text} aria-hidden />
          ) : (
            <Ionicons name="image-outline" size={18} color={colours.text} />
          )}
          <Text style={[styles.label, { color: colours.text }]}>{label}</Text>
        </View>
      </Pressable>
    </Field>
  );
}

const styles = StyleSheet.create({
  area: {
    aspectRatio: COVER_ASPECT,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1,
    borderStyle: "dashed",
    borderRadius: 12,
    overflow: "hidden",
  },
  pressed: { opacity: 0.8 },
  pill: {
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    minHeight: 36,
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderRadius: 18,
  },
  label: { flexShrink: 1, fontSize: 15, fontWeight: "500" },
});
