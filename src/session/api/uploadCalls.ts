import { ApiError } from "./ApiError";
import { envelopeOf, succeeded } from "./answers";
import type {
  LocalFile,
  ReportProgress,
  ServerMeta,
  Transport,
  TransportResponse,
  Upload,
  UploadScope,
} from "./records";
import { extensionOf } from "./uploads/fileNames";

/** Uploads. Besides an `ApiError`, those of videos raise plain errors when reading or sending fails or is aborted. */
export function uploadCalls(transport: Transport, meta: () => Promise<ServerMeta>) {
  /** Whether the server wants a video of this name over the resumable path. */
  async function goesOverTus(fileName: string): Promise<boolean> {
    const extension = extensionOf(fileName);
    const uploads = await meta().then(
      (server) => server.uploads,
      () => null,
    );
    if (!uploads || extension === null) return false;
    const isOn = uploads.videoTus ?? uploads.videoHost === "bunny";
    return isOn && uploads.videoExtensions.includes(extension);
  }

  return {
    goesOverTus,
    upload: async (
      conversation: number,
      file: LocalFile,
      onProgress?: ReportProgress,
      signal?: AbortSignal,
    ): Promise<Upload> =>
      finished(await transport.upload(file, { type: "conversation", id: conversation }, onProgress, signal)),
    uploadVideo: async (
      conversation: number,
      file: LocalFile,
      onProgress?: ReportProgress,
      signal?: AbortSignal,
    ): Promise<Upload> =>
      finished(
        await transport.uploadVideo(file, { type: "conversation", id: conversation }, onProgress, signal),
      ),
    uploadFile: async (
      file: LocalFile,
      scope: UploadScope,
      onProgress?: ReportProgress,
      signal?: AbortSignal,
    ): Promise<Upload> => finished(await transport.upload(file, scope, onProgress, signal)),
    uploadToGroup: async (
      group: number,
      file: LocalFile,
      onProgress?: ReportProgress,
      signal?: AbortSignal,
    ): Promise<Upload> => {
      const isResumable = file.type.startsWith("video/") && (await goesOverTus(file.name));
      const path = isResumable ? "uploadVideo" : "upload";
      return finished(await transport[path](file, { type: "group", id: group }, onProgress, signal));
    },
  };
}

function finished(answer: TransportResponse): Upload {
  const upload = succeeded(answer) ? envelopeOf<Upload | null>(answer).data : null;
  if (!upload) throw new ApiError(answer.status, answer.body);
  return upload;
}
