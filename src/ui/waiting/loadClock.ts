import { steadyNow } from "@/platform/steadyClock";

/**
 * One clock for every wait in the app, so that screens, lists and web pages that load one after another look
 * like a single wait: no loader before a second has passed since the user's tap, and a loader that did show
 * stays long enough to be seen.
 */

/** How long a wait lasts before a loader may show. */
export const LOADER_AFTER_MS = 1000;
/** How long the first loader of a wait stays up before content takes its place. */
export const LOADER_MIN_MS = 500;

/** A tap this old has nothing to do with what loads now. */
const WAIT_STALE_MS = 15_000;
/** Content that arrived longer ago than this has ended the tap's wait. */
const ARRIVAL_GRACE_MS = 200;
/** A loader's going and the next event within this gap are one continuous wait. */
const BACK_TO_BACK_MS = 100;
/** A loader that follows another within this time, with nothing shown between, takes over from it. */
const HANDOVER_MS = 3000;

/** Inside a web page of the app, the page's global that says when the app began to wait for the page. */
const PAGE_WAIT_START = "__kavroWaitStart";

interface LoadClock {
  tapAt: number | null;
  arrivedAt: number | null;
  firstLoaderAt: number | null;
  shownLoaders: number;
  lastLoaderGoneAt: number;
  loaderSinceContent: boolean;
}

const atRest: Readonly<LoadClock> = {
  tapAt: null,
  arrivedAt: null,
  firstLoaderAt: null,
  shownLoaders: 0,
  lastLoaderGoneAt: 0,
  loaderSinceContent: false,
};

let clock: LoadClock = { ...atRest };

export function resetLoadClock(): void {
  clock = { ...atRest };
}

/** To be called when what the user does starts a load: a screen opens, a tab of a page is picked. */
export function markTap(now = steadyNow()): void {
  clock.tapAt = now;
  clock.arrivedAt = null;
  clock.firstLoaderAt = null;
  clock.loaderSinceContent = false;
}

export function waitStartedAt(now = steadyNow()): number {
  if (clock.tapAt === null) {
    const pageWaitStart: unknown = Reflect.get(globalThis, PAGE_WAIT_START);
    if (typeof pageWaitStart === "number") clock.tapAt = pageWaitStart;
  }
  if (clock.tapAt === null || now - clock.tapAt >= WAIT_STALE_MS) return now;
  const waitIsOver = clock.arrivedAt !== null && now - clock.arrivedAt > ARRIVAL_GRACE_MS;
  return waitIsOver ? now : clock.tapAt;
}

function loaderJustGone(now: number): boolean {
  return now - clock.lastLoaderGoneAt <= BACK_TO_BACK_MS;
}

export function noteLoaderShown(now = steadyNow()): void {
  const newRun = clock.shownLoaders === 0 && !loaderJustGone(now);
  if (newRun || clock.firstLoaderAt === null) clock.firstLoaderAt = now;
  clock.shownLoaders += 1;
  clock.loaderSinceContent = true;
}

export function noteLoaderGone(now = steadyNow()): void {
  clock.shownLoaders = Math.max(0, clock.shownLoaders - 1);
  if (clock.shownLoaders === 0) clock.lastLoaderGoneAt = now;
}

/** Whether a loader that is drawn now stands for the same wait as one before it, and so shows at once. */
export function loaderHandingOver(now = steadyNow()): boolean {
  if (clock.shownLoaders > 0) return true;
  return clock.loaderSinceContent && now - clock.lastLoaderGoneAt <= HANDOVER_MS;
}

/** Content that had been held back is on screen. */
export function noteContentShown(): void {
  clock.loaderSinceContent = false;
}

/**
 * Until when ready content stays hidden, so that no loader only flashes; 0 when it may show now.
 * `ownLoaderDue`: the caller has itself waited long enough for its loader to have shown.
 */
export function holdUntil(ownLoaderDue: boolean, now = steadyNow()): number {
  if (clock.firstLoaderAt === null) return 0;
  if (!ownLoaderDue && !loaderJustGone(now)) return 0;
  const until = clock.firstLoaderAt + LOADER_MIN_MS;
  return until > now ? until : 0;
}

export function noteArrived(now = steadyNow()): void {
  clock.arrivedAt ??= now;
}

/** Whether content that is ready now comes after a wait that the user saw, and so fades in. */
export function arrivedAfterWait(at = steadyNow(), now = steadyNow()): boolean {
  return clock.shownLoaders > 0 || loaderJustGone(now) || now - waitStartedAt(at) > BACK_TO_BACK_MS;
}
