/*
 * Shows a full screen for cutting a picture and hands the cut file to its owner. The outer
 * component keeps the last source in view while the modal slides away, and lets the inner one ask
 * whether that source is still wanted. The inner one sizes the frame, shares the crop position
 * with `CropFrame` and, on saving, turns it into a rectangle in the picture's pixels. As cutting
 * takes time, its result is handed on only if the source is still the current one.
 */
import { useState } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";
import { useSharedValue } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { showAlert } from "@/platform/alert";
import { discardCopy } from "@/platform/files/uploadFiles";
import { Pressable } from "@/platform/Pressable";
import { rewritePicture, type PictureArea } from "@/platform/pictures/rewritePicture";
import { useWindowSize } from "@/platform/windowSize";
import type { LocalFile } from "@/session/api/records";
import { titleFits } from "@/ui/headers/titleFits";
import { AppModal } from "@/ui/sheets/AppModal";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { CHROME_SCALE } from "@/ui/typography";
import { useLatest } from "@/ui/useLatest";
import { useTextScale } from "@/ui/useTextScale";
import { CropFrame } from "./CropFrame";
import { cropRect, type CropPosition } from "./cropMaths";
import { cropMessages } from "./cropMessages";
import type { CropSource } from "./pickForCrop";

/**
 * Kept free on either side of the frame and of the bar.
 */
const MARGIN = 16;
/** What stands above and below the frame. */
const BARS = 240;
/** On average. */
const TITLE_LETTER = 8;

/** What is made of the part that the frame shows. */
const PICTURES = {
  cover: { most: 2048, quality: 0.85 },
  avatar: { most: 1024, quality: 0.9 },
} as const;

/** An avatar is shown round, and so is its frame. */
export type CropKind = keyof typeof PICTURES;

interface CropModalProps<Source> {
  /** The screen shows exactly while there is one. */
  source: Source;
  /** Width by height of the picture that is wanted. */
  aspect: number;
  kind: CropKind;
  /**
   * Called by the button and by the system's own way back alike, also while a cut is under way.
   */
  onCancel: () => void;
  /** Gets what the frame showed; the owner then takes the source away. */
  onCrop: (file: LocalFile) => void;
}

/** A full screen on which a picture is moved and zoomed behind a frame. */
export function CropModal({ source, onCancel, onCrop, ...wanted }: CropModalProps<CropSource | null>) {
  // It is still seen while the screen slides away.
  const [shown, setShown] = useState(source);
  // Set while rendering, so React starts over before the old picture is drawn for the new source.
  // A null isn't taken over, which is what keeps the picture there during the closing slide.
  if (source && source !== shown) setShown(source);
  // `save` asks after its wait, when the source of its own render may be out of date.
  const current = useLatest(() => source);
  return (
    <AppModal
      visible={source !== null}
      animationType="slide"
      statusBarTranslucent
      navigationBarTranslucent
      backdropColor="#000000"
      onRequestClose={onCancel}
    >
      {shown && (
        <CropScreen
          key={shown.uri}
          source={shown}
          {...wanted}
          isOpen={() => current() === shown}
          onCancel={onCancel}
          onCrop={onCrop}
        />
      )}
    </AppModal>
  );
}

interface CropScreenProps extends CropModalProps<CropSource> {
  /**
   * False once the owner has taken this screen's source away or put another in its place.
   */
  isOpen: () => boolean;
}

function CropScreen({ source, aspect, kind, isOpen, onCancel, onCrop }: CropScreenProps) {
  const t = useT(settingsMessages);
  const { avatarTitle } = useT(cropMessages);
  const common = useT(commonMessages);
  const { top, bottom } = useSafeAreaInsets();
  const window = useWindowSize();
  // The bar's texts stop growing at CHROME_SCALE, so the reckoning of whether the title fits has
  // to stop there too.
  const barScale = Math.min(useTextScale(), CHROME_SCALE);
  // The tighter side decides. With an aspect of 2, a window of 360 by 800 allows min(328, 1120) =
  // 328, so the frame is 328 by 164. With an aspect of 1, a window of 800 by 400 allows min(768,
  // 160) = 160, and the height sets the size.
  const width = Math.min(window.width - 2 * MARGIN, (window.height - BARS) * aspect);
  const frame = { width, height: width / aspect };
  // At rest in the middle. The key that the modal gives this screen makes another picture start
  // from here again, whatever was done to the one before.
  const position = useSharedValue<CropPosition>({ zoom: 1, x: 0, y: 0 });
  const [busy, setBusy] = useState(false);

  const save = async () => {
    if (busy) return;
    setBusy(true);
    // The position is read before the wait, so moving the picture meanwhile doesn't change the
    // cut. A failure becomes null here, so that one of a screen already left passes without an
    // alert.
    const file = await cutOut(source.uri, cropRect(source, frame, position.get()), kind).catch(() => null);
    if (!isOpen()) {
      // The user has given up meanwhile.
      if (file) discardCopy(file.uri);
      return;
    }
    // `busy` stays set after a success: the screen is about to go, and another press while it
    // slides mustn't hand over a second file. Only a failure clears it, for the user to try again.
    if (file) {
      onCrop(file);
      return;
    }
    setBusy(false);
    showAlert(t.cropFailed, t.cropFailedBody);
  };
  const title = kind === "avatar" ? avatarTitle : t.cropTitle;
  // Where a long title or large letters leave too little room between the two buttons, the heading
  // gets a line of its own under the bar.
  const inBar = titleFits(
    title,
    [common.cancel, common.save],
    window.width,
    barScale,
    TITLE_LETTER * barScale,
  );
  const heading = (
    <Text accessibilityRole="header" aria-level={1} maxFontSizeMultiplier={CHROME_SCALE} style={styles.title}>
      {title}
    </Text>
  );
  return (
    <GestureHandlerRootView style={[styles.screen, { paddingTop: top, paddingBottom: bottom }]}>
      <View style={styles.bar}>
        <Pressable onPress={onCancel} hitSlop={12} accessibilityRole="button" style={styles.button}>
          <Text numberOfLines={1} maxFontSizeMultiplier={CHROME_SCALE} style={styles.cancel}>
            {common.cancel}
          </Text>
        </Pressable>
        <View style={styles.between}>{inBar && heading}</View>
        <Pressable
          onPress={() => void save()}
          hitSlop={12}
          accessibilityRole="button"
          aria-label={common.save}
          aria-busy={busy}
          aria-disabled={busy}
          style={[styles.button, styles.end]}
        >
          {busy ? (
            <ActivityIndicator color="#ffffff" aria-hidden />
          ) : (
            <Text numberOfLines={1} maxFontSizeMultiplier={CHROME_SCALE} style={styles.save}>
              {common.save}
            </Text>
          )}
        </Pressable>
      </View>
      {!inBar && heading}
      <View style={styles.middle}>
        <CropFrame source={source} frame={frame} round={kind === "avatar"} position={position} />
        <Text style={styles.hint}>{t.cropHint}</Text>
      </View>
    </GestureHandlerRootView>
  );
}

/**
 * Rejects when the picture can't be rewritten; `save` deals with that. The name's ending and the
 * type have to agree with the format asked for.
 */
async function cutOut(uri: string, crop: PictureArea, kind: CropKind): Promise<LocalFile> {
  const { most, quality } = PICTURES[kind];
  const cut = await rewritePicture(uri, { crop, limit: { side: "width", most }, format: "jpeg", quality });
  return { uri: cut.uri, name: `${kind}-${Date.now()}.jpg`, type: "image/jpeg" };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: "#000000" },
  bar: { minHeight: 52, flexDirection: "row", alignItems: "center", marginHorizontal: MARGIN },
  button: { minWidth: 80, minHeight: 44, justifyContent: "center" },
  end: { alignItems: "flex-end" },
  cancel: { color: "#ffffff", fontSize: 16, fontWeight: "400" },
  save: { color: "#ffffff", fontSize: 16, fontWeight: "600" },
  between: { flex: 1 },
  title: { paddingHorizontal: 8, color: "#ffffff", fontSize: 16, fontWeight: "600", textAlign: "center" },
  middle: { flex: 1, alignItems: "center", justifyContent: "center" },
  hint: { marginTop: 16, paddingHorizontal: 24, color: "rgba(255,255,255,0.7)", textAlign: "center" },
});
