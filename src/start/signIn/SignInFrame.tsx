import { useState, type ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useKeyboardHeight } from "@/platform/keyboardHeight";
import { EDGE } from "@/ui/layout";
import { AppMark, Wordmark } from "./Brand";
import { useSignInColours } from "./colours";
import { extentOf, SCREEN_PAD, type Extent } from "./keyboardScroll";
import { useScrollAboveKeyboard } from "./useScrollAboveKeyboard";

interface Props {
  /** What is being filled in, by its place in the card; null while nothing is. */
  active: Extent | null;
  /** The mail has been sent, and the card tells of it from its top. */
  sent: boolean;
  children: ReactNode;
}

/** The page around the sign-in card: the brand above it, and the keyboard never over what is being filled in. */
export function SignInFrame({ active, sent, children }: Props) {
  const colours = useSignInColours();
  const insets = useSafeAreaInsets();
  const keyboardHeight = useKeyboardHeight();
  const [viewportHeight, setViewportHeight] = useState(0);
  const [contentHeight, setContentHeight] = useState(0);
  const [columnTop, setColumnTop] = useState(0);
  const [cardTop, setCardTop] = useState(0);

  const scroll = useScrollAboveKeyboard({
    block: active,
    blockOffset: columnTop + cardTop,
    viewportHeight,
    sent,
  });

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
