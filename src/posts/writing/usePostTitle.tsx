/*
 * Shows or hides the title field of a post whose title lives in the writing, not here. Only
 * whether it is shown and the text set aside while hidden are local state.
 */
import { useState, type ReactNode } from "react";
import { StyleSheet } from "react-native";
import { RING_ROOM } from "@/platform/spoken/focusRing";
import { TextInput } from "@/ui/TextInput";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { postComposerMessages } from "./postComposerMessages";
import type { PostWriting } from "./postIn";

interface PostTitle {
  shown: boolean;
  /** Hides it, and shows it again with what stood there. */
  toggle: () => void;
  field: ReactNode;
}

/** The title of a post, for those that want one. `onEnd` goes on with the post itself. */
export function usePostTitle(
  writing: Pick<PostWriting, "change">,
  title: string,
  onEnd: () => void,
): PostTitle {
  const t = useT(postComposerMessages);
  const theme = useTheme();
  const [shown, setShown] = useState(title !== "");
  const [hidden, setHidden] = useState("");
  // Swaps the title with the one set aside. Hiding "Trip" stores it in `hidden` and empties the
  // writing's title; showing again puts "Trip" back. The setters don't alter `hidden` within this
  // call, so the last line still reads the earlier value.
  const toggle = useLatest(() => {
    setShown(!shown);
    setHidden(title);
    writing.change({ title: shown ? "" : hidden });
  });
  const field = shown && (
    <TextInput
      value={title}
      onChangeText={(typed) => writing.change({ title: typed })}
      placeholder={t.titlePlaceholder}
      aria-label={t.title}
      autoFocus
      returnKeyType="next"
      submitBehavior="submit"
      onSubmitEditing={onEnd}
      style={[styles.title, RING_ROOM, { color: theme.text }]}
    />
  );
  return { shown, toggle, field };
}

const styles = StyleSheet.create({
  title: { marginTop: 12, minHeight: 44, fontSize: 20, fontWeight: "600" },
});
