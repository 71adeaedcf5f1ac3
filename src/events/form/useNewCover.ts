/*
 * Lets the user pick and crop a picture and holds the resulting file in component state, so it is
 * gone once the form unmounts.
 */
import { useState } from "react";
import { EVENT_COVER_ASPECT } from "@/compose/crop/aspects";
import { useCroppedUpload } from "@/compose/crop/useCroppedUpload";
import type { LocalFile } from "@/session/api/records";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { eventMessages } from "../eventMessages";

/** The picture of an event that isn't made yet. */
export function useNewCover() {
  const { imageUnreadable } = useT(eventMessages);
  const showToast = useToast();
  const [cover, setCover] = useState<LocalFile | null>(null);
  // Nothing is uploaded at this stage, since save merely sets state; both ways of failing can
  // therefore share one message.
  const unreadable = () => showToast(imageUnreadable);
  const { pick, busy, cropper } = useCroppedUpload({
    place: setCover,
    aspect: EVENT_COVER_ASPECT,
    // It goes out together with the event.
    save: async (file) => setCover(file),
    onUnreadable: unreadable,
    onFailed: unreadable,
  });
  return { cover, pick, busy, cropper };
}
