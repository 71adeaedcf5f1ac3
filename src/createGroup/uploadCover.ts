/*
 * Uploads a cover picture and turns the reply into the form's `cover` answer.
 */
import type { Api } from "@/session/api/createApi";
import type { LocalFile } from "@/session/api/records";
import { mediaUrl } from "@/ui/mediaUrl";
import type { CreateAnswers } from "./answers";

export async function uploadCover(
  api: Pick<Api, "uploadFile">,
  file: LocalFile,
  signal?: AbortSignal,
): Promise<NonNullable<CreateAnswers["cover"]>> {
  const { id, url } = await api.uploadFile(file, { type: "avatar" }, undefined, signal);
  // The local address steps in when `mediaUrl` gives none. `file` is kept so that `useSendGroup`
  // can upload it again.
  return { id, url: mediaUrl(url) ?? file.uri, file };
}
