/** A browser's permissions stand beside the address, where no page can lead. */
export async function openAppSettings(): Promise<void> {}
