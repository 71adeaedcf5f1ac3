/*
 * Records the microphone with `MediaRecorder` and gathers the sound in memory until `stop` joins
 * it into one file for `addBrowserFile`. A recording that ends before `stop` is called is reported
 * through `onLost`.
 */
import { addBrowserFile } from "./files/browserFiles";
import type { Recording } from "./microphone";

export async function startRecording(onLost: () => void): Promise<Recording | "refused"> {
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true }).catch(refusedOrFailed);
  if (stream === "refused") return stream;

  // When neither type is supported this is undefined, and the browser picks its own.
  const type = ["audio/mp4", "audio/webm"].find((known) => MediaRecorder.isTypeSupported(known));
  const recorder = new MediaRecorder(stream, { mimeType: type, audioBitsPerSecond: 64_000 });
  const pieces: Blob[] = [];
  recorder.addEventListener("dataavailable", ({ data }) => pieces.push(data));
  const ended = new Promise<void>((resolve) => {
    recorder.addEventListener("stop", () => {
      // Ending the recorder alone would leave the microphone in use.
      for (const track of stream.getTracks()) track.stop();
      resolve();
    });
  });
  const began = performance.now();
  recorder.start();

  // It also ends by itself, when the microphone is unplugged or the permission taken back.
  recorder.addEventListener("stop", onLost);
  return {
    seconds: () => (performance.now() - began) / 1000,
    stop: async () => {
      // Comes before the stop below, which would otherwise be reported as a loss.
      recorder.removeEventListener("stop", onLost);
      if (recorder.state !== "inactive") recorder.stop();
      // The last piece arrives before the "stop" event, so `pieces` is complete after this.
      await ended;
      const file = new Blob(pieces, { type: recorder.mimeType });
      return file.size > 0 ? addBrowserFile(file) : null;
    },
  };
}

function refusedOrFailed(failure: unknown): "refused" {
  if (failure instanceof DOMException && failure.name === "NotAllowedError") return "refused";
  throw failure;
}
