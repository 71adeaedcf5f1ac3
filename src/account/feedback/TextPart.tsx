import { StyleSheet, View } from "react-native";
import { AttachmentGrid } from "@/compose/attachments/AttachmentGrid";
import { pickPhotos } from "@/compose/attachments/pickers";
import type { Uploads } from "@/compose/attachments/useUploads";
import { Pressable } from "@/platform/Pressable";
import { TextField } from "@/ui/controls/TextField";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { feedbackFormMessages } from "./feedbackFormMessages";
import { feedbackMessages } from "./feedbackMessages";

interface Props {
  text: string;
  onChange: (text: string) => void;
  uploads: Uploads;
}

/** Where feedback is written, with pictures if the user likes. */
export function TextPart({ text, onChange, uploads }: Props) {
  const theme = useTheme();
  const t = useT(feedbackFormMessages);
  const { giveFeedback } = useT(feedbackMessages);
  const { full } = uploads;
  return (
    <View>
      <TextField
        multiline
        autoFocus
        value={text}
        onChangeText={onChange}
        placeholder={t.placeholder}
        aria-label={giveFeedback}
        style={styles.field}
      />
      <AttachmentGrid uploads={uploads} tileSize={64} />
      <Pressable
        accessibilityRole="button"
        disabled={full}
        onPress={() => void uploads.add((most) => pickPhotos(most, true))}
        style={({ pressed }) => [styles.add, full ? styles.full : pressed && styles.pressed]}
      >
        <Ionicons name="image-outline" size={22} color={theme.primary} />
        <Text style={[styles.addText, { color: theme.primary }]}>{t.addImage}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  // As high, with the button below it, as the recorder: the card doesn't jump as the user changes between them. Longer
  // texts scroll in the field: the card shares the screen with the keyboard.
  field: { minHeight: 118, maxHeight: 200 },
  add: { minHeight: 44, marginTop: 4, flexDirection: "row", alignItems: "center", gap: 8 },
  addText: { flexShrink: 1, fontSize: 15, fontWeight: "500" },
  full: { opacity: 0.5 },
  pressed: { opacity: 0.6 },
});
