import { useEffect, useRef } from "react";

/** Tells, when a request has ended, whether the form that sent it is still there to say so. */
export function useStillShown(): () => boolean {
  const shown = useRef(true);
  useEffect(() => {
    shown.current = true;
    return () => {
      shown.current = false;
    };
  }, []);
  return () => shown.current;
}
