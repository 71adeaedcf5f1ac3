import { Directory, File, Paths } from "expo-file-system";
import { shareAsync } from "expo-sharing";
import { ApiError } from "@/session/api/ApiError";

/** Another app may still read a copy after it was shared, so they stay until the sign-out. */
const copies = () => new Directory(Paths.cache, "shared");

function copyNamed(name: string): File {
  copies().create({ idempotent: true, intermediates: true });
  return new File(copies(), name);
}

export interface DownloadOptions {
  headers?: Record<string, string>;
  signal?: AbortSignal;
}

/**
 * Fetches a file and hands it to the phone's share sheet. Its copy keeps the name. Fails with an `ApiError` when the
 * file doesn't come or is given up, and leaves no copy then.
 */
export async function shareDownload(
  url: string,
  name: string,
  { headers = {}, signal }: DownloadOptions = {},
): Promise<void> {
  const options = { idempotent: true, headers, signal };
  const copy = copyNamed(name);
  const failure = await File.downloadFileAsync(url, copy, options).then(() => null, String);
  if (failure !== null || signal?.aborted) {
    forgetShared(name);
    throw new ApiError(statusIn(failure ?? ""), null);
  }
  await shareAsync(copy.uri);
}

/** The phone tells a refusal's status in words alone. In other failures the address may stand, with numbers of its own. */
function statusIn(failure: string): number {
  return Number(/response has status: (\d+)/.exec(failure)?.[1] ?? 0);
}

/** Hands a text to the phone's share sheet as a file. */
export async function shareTextFile(text: string, name: string, type: string): Promise<void> {
  const file = copyNamed(name);
  file.write(text);
  await shareAsync(file.uri, { mimeType: type });
}

/** Leaves nothing on the phone of what its user has shared, or of those copies whose names begin so. */
export function forgetShared(beginning = ""): void {
  try {
    if (!copies().exists) return;
    for (const copy of copies().list()) if (copy.name.startsWith(beginning)) copy.delete();
  } catch {
    // The phone clears its cache by itself.
  }
}
