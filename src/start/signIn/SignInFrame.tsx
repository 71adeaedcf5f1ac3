import { useEffect, useRef, useState, type ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useKeyboardHeight } from "@/platform/keyboardHeight";
import { EDGE } from "@/ui/layout";
import { AppMark, Wordmark } from "./Brand";
import { useSignInColours } from "./colours";
import { extentOf, SCREEN_PAD, scrollAboveKeyboard, type Extent } from "./keyboardScroll";

interface Props {
  /** What is being filled in, by its place in the card; null while nothing is. */
  active: Extent | null;
  children: ReactNode;
}

/** The page around the sign-in card: the brand above it, and the keyboard never over what is being filled in. */
export function SignInFrame({ active, children }: Props) {
  const colours = useSignInColours();
  const insets = useSafeAreaInsets();
  const keyboardHeight = useKeyboardHeight();
  const [viewportHeight, setViewportHeight] = useState(0);
  const [contentHeight, setContentHeight] = useState(0);
  const [columnTop, setColumnTop] = useState(0);
  const [cardTop, setCardTop] = useState(0);

  const scroll = useRef<ScrollView>(null);
  const keyboardWasOpen = useRef(false);
  const offset = columnTop + cardTop;
  const top = active && active.top + offset;
  const bottom = active && active.bottom + offset;
  useEffect(() => {
    const wasOpen = keyboardWasOpen.current;
    keyboardWasOpen.current = keyboardHeight > 0;
    if (keyboardHeight === 0) {
      if (wasOpen) scroll.current?.scrollTo({ y: 0 });
      return;
    }
    if (top === null || bottom === null) return;
    const y = scrollAboveKeyboard({
      block: { top, bottom },
      viewportHeight,
      keyboardHeight,
      topInset: insets.top,
    });
    if (y > 0) scroll.current?.scrollTo({ y });
  }, [keyboardHeight, viewportHeight, top, bottom, insets.top]);

  return (
    <ScrollView
      ref={scroll}
      style={{ backgroundColor: colours.page }}
      contentContainerStyle={[
        styles.content,
        {
          paddingTop: SCREEN_PAD + insets.top,
          paddingBottom: SCREEN_PAD + (keyboardHeight || insets.bottom),
        },
      ]}
      onLayout={({ nativeEvent }) => setViewportHeight(nativeEvent.layout.height)}
      onContentSizeChange={(_, height) => setContentHeight(height)}
      scrollEnabled={contentHeight > viewportHeight + SCREEN_PAD + 1}
      bounces={false}
      overScrollMode="never"
      keyboardShouldPersistTaps="handled"
    >
      <View style={styles.column} onLayout={(event) => setColumnTop(extentOf(event).top)}>
        <View style={styles.brand}>
          <AppMark />
          <Wordmark width={102} />
        </View>
        <View
          style={[styles.card, { backgroundColor: colours.surface, borderColor: colours.border }]}
          onLayout={(event) => setCardTop(extentOf(event).top)}
        >
          {children}
        </View>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: "center", alignItems: "center", paddingHorizontal: EDGE },
  column: { width: "100%", maxWidth: 384 },
  brand: { alignItems: "center", marginBottom: 24 },
  card: {
    padding: 32,
    borderRadius: 16,
    borderWidth: StyleSheet.hairlineWidth,
    boxShadow: "0 1px 3px rgba(0, 0, 0, 0.08)",
  },
});
