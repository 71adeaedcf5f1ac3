import { useRef, useState } from "react";
import type { LocalFile } from "@/session/api/records";
import { useSayRefused } from "@/ui/sheets/useSayRefused";
import { useT } from "@/ui/text/localisation";
import { permissionMessages } from "@/ui/text/permissionMessages";
import { CropModal, type CropKind } from "./CropModal";
import { pickForCrop, type CropSource, type PictureOrigin } from "./pickForCrop";

interface Options {
  /** Width by height of what is cut out; see `aspects`. */
  aspect: number;
  kind?: CropKind;
  /** Uploads the picture and saves it where it belongs. */
  save: (file: LocalFile) => Promise<unknown>;
  /** The chosen picture can't be opened. */
  onUnreadable: () => void;
  onFailed: (error: unknown) => void;
}

/** Has the user choose a picture and cut it, and saves that: for every cover and face. */
export function useCroppedUpload({ aspect, kind = "cover", save, onUnreadable, onFailed }: Options) {
  const sayRefused = useSayRefused();
  const { noCamera } = useT(permissionMessages);
  const [source, setSource] = useState<CropSource | null>(null);
  const [saving, setSaving] = useState<LocalFile | null>(null);
  const [busy, setBusy] = useState(false);
  // A second press can come before the button has been drawn anew.
  const running = useRef(false);

  const during = async (work: Promise<void>) => {
    running.current = true;
    setBusy(true);
    await work;
    running.current = false;
    setBusy(false);
  };
  const open = async (from: PictureOrigin) => {
    const picked = await pickForCrop(from);
    if (picked === "refused") sayRefused(noCamera);
    else setSource(picked);
  };
  const cropped = async (file: LocalFile) => {
    setSource(null);
    setSaving(file);
    await save(file).catch(onFailed);
    setSaving(null);
  };
  return {
    pick: (from: PictureOrigin = "library") => {
      if (!running.current) void during(open(from).catch(onUnreadable));
    },
    /** A picture is being opened or saved. */
    busy,
    /** The picture that is on its way, to be shown meanwhile. */
    saving,
    /** To be drawn with the button: the screen on which the picture is cut. */
    cropper: (
      <CropModal
        source={source}
        aspect={aspect}
        kind={kind}
        onCancel={() => setSource(null)}
        onCrop={(file) => void during(cropped(file))}
      />
    ),
  };
}
