/*
 * Shows a page in a frame that lets pointer input through to what lies behind it. An effect sets
 * the address, and the load handler looks for an error status.
 */
import { useEffect, useRef } from "react";
import type { PagePictureProps } from "./PagePicture";

export function PagePicture({ address, cookie, onFailed }: PagePictureProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useEffect(() => {
    if (!frame.current) return;
    // Must come before the address, whose request carries the cookies held by then.
    if (cookie !== null) document.cookie = cookie;
    frame.current.src = address;
  }, [address, cookie]);
  return (
    // The page is the server's own, and signed in: a sandbox would take its session away.
    // oxlint-disable-next-line react/iframe-missing-sandbox
    <iframe
      ref={frame}
      tabIndex={-1}
      onLoad={({ currentTarget }) => {
        const [load] = currentTarget.contentWindow?.performance?.getEntriesByType("navigation") ?? [];
        // A frame fires `load` for error answers too: 404 calls `onFailed`, 200 doesn't.
        if (load && "responseStatus" in load && Number(load.responseStatus) >= 400) onFailed();
      }}
      style={FILLS_BOX}
    />
  );
}

const FILLS_BOX = {
  position: "absolute",
  width: "100%",
  height: "100%",
  border: 0,
  pointerEvents: "none",
} as const;
