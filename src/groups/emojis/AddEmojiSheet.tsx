/*
 * Shows the sheet in which a picture and a shortcode become an emoji of a group. An EmojiDraft
 * holds the name, the picture and the progress of both; the sheet reads them from its two stores
 * and changes them through its methods. The picture has an upload of its own, and the emoji is
 * created once that is complete. Meanwhile the name is checked with the server, and a known
 * problem with it keeps the add button disabled.
 */
import { Image } from "@/platform/pictures/Image";
import { useEffect, useState } from "react";
import { ActivityIndicator, ScrollView, StyleSheet, View } from "react-native";
import { progressOf, type SendAttachment } from "@/compose/attachments/UploadList";
import { Pressable } from "@/platform/Pressable";
import { useApi } from "@/session/api/ApiContext";
import { Button } from "@/ui/controls/Button";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useDebounced } from "@/ui/lists/useDebounced";
import { Sheet } from "@/ui/sheets/Sheet";
import { useStore } from "@/ui/store";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { TextInput } from "@/ui/TextInput";
import { useTheme } from "@/ui/theme";
import { useToast } from "@/ui/toast";
import { useLatest } from "@/ui/useLatest";
import { groupMessages } from "../groupMessages";
import type { Group } from "../records";
import { EmojiDraft } from "./EmojiDraft";
import { sanitizeEmojiName } from "./emojiNames";
import { pickEmojiFile } from "./pickEmojiFile";
import { useShortcodeCheck } from "./queries";

/**
 * How long the name must stay unchanged before the server is asked about it.
 */
const CHECK_AFTER_MS = 300;

interface Props {
  open: boolean;
  group: Pick<Group, "id" | "slug">;
  onClose: () => void;
  /**
   * Runs after each attempt to create, also a failed one, so it can't count on a new emoji being
   * there.
   */
  onAdded: () => void;
}

/** A picture and a name make an emoji of the group's own. */
export function AddEmojiSheet({ open, group: { id, slug }, onClose, onAdded }: Props) {
  const theme = useTheme();
  const t = useT(groupMessages);
  const { cancel } = useT(commonMessages);
  const api = useApi();
  const showToast = useToast();
  // Resolves to the id of the upload, and passes the remaining arguments on to uploadFile. It goes
  // through useLatest because the draft keeps the function it was made with, while api and the
  // group's id are read anew at each render.
  const upload = useLatest<Parameters<SendAttachment>, Promise<number>>(
    async (file, ...controls) => (await api.uploadFile(file, { type: "emoji", id }, ...controls)).id,
  );
  // The initialiser runs once, so the same draft lasts through all renders and typing doesn't lose
  // the picture.
  const [draft] = useState(() => new EmojiDraft(upload));
  // Covers a sheet that is removed without being closed; `close` clears the draft itself, as the
  // component may stay mounted with `open` false.
  useEffect(() => () => draft.clear(), [draft]);
  const { name, creating, failed } = useStore(draft.state);
  const chosen = useStore(draft.picture.state);
  const { uploading, complete } = progressOf(chosen);
  // The first draft is the one shown; undefined until a picture has been chosen.
  const [picture] = chosen.drafts;
  const problem = useNameProblem(slug, name, open);

  // The cancel button and the sheet's own closing both come here, so neither leaves the draft
  // behind for the next opening.
  const close = () => {
    draft.clear();
    onClose();
  };
  // Two flags give four endings. Made and not given up closes the sheet; not made but given up
  // shows a toast. Made and given up needs neither, and a failure that wasn't given up leaves the
  // sheet open, where `failed` puts the message.
  const create = async () => {
    const { made, givenUp } = await draft.create((emoji) => api.createEmoji(slug, emoji));
    // Without an answer, it may be there all the same.
    onAdded();
    if (made && !givenUp) onClose();
    if (!made && givenUp) showToast(t.emojiCreateFailed);
  };
  // There is one line for messages, so the order decides: a failed picture comes before a failed
  // creation, and either comes before a problem with the name. Errors get the danger colour, a
  // name problem the warning one.
  const error = (picture?.failed && t.imageUploadFailed) || (failed && t.emojiCreateFailed) || null;
  const message = error ?? problem;
  // `problem` is null while the check is still out, so being ready means that no problem is known,
  // not that the name is free.
  const ready = picture !== undefined && complete && name !== "" && !problem;

  // Taps are handled while the keyboard is up, so a button answers the first one. Each change of
  // the name goes through sanitizeEmojiName before it reaches the draft, so the field shows the
  // result and not the raw typing. A failed picture is passed on as null, and the frame then asks
  // for one again.
  return (
    <Sheet open={open} onClose={close} holdsText maxHeightRatio={0.9}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={styles.scroll}
        contentContainerStyle={styles.content}
      >
        <Text accessibilityRole="header" aria-level={2} style={[styles.title, { color: theme.text }]}>
          {t.addEmoji}
        </Text>
        <View style={styles.fields}>
          <PictureButton
            picture={picture && !picture.failed ? picture.uri : null}
            uploading={uploading}
            onPress={() => void draft.pick(pickEmojiFile)}
          />
          <View style={styles.name}>
            <Text style={[styles.label, { color: theme.muted }]}>{t.shortcode}</Text>
            <View style={[styles.field, { backgroundColor: theme.field, borderColor: theme.inputBorder }]}>
              <Text style={[styles.colon, { color: theme.muted }]}>:</Text>
              <TextInput
                value={name}
                onChangeText={(typed) => draft.rename(sanitizeEmojiName(typed))}
                placeholder={t.shortcodePlaceholder}
                aria-label={t.shortcode}
                autoCapitalize="none"
                autoCorrect={false}
                style={[styles.input, { color: theme.text }]}
              />
              <Text style={[styles.colon, { color: theme.muted }]}>:</Text>
            </View>
          </View>
        </View>
        <Text aria-live="polite" style={[styles.message, { color: error ? theme.danger : theme.warn }]}>
          {message}
        </Text>
        <View style={styles.buttons}>
          <Button variant="secondary" label={cancel} onPress={close} />
          <Button
            label={creating ? t.creating : t.add}
            busy={creating}
            disabled={!ready}
            onPress={() => void create()}
          />
        </View>
      </ScrollView>
    </Sheet>
  );
}

/** What stands in the way of a name, once it has stood still and the server has answered. */
function useNameProblem(slug: string, name: string, open: boolean): string | null {
  const t = useT(groupMessages);
  const settled = useDebounced(name, CHECK_AFTER_MS);
  // Not asked while the sheet is closed or for a name of fewer than two characters.
  const { data: check } = useShortcodeCheck(slug, settled, open && settled.length >= 2);
  // While the two differ, the answer belongs to an older name: with "cat" checked and "cats" just
  // typed, nothing is said until "cats" has rested for 300 ms and been answered.
  if (name !== settled || !check || check.available) return null;
  // Names what the shortcode collides with when the server tells, and otherwise says just that it
  // can't be had.
  return check.conflict ? t.shortcodeConflict(check.conflict) : t.shortcodeUnavailable;
}

interface PictureButtonProps {
  /**
   * Null when none is chosen or its upload has failed.
   */
  picture: string | null;
  uploading: boolean;
  onPress: () => void;
}

function PictureButton({ picture, uploading, onPress }: PictureButtonProps) {
  const theme = useTheme();
  const t = useT(groupMessages);
  // Uploading is asked about first, because the picture's address may already be there while it is
  // being sent.
  const content = () => {
    if (uploading) return <ActivityIndicator color={theme.text} aria-hidden />;
    if (picture) return <Image source={picture} contentFit="contain" style={styles.picture} />;
    return <Ionicons name="image-outline" size={26} color={theme.muted} />;
  };
  // The spinner is hidden from screen readers, so aria-busy has to tell them of the upload.
  return (
    <Pressable
      accessibilityRole="button"
      aria-label={picture ? t.chooseOtherImage : t.chooseImage}
      aria-busy={uploading}
      onPress={onPress}
      style={({ pressed }) => [
        styles.frame,
        { borderColor: theme.inputBorder },
        pressed && { backgroundColor: theme.surface },
      ]}
    >
      {content()}
    </Pressable>
  );
}

/**
 * The picture's 48 within the frame's 64 leaves 8 on each side, border included. The input's 42
 * and two borders of 1 make up the field's 44.
 */
const styles = StyleSheet.create({
  scroll: { flexGrow: 0 },
  content: { gap: 12, paddingHorizontal: 20, paddingBottom: 12 },
  title: { fontSize: 20, fontWeight: "600" },
  fields: { flexDirection: "row", alignItems: "flex-end", gap: 12 },
  frame: {
    width: 64,
    height: 64,
    borderRadius: 12,
    borderWidth: 1.5,
    borderStyle: "dashed",
    alignItems: "center",
    justifyContent: "center",
  },
  picture: { width: 48, height: 48 },
  name: { flex: 1, gap: 4 },
  label: { fontSize: 13, fontWeight: "500" },
  field: {
    minHeight: 44,
    flexDirection: "row",
    alignItems: "center",
    gap: 2,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 10,
  },
  colon: { fontSize: 16, fontWeight: "400" },
  input: { flex: 1, minWidth: 0, minHeight: 42, paddingVertical: 0, fontSize: 16, fontWeight: "400" },
  // Its line is kept free, so that nothing jumps when there is something to say.
  message: { minHeight: 20, fontSize: 14, lineHeight: 20, fontWeight: "400" },
  buttons: { flexDirection: "row", flexWrap: "wrap", justifyContent: "flex-end", gap: 8 },
});
