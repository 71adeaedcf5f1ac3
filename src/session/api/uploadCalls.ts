import { ApiError } from "./ApiError";
import { envelopeOf, succeeded } from "./answers";
import type {
  LocalFile,
  ServerMeta,
  Transport,
  TransportResponse,
  Upload,
  UploadControls,
  UploadScope,
} from "./records";
import { extensionOf } from "./uploads/fileNames";
import { wait } from "./uploads/wait";

const MOST_FAILURES = 2;

/** Uploads. Besides an `ApiError`, those of videos raise plain errors when reading or sending fails or is aborted. */
export function uploadCalls(transport: Transport, meta: () => Promise<ServerMeta>, forgetMeta: () => void) {
  /** Whether the server wants a video of this name over the resumable path. */
  async function goesOverTus(fileName: string): Promise<boolean> {
    const extension = extensionOf(fileName);
    if (extension === null) return false;
    const uploads = (await patientMeta())?.uploads;
    const isOn = uploads?.videoTus ?? uploads?.videoHost === "bunny";
    return isOn && (uploads?.videoExtensions ?? []).includes(extension);
  }

  /**
   * One busy moment of the server must not send a whole film over the path that can't go on after a break. Null when
   * nobody can tell: that path is better than none.
   */
  async function patientMeta(failures = 0): Promise<ServerMeta | null> {
    try {
      return await meta();
    } catch (failure) {
      // An older server has no such answer, and no such path.
      const isOlder = failure instanceof ApiError && failure.status === 404;
      if (isOlder || failures === MOST_FAILURES) return null;
    }
    await wait(1000 * (failures + 1));
    return patientMeta(failures + 1);
  }

  /** The server may have turned away from the resumable path since it was asked: the next try asks it again. */
  async function overTus(file: LocalFile, scope: UploadScope, controls: UploadControls): Promise<Upload> {
    try {
      return await finished(transport.uploadVideo(file, scope, ...controls));
    } catch (failure) {
      forgetMeta();
      throw failure;
    }
  }

  return {
    goesOverTus,
    upload: (conversation: number, file: LocalFile, ...controls: UploadControls) =>
      finished(transport.upload(file, { type: "conversation", id: conversation }, ...controls)),
    uploadVideo: (conversation: number, file: LocalFile, ...controls: UploadControls) =>
      overTus(file, { type: "conversation", id: conversation }, controls),
    uploadFile: (file: LocalFile, scope: UploadScope, ...controls: UploadControls) =>
      finished(transport.upload(file, scope, ...controls)),
    uploadToGroup: async (group: number, file: LocalFile, ...controls: UploadControls) => {
      const scope = { type: "group", id: group } as const;
      const isResumable = file.type.startsWith("video/") && (await goesOverTus(file.name));
      return isResumable
        ? overTus(file, scope, controls)
        : finished(transport.upload(file, scope, ...controls));
    },
  };
}

async function finished(sending: Promise<TransportResponse>): Promise<Upload> {
  const answer = await sending;
  const upload = succeeded(answer) ? envelopeOf<Upload | null>(answer).data : null;
  if (!upload) throw new ApiError(answer.status, answer.body);
  return upload;
}
