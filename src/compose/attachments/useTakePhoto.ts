import { permissionMessages } from "@/ui/text/permissionMessages";
import { useT } from "@/ui/text/localisation";
import { useSayRefused } from "@/ui/sheets/useSayRefused";
import type { DraftAttachment } from "./draftAttachment";
import { takePhoto } from "./pickers";

/** Takes a photo for a text, or says that the phone keeps the camera from the app. */
export function useTakePhoto(): () => Promise<DraftAttachment[]> {
  const sayRefused = useSayRefused();
  const { noCamera } = useT(permissionMessages);
  return async () => {
    const photos = await takePhoto();
    if (photos !== "refused") return photos;
    sayRefused(noCamera);
    return [];
  };
}
