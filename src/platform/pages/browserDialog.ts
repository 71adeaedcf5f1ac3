/** Opens a dialog over all else. The browser returns the focus when it closes, but not to a page in a frame. */
export function openDialog(dialog: HTMLDialogElement): void {
  const focused = document.activeElement;
  dialog.showModal();
  if (!(focused instanceof HTMLIFrameElement)) return;
  dialog.addEventListener("close", () => focused.focus({ preventScroll: true }));
}
