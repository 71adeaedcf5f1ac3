import type { Api } from "@/session/api/createApi";
import { onWipe } from "@/session/cache/wipe";
import { UploadList, type SendAttachment } from "./UploadList";

const kept = new Map<string, { api: Api; list: UploadList }>();
onWipe(() => {
  for (const { list } of kept.values()) list.close();
  kept.clear();
});

/**
 * The attachments of something whose text outlives its screen, by the key of its draft. Every screen that is open on it
 * has the same list, until the session ends, to which `api` belongs. `send` is that of the first screen: it may only
 * know what all of them share.
 */
export function keptUploads(api: Api, draftKey: string, send: SendAttachment): UploadList {
  const known = kept.get(draftKey);
  // What the last user's screens draw while they go mustn't be there for the next one.
  if (known?.api === api) return known.list;
  const list = new UploadList({ send });
  kept.set(draftKey, { api, list });
  return list;
}
