import { useEffect, useState } from "react";
import { filmStill, type FilmStill } from "@/platform/pictures/filmStill";

/** A still picture of a film on the phone; null while there is none. */
export function useVideoThumbnail(uri: string | null | undefined): FilmStill | null {
  const [still, setStill] = useState<FilmStill | null>(null);
  // The phone's picture library shows its own films.
  const inLibrary = !!uri && uri.startsWith("ph://");
  useEffect(() => {
    if (!uri || inLibrary) return;
    let wanted = true;
    filmStill(uri).then(
      (taken) => wanted && setStill(taken),
      () => wanted && setStill(null),
    );
    return () => {
      wanted = false;
    };
  }, [uri, inLibrary]);
  if (!uri) return null;
  return inLibrary ? uri : still;
}
