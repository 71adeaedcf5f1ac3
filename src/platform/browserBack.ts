/** On a phone every way back passes through the navigator, so there is nothing more to catch. */
export function catchBrowserBack(_onBack: () => void): () => void {
  return () => {};
}
