import { onWipe } from "@/session/cache/wipe";

interface Saving {
  control: AbortController;
  /** Resolves when nothing of it can reach the server any more. */
  ended: Promise<unknown>;
}

/** What is being saved, by the place for which it was chosen. It goes on when its screen is left. */
const underWay = new Map<unknown, Saving>();
onWipe(() => {
  for (const place of underWay.keys()) stopSaving(place);
});

export function stopSaving(place: unknown): void {
  underWay.get(place)?.control.abort();
  underWay.delete(place);
}

/**
 * Saves what was chosen for a place, such as a group's cover. The newest choice wins there, whichever upload would end
 * first: one that is still being saved is given up. That is no failure, and neither is the end of the session.
 */
export async function saveNewest(
  place: unknown,
  save: (signal: AbortSignal) => Promise<unknown>,
): Promise<void> {
  const before = underWay.get(place);
  stopSaving(place);
  const control = new AbortController();
  const saved = (async () => {
    // Its last request may be on its way already, and mustn't arrive after this one's.
    await before?.ended;
    if (!control.signal.aborted) await save(control.signal);
  })();
  const saving = { control, ended: saved.catch(() => {}) };
  underWay.set(place, saving);
  try {
    await saved;
  } catch (failure) {
    if (!control.signal.aborted) throw failure;
  } finally {
    if (underWay.get(place) === saving) underWay.delete(place);
  }
}
