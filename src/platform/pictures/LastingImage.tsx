import { useState, type ComponentProps } from "react";
import { Image } from "expo-image";
import { useAskAgain } from "./failedPictures";

/** The library gives a picture up for good when it can't load. This one asks for it again once it may. */
export function LastingImage({ onError, ...props }: ComponentProps<typeof Image>) {
  const [failed, setFailed] = useState(false);
  const [tries, setTries] = useState(0);
  useAskAgain(failed, () => {
    setFailed(false);
    setTries(tries + 1);
  });
  return (
    <Image
      key={tries}
      {...props}
      onError={(event) => {
        setFailed(true);
        onError?.(event);
      }}
    />
  );
}
