/*
 * Holds neither the text nor the address itself: both come in as props and go back through
 * onChange, while only the mark of a refused address and the focus are kept here. The insert
 * button and the address field's submit key run the same check with linkHref. A null from it
 * leaves the form open with an error, and any other result goes to onInsert. While the screen has
 * focus, the back key cancels as the button does.
 */
import { useCallback, useRef, useState } from "react";
import { StyleSheet, View, type TextInput } from "react-native";
import { useFocusEffect } from "expo-router";
import { onBackKey } from "@/platform/backKey";
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { Button } from "@/ui/controls/Button";
import { TextField } from "@/ui/controls/TextField";
import { ErrorLine } from "@/ui/ErrorLine";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useLatest } from "@/ui/useLatest";
import { linkHref } from "./formatted/linkHref";

interface LinkFormProps {
  text: string;
  address: string;
  /**
   * Carries just the field that was typed in, so the parent has to merge it with the other one.
   */
  onChange: (typed: { text?: string; address?: string }) => void;
  onInsert: (text: string, address: string) => void;
  onCancel: () => void;
}

/** Asks for a link's text and address. */
export function LinkForm({ text, address: url, onChange, onInsert, onCancel }: LinkFormProps) {
  const t = useT(postComposerMessages);
  const common = useT(commonMessages);
  /** Something was selected: only its address is missing. */
  const [hasText] = useState(text !== "");
  const [isInvalid, setIsInvalid] = useState(false);
  const address = useRef<TextInput>(null);
  const cancel = useLatest(onCancel);
  // The form stays open behind other tabs and pages, where the key isn't for it.
  useFocusEffect(
    useCallback(
      () =>
        onBackKey(() => {
          // What onBackKey returns goes to useFocusEffect as its cleanup, which runs when the
          // screen loses focus.
          cancel();
          return true;
        }),
      [cancel],
    ),
  );

  const insert = () => {
    const href = linkHref(url);
    if (href === null) setIsInvalid(true);
    else onInsert(text.trim() || url.trim(), href);
  };
  return (
    <View role="group" aria-label={t.insertLink} style={styles.form}>
      <TextField
        value={text}
        onChangeText={(typed) => onChange({ text: typed })}
        placeholder={t.linkTextLabel}
        aria-label={t.linkTextLabel}
        autoFocus={!hasText}
        returnKeyType="next"
        blurOnSubmit={false}
        onSubmitEditing={() => address.current?.focus()}
      />
      <TextField
        ref={address}
        value={url}
        onChangeText={(typed) => {
          onChange({ address: typed });
          // The error goes at the first key and comes back only if the next submit fails too.
          setIsInvalid(false);
        }}
        invalid={isInvalid}
        placeholder={t.linkUrl}
        aria-label={t.linkUrl}
        autoFocus={hasText}
        keyboardType="url"
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="done"
        blurOnSubmit={false}
        onSubmitEditing={insert}
      />
      <ErrorLine gap={8} text={isInvalid && t.linkInvalid} style={styles.error} />
      <View style={styles.buttons}>
        <Button variant="secondary" label={common.cancel} onPress={onCancel} />
        <Button label={t.insertLink} onPress={insert} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 8, paddingVertical: 10 },
  error: { fontSize: 13, fontWeight: "400" },
  buttons: { flexDirection: "row", flexWrap: "wrap", justifyContent: "flex-end", gap: 8 },
});
