import { ActivityIndicator, StyleSheet, View } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { COVER_ASPECT } from "@/compose/crop/aspects";
import { useCroppedUpload } from "@/compose/crop/useCroppedUpload";
import { Pressable } from "@/platform/Pressable";
import { useApi } from "@/session/api/ApiContext";
import type { createApi } from "@/session/api/createApi";
import type { LocalFile } from "@/session/api/records";
import { Ionicons } from "@/ui/icons/Ionicons";
import { mediaUrl } from "@/ui/mediaUrl";
import { useStorePart } from "@/ui/store";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useToast } from "@/ui/toast";
import type { AnswerStore } from "../answers";
import { coverMessages } from "../texts/coverMessages";
import { Field } from "../parts/Field";
import { createGroupMessages } from "../texts/createGroupMessages";

export function CoverBlock({ answers, ...texts }: { answers: AnswerStore; note?: string; help?: string }) {
  const t = useT(createGroupMessages);
  const failures = useT(coverMessages);
  const theme = useTheme();
  const toast = useToast();
  const api = useApi();
  const uploading = useStorePart(answers, ({ coverUploading }) => coverUploading !== null);
  const picture = useStorePart(answers, ({ coverUploading, cover }) => coverUploading ?? cover?.url ?? null);
  const { pick, cropper } = useCroppedUpload({
    aspect: COVER_ASPECT,
    save: (file) => uploadCover(api, answers, file),
    onUnreadable: () => toast(failures.imageOpenFailed),
    onFailed: () => toast(failures.coverFailed),
  });

  const label = uploading ? t.uploading : picture === null ? t.chooseImage : t.changeImage;
  const colours =
    picture === null
      ? { text: theme.text, ground: theme.surface }
      : { text: "#ffffff", ground: "rgba(0,0,0,0.6)" };
  return (
    <Field label={t.coverImage} {...texts}>
      <Pressable
        onPress={() => !uploading && pick()}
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
      {cropper}
    </Field>
  );
}

/** The picture goes up before there is a group. It may arrive when its field is no longer on screen. */
async function uploadCover(api: ReturnType<typeof createApi>, answers: AnswerStore, file: LocalFile) {
  answers.change({ coverUploading: file.uri });
  try {
    const { id, url } = await api.uploadFile(file, { type: "avatar" });
    answers.change({ cover: { id, url: mediaUrl(url) ?? file.uri } });
  } finally {
    answers.change({ coverUploading: null });
  }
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
