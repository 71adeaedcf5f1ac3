/**
 * In a browser both ways come to the same: a new tab whose page gets no `window.opener`.
 */
export async function openInAppBrowser(url: string): Promise<void> {
  window.open(url, "_blank", "noopener");
}

export async function openSystemBrowser(url: string): Promise<void> {
  window.open(url, "_blank", "noopener");
}
