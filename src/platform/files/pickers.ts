import { getDocumentAsync } from "expo-document-picker";
import {
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  UIImagePickerPreferredAssetRepresentationMode,
  type ImagePickerAsset,
} from "expo-image-picker";

/** A file that the user picked, as the phone describes it. */
export interface PickedFile {
  uri: string;
  name: string | null;
  /** The MIME type. */
  type: string | null;
}

export interface PickedPicture extends PickedFile {
  kind: "picture";
  /** In pixels; 0 when unknown. */
  width: number;
  height: number;
}

export interface PickedVideo extends PickedFile {
  kind: "video";
  /** In seconds. */
  duration: number | null;
}

/** Opens the photo library. What was chosen comes in the order in which it was chosen; nothing when it was closed. */
export async function pickFromLibrary(
  most: number,
  imagesOnly: boolean,
): Promise<(PickedPicture | PickedVideo)[]> {
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: imagesOnly ? ["images"] : ["images", "videos"],
    allowsMultipleSelection: true,
    selectionLimit: most,
    orderedSelection: true,
    quality: 1,
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Current,
  });
  return (assets ?? []).map(described);
}

/** Opens the camera for one still picture; null when the user closes it, "refused" when the app may not use it. */
export async function takePicture(): Promise<PickedPicture | "refused" | null> {
  const { granted } = await requestCameraPermissionsAsync();
  if (!granted) return "refused";
  const { assets } = await launchCameraAsync({ mediaTypes: ["images"], quality: 1 });
  const taken = assets?.map(described)[0];
  return taken?.kind === "picture" ? taken : null;
}

/**
 * Opens the phone's files, or those of some MIME types. The chosen ones are copied to where the app may read them.
 */
export async function pickDocuments(types: string[] = ["*/*"]): Promise<PickedFile[]> {
  const { assets } = await getDocumentAsync({ type: types, multiple: true, copyToCacheDirectory: true });
  return (assets ?? []).map(({ uri, name, mimeType }) => ({ uri, name, type: mimeType ?? null }));
}

export function described(asset: ImagePickerAsset): PickedPicture | PickedVideo {
  const { uri, width, height, duration, mimeType } = asset;
  const file = { uri, name: asset.fileName ?? null, type: mimeType ?? null };
  if (asset.type === "video") {
    // The library tells milliseconds.
    return { ...file, kind: "video", duration: duration ? duration / 1000 : null };
  }
  return { ...file, kind: "picture", width, height };
}
