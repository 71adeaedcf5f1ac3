import { useEffect } from "react";
import { bringBackPictures } from "@/compose/attachments/bringBackPictures";
import type { UploadList, UploadRules } from "@/compose/attachments/UploadList";
import type { DraftKey } from "@/session/drafts";
import { type Readable, useStore, useStorePart } from "@/ui/store";
import { useStillInSight } from "@/ui/useStillInSight";
import type { Screens } from "./Screens";
import type { Text } from "./Writing";

/** What a screen shows and changes: something new, or the change of something that is there. */
interface Shown<More extends object> {
  readonly state: Readable<{ field: { content: Text & More; files: UploadList; problem: unknown } }>;
  readonly key: DraftKey | null;
  readonly files: UploadList;
  readonly screens: Screens;
  readonly isSending: boolean;
  readonly isChanged: boolean;
}

/** What is written, for a screen that shows it. `rules` are for what is attached. */
export function useWriting<More extends object>(writing: Shown<More>, rules?: UploadRules) {
  const { screens } = writing;
  useEffect(() => screens.enter(rules), [screens, rules]);
  useEffect(() => {
    if (writing.key !== null) void bringBackPictures(String(writing.key), writing.files);
  }, [writing]);
  const isInSight = useStillInSight();
  useEffect(() => screens.show(isInSight), [screens, isInSight]);
  const field = useStorePart(writing.state, (state) => state.field);
  useStore(field.files.state);
  const isSending = useStorePart(writing.state, () => writing.isSending);
  const isChanged = useStorePart(writing.state, () => writing.isChanged);
  return { ...field, isSending, isChanged };
}
