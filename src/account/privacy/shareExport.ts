import { forgetShared, shareDownload } from "@/platform/files/shareFile";
import { API_BASE } from "@/session/api/transport";
import { whileSignedIn } from "@/session/cache/wipe";

const FILE_START = "kavro-eksport-";

/** Deletes the copies of the user's data that were fetched to this phone. A sign-out does the same. */
export function clearExportFiles(): void {
  forgetShared(FILE_START);
}

/**
 * Fetches a copy of the user's data and hands it to the phone's share sheet. It stays for the app that it was handed to,
 * until the next one is fetched.
 */
export async function shareExport(id: number, token: string | null): Promise<void> {
  clearExportFiles();
  const headers = token === null ? undefined : { Authorization: `Bearer ${token}` };
  await whileSignedIn((signal) =>
    shareDownload(`${API_BASE}/me/data-exports/${id}/download`, `${FILE_START}${id}.zip`, {
      headers,
      signal,
    }),
  );
}
