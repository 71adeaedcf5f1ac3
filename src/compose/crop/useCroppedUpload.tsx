import { useRef, useState } from "react";
import type { LocalFile } from "@/session/api/records";
import { CropModal } from "./CropModal";
import { pickForCrop, type CropSource } from "./pickForCrop";

interface Options {
  /** Width by height of what is cut out; see `aspects`. */
  aspect: number;
  /** Uploads the picture and saves it where it belongs. */
  save: (file: LocalFile) => Promise<unknown>;
  /** The chosen picture can't be opened. */
  onUnreadable: () => void;
  onFailed: (error: unknown) => void;
}

/** Has the user choose a picture and cut it, and saves that: for every cover and face. */
export function useCroppedUpload({ aspect, save, onUnreadable, onFailed }: Options) {
  const [source, setSource] = useState<CropSource | null>(null);
  const [saving, setSaving] = useState<LocalFile | null>(null);
  const busy = useRef(false);

  const cropped = async (file: LocalFile) => {
    setSource(null);
    busy.current = true;
    setSaving(file);
    await save(file).catch(onFailed);
    busy.current = false;
    setSaving(null);
  };
  return {
    pick: () => {
      if (!busy.current) pickForCrop().then(setSource, onUnreadable);
    },
    /** The picture that is on its way, to be shown meanwhile. */
    saving,
    /** To be drawn with the button: the screen on which the picture is cut. */
    cropper: (
      <CropModal
        source={source}
        aspect={aspect}
        onCancel={() => setSource(null)}
        onCrop={(file) => void cropped(file)}
      />
    ),
  };
}
