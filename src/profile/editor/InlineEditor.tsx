/*
 * Lays out the user's profile as a form, with the state in `useProfileForm` and the layout in
 * `InlineEditor`. Typing goes through `change` into the edits, and the draft that results is
 * handed to `keep`, so that it can be restored later. Saving checks the links first, then sends
 * the edits, and closes the form only if it still shows what was sent. Cancelling and a finished
 * save end the same way: the kept draft is dropped before `onClose` is called.
 */
import { useNavigation, useRoute } from "expo-router";
import { useEffect, useRef, useState } from "react";
import { StyleSheet, View, type TextInput } from "react-native";
import { useUpdateMe } from "@/account/useUpdateMe";
import { Pressable } from "@/platform/Pressable";
import { useApi } from "@/session/api/ApiContext";
import { Button } from "@/ui/controls/Button";
import { fieldStyle } from "@/ui/controls/fieldStyle";
import { TextField } from "@/ui/controls/TextField";
import { ErrorLine } from "@/ui/ErrorLine";
import { withFitting } from "@/ui/forms/draftValues";
import { useEdits } from "@/ui/forms/useEdits";
import { useFormDraft } from "@/ui/forms/useFormDraft";
import { useSubmit } from "@/ui/forms/useSubmit";
import { useLeaveGuard } from "@/ui/headers/useLeaveGuard";
import { Ionicons } from "@/ui/icons/Ionicons";
import { spoken } from "@/ui/rows/spoken";
import { Text } from "@/ui/Text";
import type { TextInputProps } from "@/ui/TextInput";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { locationLabel, lookupLocation } from "@/ui/text/places";
import { useTheme } from "@/ui/theme";
import { useToast } from "@/ui/toast";
import { useLatest } from "@/ui/useLatest";
import { useTextScale } from "@/ui/useTextScale";
import { LinksEditor } from "../links/LinksEditor";
import { linkProblem } from "../links/profileLinks";
import { withNewestLinks } from "../links/withNewestLinks";
import { useLocationPicker } from "../location/useLocationPicker";
import { profileMessages } from "../profileMessages";
import type { Profile } from "../records";
import { editorMessages } from "./editorMessages";
import { accountFields, PROFILE_DRAFT, profileDraft, type ProfileDraft } from "./profileChange";

/**
 * The width a name field starts from at normal text size. Side by side, two need 2 × 130 and the
 * gap of 12, so 272 in all; in less room the second wraps onto a line of its own, and both grow to
 * fill theirs.
 */
const NAME_ROOM = 130;

interface Props {
  profile: Profile;
  onClose: () => void;
}

/** The user's own profile as a form, in the place of what it says. */
export function InlineEditor({ profile, onClose }: Props) {
  const t = useT(editorMessages);
  const common = useT(commonMessages);
  const { draft, change, showErrors, linkFields, error, saving, save, cancel } = useProfileForm(
    profile,
    onClose,
  );
  return (
    <View style={styles.form}>
      <View style={styles.names}>
        <Field
          label={t.firstNames}
          value={draft.firstNames}
          onChangeText={(firstNames) => change({ firstNames })}
          autoComplete="given-name"
        />
        <Field
          label={t.lastNames}
          value={draft.lastNames}
          onChangeText={(lastNames) => change({ lastNames })}
          autoComplete="family-name"
        />
      </View>
      <Hint text={t.realNameHint} />
      <Field
        label={t.bio}
        value={draft.bio}
        onChangeText={(bio) => change({ bio })}
        placeholder={t.bioPlaceholder}
        multiline
        style={styles.bio}
      />
      <PlaceField place={draft.place} onChange={(place) => change({ place })} />
      <LinksEditor
        drafts={draft.links}
        onChange={(links) => change({ links })}
        showErrors={showErrors}
        fields={linkFields}
      />
      <View style={styles.end}>
        <ErrorLine text={error} gap={12} style={styles.error} />
        <View style={styles.buttons}>
          <Button icon="checkmark" label={common.save} busy={saving} onPress={save} style={styles.button} />
          <Button
            icon="close"
            variant="secondary"
            label={common.cancel}
            onPress={cancel}
            style={styles.button}
          />
        </View>
      </View>
    </View>
  );
}

function useProfileForm(profile: Profile, onClose: () => void) {
  const api = useApi();
  const updateMe = useUpdateMe(profile.id);
  const navigation = useNavigation();
  // Identifies this screen among the navigator's routes, so that `save` can tell whether another
  // one lies on top.
  const { key } = useRoute();
  const showToast = useToast();
  const { saveFailed } = useT(profileMessages);
  const { saved } = useT(editorMessages);
  const { running, error, submit } = useSubmit();
  const { restored, keep, drop } = useFormDraft("profile");
  // Worked out from the profile at each render, so it follows a profile that changes while the
  // form is open.
  const from = profileDraft(profile);
  // A kept draft goes through the tests in `PROFILE_DRAFT` before it is used, and with none kept
  // an empty object takes its place.
  const form = useEdits({
    from,
    restored: withFitting(from, restored ?? {}, PROFILE_DRAFT),
    bodyOf: accountFields,
  });
  const draft = form.values;
  const [showErrors, setShowErrors] = useState(false);
  // The text inputs by the key of their link draft, shared with `LinksEditor`. As a ref it can
  // change without a new render.
  const linkFields = useRef(new Map<string, TextInput>());
  // Tells a write still under way that the form was closed meanwhile. Without it, cancelling
  // during a save would lead to a second `onClose` when the answer comes.
  const closed = useRef(false);
  // `write` goes on with the `draft` of the render in which Save was pressed. This reads the one
  // of the latest render instead.
  const newest = useLatest(() => draft);
  const close = () => {
    closed.current = true;
    drop();
    onClose();
  };

  const saving = running !== null;
  useLeaveGuard({ dirty: form.changed, saving, onDiscard: drop });
  // Runs after the first render too, and then whenever the edits give a new draft.
  useEffect(() => keep(form.draft), [form.draft, keep]);

  const save = () => {
    // Only the first link with a problem gets the focus, but `showErrors` goes to the whole links
    // editor and stays on from then on.
    const wrong = draft.links.find((link) => linkProblem(link) !== null);
    if (wrong) {
      setShowErrors(true);
      // It may be out of sight.
      linkFields.current.get(wrong.key)?.focus();
      return;
    }
    const write = async () => {
      // `updateMe` waits for `withNewestLinks`, so if that fails, no change to the account is
      // sent.
      await form.send(async (edits, known) => updateMe(await withNewestLinks(api, profile.id, edits, known)));
      showToast(saved);
      // What was typed meanwhile isn't saved yet, nor is a place that is being chosen on a screen above.
      const isCovered = navigation.getState()?.routes.at(-1)?.key !== key;
      // The drafts are compared by identity: if the bio is typed on while the request runs,
      // `newest()` is another object and the form stays open with the new text. It stays open as
      // well when the navigator has no state, since the screen then counts as covered.
      if (!closed.current && newest() === draft && !isCovered) close();
    };
    void submit("save", write, saveFailed);
  };
  return {
    draft,
    change: form.change,
    showErrors,
    linkFields,
    error,
    saving,
    save,
    cancel: close,
  };
}

/**
 * The visible label is hidden from screen readers because the input carries the same words as its
 * accessibility label; otherwise they would be met twice. At a text scale of 1.5 the basis is 195,
 * so two names need 402 and wrap sooner.
 */
function Field({ label, ...props }: TextInputProps & { label: string }) {
  const theme = useTheme();
  // With large text, the names stand one below the other.
  const flexBasis = NAME_ROOM * useTextScale();
  // A multiline field stands directly in the form's column, where a basis would set its height and
  // not its width. With "auto" its content decides.
  return (
    <View style={[styles.field, { flexBasis: props.multiline ? "auto" : flexBasis }]}>
      <Text aria-hidden style={[styles.label, { color: theme.muted }]}>
        {label}
      </Text>
      <TextField {...props} accessibilityLabel={label} />
    </View>
  );
}

function Hint({ text }: { text: string }) {
  const theme = useTheme();
  return <Text style={[styles.hint, { color: theme.muted }]}>{text}</Text>;
}

interface PlaceFieldProps {
  place: ProfileDraft["place"];
  onChange: (place: ProfileDraft["place"]) => void;
}

/** Looks like a text field, and leads to where a place is chosen. */
function PlaceField({ place, onChange }: PlaceFieldProps) {
  const theme = useTheme();
  const locale = useLocale();
  const { location } = useT(profileMessages);
  const { noLocation } = useT(editorMessages);
  // The choice comes back through `onChange`, and so lands in the draft like typed text; nothing
  // is saved by choosing.
  const pick = useLocationPicker();
  const chosen = lookupLocation(place);
  // When the look-up yields null or undefined, so does `name`, and the field shows `noLocation` in
  // the subtle colour.
  const name = chosen && locationLabel(chosen, locale);
  return (
    <View>
      <Text aria-hidden style={[styles.label, { color: theme.muted }]}>
        {location}
      </Text>
      <Pressable
        accessibilityRole="button"
        aria-label={spoken(location, name ?? noLocation)}
        onPress={() => pick(place, onChange)}
        style={({ pressed }) => [
          fieldStyle(theme),
          styles.place,
          pressed && { backgroundColor: theme.surface },
        ]}
      >
        <Ionicons name="location-outline" size={18} color={theme.muted} />
        <Text style={[styles.placeName, { color: name ? theme.text : theme.subtle }]}>
          {name ?? noLocation}
        </Text>
      </Pressable>
    </View>
  );
}

/**
 * The hint's negative margin takes 6 off the form's gap of 14, which leaves it 8 below the names
 * it belongs to.
 */
const styles = StyleSheet.create({
  form: { gap: 14 },
  names: { flexDirection: "row", flexWrap: "wrap", gap: 12 },
  field: { flexGrow: 1, flexShrink: 1 },
  label: { marginBottom: 4, fontSize: 13, fontWeight: "500" },
  hint: { marginTop: -6, fontSize: 13, lineHeight: 18, fontWeight: "400" },
  bio: { minHeight: 84 },
  place: { flexDirection: "row", alignItems: "center", gap: 8 },
  placeName: { flexShrink: 1, fontSize: 16 },
  end: { gap: 12, marginTop: 4 },
  error: { fontSize: 14, fontWeight: "400" },
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: 12 },
  button: { flexGrow: 1 },
});
