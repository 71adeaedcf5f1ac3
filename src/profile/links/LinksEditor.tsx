/*
 * Lets the user add, change and remove the links of their profile while they are still drafts. The
 * editor keeps no state: each edit builds a new array and hands it to onChange, and the result
 * shows once the caller passes it back as drafts. Errors are worked out from the drafts while
 * rendering, and the caller decides when they appear. Through the shared map of fields the caller
 * can reach the address input of a given draft.
 */
import type { RefObject } from "react";
import { StyleSheet, View, type TextInput as PlatformTextInput } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Button } from "@/ui/controls/Button";
import { TextField } from "@/ui/controls/TextField";
import { ErrorLine } from "@/ui/ErrorLine";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { profileLinkMessages } from "./profileLinkMessages";
import {
  emptyLinkDraft,
  linkProblem,
  MAX_PROFILE_LINKS,
  PROFILE_LINK_LABEL_MAX,
  PROFILE_LINK_URL_MAX,
  type LinkDraft,
} from "./profileLinks";

interface Props {
  /**
   * No two may have the same key, since edits, removals and input refs all find their row by it.
   */
  drafts: readonly LinkDraft[];
  onChange: (drafts: LinkDraft[]) => void;
  /** Says below each link what is wrong with it. */
  showErrors: boolean;
  /** Gets the address field of each link, by its key. */
  fields: RefObject<Map<string, PlatformTextInput>>;
}

export function LinksEditor({ drafts, onChange, showErrors, fields }: Props) {
  const theme = useTheme();
  const t = useT(profileLinkMessages);
  // Changes go by key and not by position, so a row keeps its inputs when one above it is removed,
  // though its place number drops by one. With nine drafts the add button is there; a press makes
  // ten and it goes. Rows still empty count towards the limit too.
  return (
    <View style={styles.editor}>
      <View>
        <Text accessibilityRole="header" aria-level={2} style={[styles.heading, { color: theme.text }]}>
          {t.heading}
        </Text>
        <Text style={[styles.intro, { color: theme.muted }]}>{t.intro(MAX_PROFILE_LINKS)}</Text>
      </View>
      {drafts.map((draft, index) => (
        <LinkFields
          key={draft.key}
          draft={draft}
          place={index + 1}
          showError={showErrors}
          addressRef={(field) => {
            // React passes null when the input goes away, and deleting the entry then keeps
            // removed rows out of the map.
            if (field) fields.current.set(draft.key, field);
            else fields.current.delete(draft.key);
          }}
          onChange={(changed) => onChange(drafts.map((one) => (one.key === draft.key ? changed : one)))}
          onRemove={() => onChange(drafts.filter(({ key }) => key !== draft.key))}
        />
      ))}
      {drafts.length < MAX_PROFILE_LINKS && (
        <Button
          variant="outline"
          label={t.add}
          onPress={() => onChange([...drafts, emptyLinkDraft()])}
          style={styles.add}
        />
      )}
    </View>
  );
}

interface LinkFieldsProps {
  draft: LinkDraft;
  /** Counted from 1. */
  place: number;
  showError: boolean;
  /**
   * Goes to the address input alone; the title has no problem of its own to lead the user to.
   */
  addressRef: (field: PlatformTextInput | null) => void;
  /**
   * Gets a copy of the draft with one text replaced. The key must stay the same, or the editor
   * won't find the row to change.
   */
  onChange: (draft: LinkDraft) => void;
  onRemove: () => void;
}

function LinkFields({ draft, place, showError, addressRef, onChange, onRemove }: LinkFieldsProps) {
  const theme = useTheme();
  const t = useT(profileLinkMessages);
  // Worked out on each render, so a shown error follows the typing. A blank address with the title
  // "Min have" gives "missing", while a row blank in both gives null and shows no error.
  const problem = showError ? linkProblem(draft) : null;
  // The problem is itself the name of its message, so each LinkProblem needs a text of that name
  // in every language.
  const text = problem && t[problem];
  // The hint repeats the error line so that screen readers give it with the address. Despite
  // maxLength an address can be too long, because that limits what is typed while linkProblem
  // measures the href made from it.
  return (
    <View>
      <View style={styles.link}>
        <View style={styles.fields}>
          <TextField
            value={draft.label}
            onChangeText={(label) => onChange({ ...draft, label })}
            maxLength={PROFILE_LINK_LABEL_MAX}
            placeholder={t.labelPlaceholder}
            accessibilityLabel={t.labelOf(place)}
          />
          <TextField
            ref={addressRef}
            value={draft.url}
            onChangeText={(url) => onChange({ ...draft, url })}
            maxLength={PROFILE_LINK_URL_MAX}
            placeholder={t.urlPlaceholder}
            accessibilityLabel={t.urlOf(place)}
            accessibilityHint={text ?? undefined}
            invalid={problem !== null}
            keyboardType="url"
            autoCapitalize="none"
            autoCorrect={false}
          />
        </View>
        <Pressable
          onPress={onRemove}
          accessibilityRole="button"
          aria-label={t.remove(place)}
          style={({ pressed }) => [styles.remove, pressed && { backgroundColor: theme.surface }]}
        >
          <Ionicons name="close" size={20} color={theme.muted} />
        </Pressable>
      </View>
      <ErrorLine text={text} style={styles.error} />
    </View>
  );
}

const styles = StyleSheet.create({
  editor: { gap: 12 },
  heading: { fontSize: 15, fontWeight: "600" },
  intro: { marginTop: 2, fontSize: 13, lineHeight: 18, fontWeight: "400" },
  link: { flexDirection: "row", alignItems: "center", gap: 4 },
  fields: { flex: 1, gap: 6 },
  remove: { width: 44, height: 44, borderRadius: 8, alignItems: "center", justifyContent: "center" },
  error: { marginTop: 4, fontSize: 13, fontWeight: "400" },
  add: { alignSelf: "flex-start" },
});
