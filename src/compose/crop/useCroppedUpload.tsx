import { useEffect, useEffectEvent, useRef, useState } from "react";
import { chooseFor, takeLostPictures } from "@/compose/attachments/lostPictures";
import type { PickedFile } from "@/platform/files/pickers";
import { discardCopy } from "@/platform/files/uploadFiles";
import type { LocalFile } from "@/session/api/records";
import { useSayRefused } from "@/ui/sheets/useSayRefused";
import { useT } from "@/ui/text/localisation";
import { permissionMessages } from "@/ui/text/permissionMessages";
import { CropModal, type CropKind } from "./CropModal";
import { openForCrop, pickForCrop, type CropSource, type PictureOrigin } from "./pickForCrop";
import { saveNewest } from "./saveNewest";

interface Options {
  /**
   * Names what gets the picture, on whatever screen it is chosen: the newest choice wins there. If it is a text, a picture
   * that was taken when the system had ended the app is cut once its screen is open again.
   */
  place: unknown;
  /** Width by height of what is cut out; see `aspects`. */
  aspect: number;
  kind?: CropKind;
  /** Uploads the picture and saves it where it belongs, until the signal says that nobody waits for it any more. */
  save: (file: LocalFile, signal: AbortSignal) => Promise<unknown>;
  /** The chosen picture can't be opened. */
  onUnreadable: () => void;
  onFailed: (error: unknown) => void;
}

type Choose = () => ReturnType<typeof pickForCrop>;

/** A picture that is being cut. */
interface Cutting {
  source: CropSource;
  /** Takes what was cut out; null when the user has given up. */
  done: (file: LocalFile | null) => void;
}

/** Has the user choose a picture and cut it, and saves that: for every cover and face. */
export function useCroppedUpload({ place, aspect, kind = "cover", save, onUnreadable, onFailed }: Options) {
  const sayRefused = useSayRefused();
  const { noCamera } = useT(permissionMessages);
  const [cutting, setCutting] = useState<Cutting | null>(null);
  const [saving, setSaving] = useState<LocalFile | null>(null);
  const [busy, setBusy] = useState(false);
  // A second press can come before the button has been drawn anew.
  const running = useRef(false);
  const gone = useRef(false);
  const cut = useRef<Cutting>(null);
  useEffect(() => {
    gone.current = false;
    return () => {
      gone.current = true;
      cut.current?.done(null);
    };
  }, []);

  const cutOut = async (source: CropSource): Promise<LocalFile | null> => {
    if (gone.current) return null;
    const file = await new Promise<LocalFile | null>((done) => {
      cut.current = { source, done };
      setCutting(cut.current);
    });
    cut.current = null;
    setCutting(null);
    return file;
  };
  const cutChosen = async (choose: Choose): Promise<LocalFile | null> => {
    const picked = await choose();
    if (picked === "refused") sayRefused(noCamera);
    if (picked === null || picked === "refused") return null;
    const file = await cutOut(picked);
    discardCopy(picked.uri);
    return file;
  };
  const take = async (choose: Choose) => {
    const file = await cutChosen(choose).catch(onUnreadable);
    if (!file) return;
    setSaving(file);
    await saveNewest(place, (signal) => save(file, signal)).catch(onFailed);
    setSaving(null);
  };
  const begin = async (choose: Choose) => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    await take(choose);
    running.current = false;
    setBusy(false);
  };
  const name = typeof place === "string" ? `cut:${place}` : undefined;
  const goOn = useEffectEvent((lost: PickedFile) => void begin(() => openForCrop(lost)));
  useEffect(() => {
    if (name !== undefined) void takeLostPictures(name).then(([lost]) => lost && goOn(lost));
  }, [name]);
  return {
    /** Ends when the picture has been saved, or there is none to save. */
    pick: (from: PictureOrigin = "library") => begin(() => chooseFor(name, () => pickForCrop(from))),
    /** A picture is being chosen, cut or saved: what it belongs to has to wait for it. */
    busy,
    /** The picture that is on its way, to be shown meanwhile. */
    saving,
    /** To be drawn with the button: the screen on which the picture is cut. */
    cropper: (
      <CropModal
        source={cutting?.source ?? null}
        aspect={aspect}
        kind={kind}
        onCancel={() => cutting?.done(null)}
        onCrop={(file) => cutting?.done(file)}
      />
    ),
  };
}
