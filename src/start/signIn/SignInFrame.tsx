import { useState, type ReactNode } from "react";
import { ScrollView, StyleSheet, useWindowDimensions, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useKeyboardHeight } from "@/platform/fields/keyboardHeight";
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
  const { width } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const keyboardHeight = useKeyboardHeight();
  const [viewportHeight, setViewportHeight] = useState(0);
  const [contentHeight, setContentHeight] = useState(0);
  const [columnTop, setColumnTop] = useState(0);
  const [cardTop, setCardTop] = useState(0);
  const [columnHeight, setColumnHeight] = useState(0);
  /** The room above the brand at the first step. */
  const [firstRoom, setFirstRoom] = useState<number | null>(null);
  const room = Math.max(0, viewportHeight - 2 * SCREEN_PAD - insets.top - insets.bottom - columnHeight);
  if (firstRoom === null && viewportHeight > 0 && columnHeight > 0)
    setFirstRoom(Math.max(0, room - GROWTH) / 2);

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
          // The other steps begin at the same place, as far as they fit: the card must not jump under the finger.
          paddingTop: SCREEN_PAD + insets.top + Math.min(firstRoom ?? 0, room),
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
      <View
        style={styles.column}
        onLayout={(event) => {
          const { top, bottom } = extentOf(event);
          setColumnTop(top);
          setColumnHeight(bottom - top);
        }}
      >
        <View style={styles.brand}>
          <AppMark />
          <Wordmark width={102} />
        </View>
        <View
          style={[
            styles.card,
            width < NARROW && styles.narrow,
            { backgroundColor: colours.surface, borderColor: colours.border },
          ]}
          onLayout={(event) => setCardTop(extentOf(event).top)}
        >
          {children}
        </View>
      </View>
    </ScrollView>
  );
}

/** How much longer the steps after the first one are. */
const GROWTH = 80;
/** Below this width the buttons need some of the card's margin for their labels. */
const NARROW = 360;

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: "center", paddingHorizontal: EDGE },
  column: { width: "100%", maxWidth: 384 },
  brand: { alignItems: "center", marginBottom: 24 },
  card: {
    padding: 32,
    borderRadius: 16,
    borderWidth: StyleSheet.hairlineWidth,
    boxShadow: "0 1px 3px rgba(0, 0, 0, 0.08)",
  },
  narrow: { paddingHorizontal: 20 },
});
