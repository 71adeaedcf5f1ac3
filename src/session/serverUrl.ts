/** The address of the server: the build's own setting, else the production host; less one trailing slash. */
export function serverUrl(configured: string | undefined, productionHost: string): string {
  return (configured ?? `https://${productionHost}`).replace(/\/$/, "");
}
