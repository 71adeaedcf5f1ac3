import { reportMessage } from "@/platform/crashReports";
import { nativeModule } from "@/platform/nativeModule";
import { randomDigits } from "../randomDigits";
import { throwIfAborted } from "./abort";
import type { StepOptions } from "./progress";

/** The app's own work on videos, in builds that have it. */
interface KavroVideo {
  copyFromLibrary?: (uri: string, jobId: string) => Promise<string>;
  toSdrIfHdr: (uri: string, jobId: string) => Promise<string | null | undefined>;
  cancel: (jobId: string) => void;
  addListener: (
    event: "onProgress",
    listener: (progress: { id: string; fraction: number }) => void,
  ) => { remove: () => void };
}

const device = nativeModule<KavroVideo>("KavroVideo");

export const COPIES_FROM_LIBRARY = Boolean(device?.copyFromLibrary);

/** Whether an address names an asset of the photo library, which can only be read through a copy. */
export function isLibraryAsset(uri: string): boolean {
  return uri.startsWith("ph://");
}

/** Copies an asset of the photo library to a file of the app's own and gives its address. */
export async function copyFromLibrary(uri: string, options: StepOptions): Promise<string> {
  if (!device?.copyFromLibrary) throw new Error("copyFromLibrary: not in this build");
  const copy = device.copyFromLibrary.bind(device);
  try {
    return await runJob(device, (jobId) => copy(uri, jobId), options);
  } catch (failure) {
    if (!options.signal?.aborted) report("library copy", failure);
    throw failure;
  }
}

/** A copy of an HDR video that every screen can show, or null when there is no need for one or no way to make it. */
export async function toSdrIfHdr(uri: string, options: StepOptions): Promise<string | null> {
  if (!device) return null;
  try {
    return (await runJob(device, (jobId) => device.toSdrIfHdr(uri, jobId), options)) ?? null;
  } catch (failure) {
    if (options.signal?.aborted) throw failure;
    report("HDR to SDR", failure);
    return null;
  }
}

async function runJob<T>(
  video: KavroVideo,
  job: (jobId: string) => Promise<T>,
  { onProgress, signal }: StepOptions,
): Promise<T> {
  throwIfAborted(signal);
  const jobId = `${Date.now().toString(36)}-${randomDigits(6)}`;
  const listening = video.addListener("onProgress", ({ id, fraction }) => {
    if (id === jobId) onProgress?.(fraction);
  });
  const cancel = () => video.cancel(jobId);
  signal?.addEventListener("abort", cancel);
  try {
    return await job(jobId);
  } catch (failure) {
    throwIfAborted(signal);
    throw failure;
  } finally {
    listening.remove();
    signal?.removeEventListener("abort", cancel);
  }
}

function report(job: string, failure: unknown): void {
  const reason = failure instanceof Error ? failure.message : String(failure);
  reportMessage(`[video] ${job} failed: ${reason}`, { level: "warning" });
}
