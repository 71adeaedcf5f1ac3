import { envelopeOf, succeeded } from "../answers";
import type { LocalFile, TransportResponse, TusTicket } from "../records";
import { throwIfAborted } from "./abort";
import { sha1OfFile } from "./sha1OfFile";
import { isLibraryAsset, toSdrIfHdr } from "./deviceVideo";
import { renamedCopy } from "./fileNames";
import { deleteQuietly, withLibraryCopy } from "./libraryCopy";
import { neverBack, stretch, type StepOptions } from "./progress";
import { tusUpload } from "./tusUpload";

/** What the server is told of a video before it is sent. */
export interface VideoAnnouncement {
  filename: string;
  sha1: string;
  filesize: number;
}

/** Asks the server for the ticket that lets a video through. */
type Announce = (video: VideoAnnouncement) => Promise<TransportResponse>;

/**
 * Sends a video over the resumable path. An HDR video goes as a copy that every screen can show, unless the
 * server finds the copy too large. Resolves to the server's refusal, or to the finished upload; raises when
 * reading or sending fails, and when it is aborted.
 */
export async function sendVideo(
  file: LocalFile,
  { onProgress, signal }: StepOptions,
  announce: Announce,
): Promise<TransportResponse> {
  const report = neverBack(onProgress);
  const send = (sent: LocalFile, progress: StepOptions["onProgress"]) =>
    sendResumable(sent, { onProgress: progress, signal }, announce);
  if (isLibraryAsset(file.uri)) return withLibraryCopy(file, { onProgress: report, signal }, send);

  const sdr = await toSdrIfHdr(file.uri, { onProgress: stretch(report, 0, 0.5), signal });
  if (sdr) {
    try {
      const answer = await send(renamedCopy(file, sdr), stretch(report, 0.5, 1));
      if (answer.status !== 413) return answer;
    } finally {
      await deleteQuietly(sdr);
    }
  }
  return send(file, report);
}

async function sendResumable(
  file: LocalFile,
  { onProgress, signal }: StepOptions,
  announce: Announce,
): Promise<TransportResponse> {
  const { sha1, size, stamp } = await sha1OfFile(file.uri, {
    onProgress: stretch(onProgress, 0, 0.15),
    signal,
  });
  throwIfAborted(signal);
  // Announced as empty it would count as whole before its first byte.
  if (size === 0) throw new Error("nothing to read in the file");
  const answer = await announce({ filename: file.name, sha1, filesize: size });
  if (!succeeded(answer)) return answer;
  throwIfAborted(signal);
  const ticket = envelopeOf<TusTicket>(answer).data;
  await tusUpload(file.uri, { filename: file.name, type: file.type, size, stamp }, ticket.tus, {
    onProgress: stretch(onProgress, 0.15, 1),
    signal,
  });
  return { status: 201, body: { data: ticket.upload, meta: {} } };
}
