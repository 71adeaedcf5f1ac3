/** A browser's nearest thing to the share sheet: it saves the file. */
export async function shareDownload(url: string, name: string): Promise<void> {
  const answer = await fetch(url);
  if (!answer.ok) throw new Error(`Download ${answer.status}`);
  save(await answer.blob(), name);
}

export async function shareTextFile(text: string, name: string, type: string): Promise<void> {
  save(new Blob([text], { type }), name);
}

function save(file: Blob, name: string): void {
  const link = document.createElement("a");
  link.href = URL.createObjectURL(file);
  link.download = name;
  link.click();
  // The browser reads it a moment later.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

/** What a browser has saved is the user's own. */
export function forgetShared(): void {}
