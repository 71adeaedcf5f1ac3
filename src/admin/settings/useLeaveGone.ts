import { useEffect } from "react";
import { useToast } from "@/ui/toast";
import { useLeaveWhen } from "../frame/useLeaveWhen";

/** Leaves a page whose subject is gone, and says so. */
export function useLeaveGone(gone: boolean, text: string): void {
  const showToast = useToast();
  useLeaveWhen(gone);
  useEffect(() => {
    if (gone) showToast(text);
  }, [gone, text, showToast]);
}
