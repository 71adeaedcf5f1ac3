import type { PickedFile } from "@/platform/files/pickers";
import type { Api } from "@/session/api/createApi";
import type { Group } from "../records";

/**
 * Uploads files one by one and puts them among the group's documents, in a folder or, with null, outside all. The
 * first that fails ends it: false then, and the files after it haven't been sent.
 */
export async function fileDocuments(
  api: Pick<Api, "uploadFile" | "createDocument">,
  { id, slug }: Pick<Group, "id" | "slug">,
  files: readonly PickedFile[],
  folderId: number | null,
): Promise<boolean> {
  try {
    for (const { uri, name, type } of files) {
      const title = name ?? "";
      const file = { uri, name: title, type: type ?? "application/octet-stream" };
      const upload = await api.uploadFile(file, { type: "document", groupId: id });
      await api.createDocument(slug, { uploadId: upload.id, title, folderId });
    }
    return true;
  } catch {
    return false;
  }
}
